/*
 * Runs two reward popups and picks between them. ShowReward packs its arguments into settings and
 * shows one popup; Initialize reads these settings, and the close path hides the popup and calls
 * the callback. In the popup for a thing, a clip event unlocks the close button, and the end of
 * the hide animation triggers the cleanup. The base for screens over a level only wires its
 * buttons.
 */
#include "uikit/templates/RewardPanels.h"

#include <fmt/format.h>

#include "framework/Services.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

using Engine::Animator;

// ---- NewItemUnlockPanel

void NewItemUnlockPanel::OnEnable() { Listen(closeButton->Click, &NewItemUnlockPanel::CloseButton_OnClick); }

void NewItemUnlockPanel::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto own = CastSettings<INewItemUnlockPanelSettings>(settings);
    // Closing stays blocked until the clip calls Animator_OnItemShow_Internal; a clip without that
    // call leaves the button dead.
    closeButton->interactable = false;
    onHideCallback = own->HideCallback();
    MakeReward(own->RewardObject());
    screenAnimations->Show();
}

void NewItemUnlockPanel::MakeReward(SceneObject* prefab) {
    // A thing left from an earlier Initialize goes first, or two would stand under rewardRoot.
    if (rewardObject) Engine::Destroy(rewardObject);
    rewardObject = Engine::Instantiate(prefab, rewardRoot);
    // It stands in front of the panel, and is seen by the same camera.
    rewardObject->SetLayerOfTree(Owner().Layer());
    for (auto* renderer : rewardObject->GetComponentsInChildren<Engine::Renderer>(true)) {
        // Added rather than assigned, so that the thing's renderers keep their order among
        // themselves: with the panel at 10, orders 0 and 2 become 11 and 13.
        renderer->sortingOrder += SortingOrder() + 1;
        renderer->sortingLayer = Engine::SortingLayers::ByName(SortingLayerName());
    }
    auto* animator = rewardObject->GetComponent<Animator>();
    // Prefabs need no animator of their own; an existing one gets its controller replaced.
    if (!animator) animator = rewardObject->AddComponent<Animator>();
    animator->SetController(animatorController);
    animator->Update(0);
}

void NewItemUnlockPanel::Animator_OnItemShow_Internal() {
    TemplateServices::Play(soundSettings);
    closeButton->interactable = true;
}

void NewItemUnlockPanel::CloseButton_OnClick() {
    // Blocks a second click, which would start the hide animation again.
    closeButton->interactable = false;
    screenAnimations->Hide({this, &NewItemUnlockPanel::ScreenAnimations_OnHidden});
}

void NewItemUnlockPanel::ScreenAnimations_OnHidden(ScreenAnimations&) {
    Engine::Destroy(rewardObject);
    // Cleared so that the next MakeReward doesn't destroy it a second time.
    rewardObject = nullptr;
    TakeOut(onHideCallback).Call();
    TemplateServices::HideCurrentPopup();
}

// ---- RewardTicketsPanel

void RewardTicketsPanel::OnEnable() {
    Listen(buttonGet->Click, &RewardTicketsPanel::ButtonGet_OnClick);
    panelAnimator->SetTrigger(AnimationShow);
}

void RewardTicketsPanel::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto own = CastSettings<IRewardTicketsPanelSettings>(settings);
    onHideCallback = own->HideCallback();
    rewardAmountText->text = fmt::format("{}", own->RewardAmount());
    // An amount of 1 shows the picture alone; from 2 on the number appears.
    rewardAmountText->Owner().SetActive(own->RewardAmount() > 1);
    // Remembered once, because later calls would find the previous reward's picture here.
    if (!usualSprite) usualSprite = rewardSprite->sprite;
    rewardSprite->sprite = own->RewardSprite() ? own->RewardSprite() : usualSprite;
}

void RewardTicketsPanel::OnItemShow() {
    for (const Ref<ParticleSystem>& each : particles) each->Play();
    TemplateServices::Play(soundSettings);
}

void RewardTicketsPanel::Hide() {
    panelAnimator->SetTrigger(AnimationHide);
    for (const Ref<ParticleSystem>& each : particles) each->Stop();
    TemplateServices::HideCurrentPopup();
    TakeOut(onHideCallback).Call();
}

void ShowReward(SceneObject* thing, const Ref<Sprite>& picture, int amount, Action onClose) {
    const auto manager = General::Services::GetRequiredService<IUiManager>();
    // The thing alone decides: if there is one, picture and amount are ignored.
    if (thing) {
        auto settings = std::make_shared<NewItemUnlockPanelSettings>();
        settings->SetRewardObject(thing);
        settings->SetHideCallback(std::move(onClose));
        return manager->Show(UiPopupType::NewItemUnlock, settings);
    }
    auto settings = std::make_shared<RewardTicketsPanelSettings>();
    settings->SetRewardSprite(picture);
    settings->SetRewardAmount(amount);
    settings->SetHideCallback(std::move(onClose));
    manager->Show(UiPopupType::RewardTickets, settings);
}

// ---- IngameScreenBase

void IngameScreenBase::OnEnable() {
    Listen(settingsButton->Click, &IngameScreenBase::SettingsButton_OnClick);
    if (homeButton) Listen(homeButton->Click, &IngameScreenBase::HomeButton_OnClick);
}

}  // namespace Modules::UiKit
