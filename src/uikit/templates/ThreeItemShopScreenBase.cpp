/*
 * Runs the shop from its offers to the continue button. Initialize fills the slots and creates the
 * counter once; an opened slot calls RewardSlot_OnOpen, which settles the reward and presents it.
 * When that popup closes, ReactOnUnlock either leaves the remaining offers or fades them out in
 * favor of the continue button. Both buttons leave the shop through ButtonClose_OnClick.
 */
#include "uikit/templates/ThreeItemShopScreenBase.h"

#include <algorithm>

#include "engine/ui/UiTweens.h"
#include "uikit/templates/ShowReward.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void ThreeItemShopScreenBase::OnWake() {
    UiScreen::OnWake();
    slotsCanvasGroup->Owner().SetActive(true);
    continueCanvasGroup->Owner().SetActive(false);
}

void ThreeItemShopScreenBase::OnEnable() {
    Listen(buttonClose->Click, &ThreeItemShopScreenBase::ButtonClose_OnClick);
    Listen(continueButton->Click, &ThreeItemShopScreenBase::ButtonClose_OnClick);
    if (shopView) shopView->Owner().SetActive(true);
}

void ThreeItemShopScreenBase::OnDisable() {
    if (shopView) shopView->Owner().SetActive(false);
    UiScreen::OnDisable();
}

// The counter disappears immediately, since the next screen may show its own room; the offers fade out.
void ThreeItemShopScreenBase::OnHide() {
    if (shopView) shopView->Owner().SetActive(false);
    UiScreen::OnHide();
}

void ThreeItemShopScreenBase::OnDestroy() {
    // The counter was created under the Root from the settings, so the screen removes it itself.
    if (shopView) Engine::Destroy(&shopView->Owner());
    UiScreen::OnDestroy();
}

void ThreeItemShopScreenBase::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    // CastSettings throws on null, so missing settings are let through here, while those of a
    // wrong type still throw.
    settings = screenSettings ? CastSettings<IThreeItemShopScreenSettings>(screenSettings) : nullptr;
    if (!settings) return;
    // Checked up front, since AddMoney is otherwise first called when the player buys something.
    if (!settings->AddMoney()) throw Engine::ArgumentNullError("AddMoney");
    // Stops fades left from an earlier showing. One that completed later would call ShowContinue
    // and hide the new offers.
    Tweens::Kill(this);
    moneyWidget->Initialize(settings->GetMoney()());
    const std::vector<ThreeItemShopRewardInfo> rewards = settings->GetRewards()();
    for (size_t i = 0; i < slots.size(); ++i) {
        // With three slots and two rewards the third slot is hidden; a fourth reward would be
        // ignored.
        if (i < rewards.size())
            slots[i]->Init(rewards[i], {this, &ThreeItemShopScreenBase::RewardSlot_OnOpen}, settings->GetMoney(), settings->AddMoney(),
                           settings->Placement());
        else slots[i]->InitEmpty();
    }
    if (!shopView) shopView = Engine::Instantiate(shopViewPrefab.Get(), settings->Root());
    slotsCanvasGroup->Owner().SetActive(true);
    slotsCanvasGroup->interactable = true;
    slotsCanvasGroup->alpha = 1;
    continueCanvasGroup->alpha = 0;
    continueCanvasGroup->interactable = false;
    continueCanvasGroup->Owner().SetActive(false);
}

void ThreeItemShopScreenBase::RewardSlot_OnOpen(const ThreeItemShopRewardInfo& reward) {
    settings->OnOpen().Call(reward);
    // Added before the labels and the counter are refreshed: with 50 in hand, 100 tickets make a
    // card for 120 affordable.
    if (reward.isTicketsReward) settings->AddMoney()(reward.count);
    for (const Ref<ThreeItemShopRewardSlot>& slot : slots) slot->RefreshLabels();
    moneyWidget->Initialize(settings->GetMoney()());
    // Null selects the tickets popup, even if the offer also has an object.
    ShowReward(reward.isTicketsReward ? nullptr : reward.rewardViewObject.Get(), reward.icon, reward.count,
               {this, &ThreeItemShopScreenBase::OnNewItemUnlockPanelClose});
}

void ThreeItemShopScreenBase::ReactOnUnlock() {
    if (!TemplateServices::IsOpen(*this)) return;  // left while the reward was presented
    shopView->PlayBuyingAnimation();
    // Empty slots count as opened. An unopened video offer always keeps the shop going, a priced
    // one only while the balance covers it.
    const bool isAnyLeft =
        std::any_of(slots.begin(), slots.end(), [](const auto& slot) { return !slot->IsOpened() && slot->CanBeOpened(); });
    if (isAnyLeft) return;
    // Blocks further purchases during the fade.
    slotsCanvasGroup->interactable = false;
    Tweens::Fade(slotsCanvasGroup, 0, 0.3f).SetId(this).OnComplete(this, &ThreeItemShopScreenBase::ShowContinue);
}

void ThreeItemShopScreenBase::ShowContinue() {
    slotsCanvasGroup->Owner().SetActive(false);
    continueCanvasGroup->alpha = 0;
    continueCanvasGroup->interactable = true;
    continueCanvasGroup->Owner().SetActive(true);
    Tweens::Fade(continueCanvasGroup, 1, 0.3f).SetId(this);
}

void ThreeItemShopScreenBase::ButtonClose_OnClick() {
    // The callback may already show the next screen. Hide then finds this one no longer active and
    // leaves the new one alone.
    if (settings) settings->OnClose().Call();
    TemplateServices::Hide(*this);
}

}  // namespace Modules::UiKit
