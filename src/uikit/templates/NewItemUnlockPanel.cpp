/*
 * Runs the panel for a won item, from creating the item to closing the panel. Initialize locks the
 * close button, places a copy of the reward and starts the show animation; the button is unlocked
 * when the item has appeared. A click then plays the hide animation, after which the reward is
 * destroyed, the callback runs and the panel is hidden.
 */
#include "uikit/templates/NewItemUnlockPanel.h"

#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

using Engine::Animator;

void NewItemUnlockPanel::OnEnable() { Listen(closeButton->Click, &NewItemUnlockPanel::CloseButton_OnClick); }

void NewItemUnlockPanel::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto panelSettings = CastSettings<INewItemUnlockPanelSettings>(settings);
    closeButton->interactable = false;
    onHideCallback = panelSettings->HideCallback();
    MakeReward(panelSettings->RewardObject());
    screenAnimations->Show({this, [this](ScreenAnimations&) {
                                // The button doubles as a flag: if the clip has already unlocked
                                // it, the sound isn't played a second time.
                                if (!closeButton->interactable) Animator_OnItemShow_Internal();  // if no clip has called it
                            }});
}

void NewItemUnlockPanel::MakeReward(SceneObject* prefab) {
    // A panel that is initialized again may still hold the previous reward.
    if (rewardObject) Engine::Destroy(rewardObject);
    rewardObject = Engine::Instantiate(prefab, rewardRoot);
    // Drawn in front of the panel, by the same camera.
    rewardObject->SetLayerRecursively(Owner().Layer());
    for (auto* renderer : rewardObject->GetComponentsInChildren<Engine::Renderer>(true)) {
        // Adding keeps the order among the reward's own renderers: on a panel with order 10,
        // orders 0 and 2 become 11 and 13.
        renderer->sortingOrder += SortingOrder() + 1;
        renderer->sortingLayer = Engine::SortingLayers::ByName(SortingLayerName());
    }
    auto* animator = rewardObject->GetComponent<Animator>();
    if (!animator) animator = rewardObject->AddComponent<Animator>();
    animator->SetController(animatorController);
    // The item keeps moving even when game time is slowed or stopped.
    animator->unscaledTime = true;
    // A step of zero time applies the starting pose at once, before the first regular update.
    animator->Update(0);
}

void NewItemUnlockPanel::Animator_OnItemShow_Internal() {
    TemplateServices::Play(soundSettings);
    closeButton->interactable = true;
}

void NewItemUnlockPanel::CloseButton_OnClick() {
    // Locked before the animation starts, so a second click can't start hiding twice.
    closeButton->interactable = false;
    screenAnimations->Hide({this, &NewItemUnlockPanel::ScreenAnimations_OnHidden});
}

void NewItemUnlockPanel::ScreenAnimations_OnHidden(ScreenAnimations&) {
    Engine::Destroy(rewardObject);
    rewardObject = nullptr;
    TakeCallback(onHideCallback).Call();
    TemplateServices::Hide(*this);
}

}  // namespace Modules::UiKit
