/*
 * Takes an item through appearing and disappearing. Show and Hide store the callbacks, then let
 * the animator's behaviours or a transition trigger the start and end steps, or run the steps
 * directly. Each step updates the state where needed, calls the virtual hook, unsubscribes itself
 * and calls its callback. Hooks and callbacks may show or hide the item again, which is why the
 * state is checked again after them.
 */
#include "uikit/UiBaseItem.h"

#include "engine/tween/Tweens.h"
#include "framework/Services.h"
#include "uikit/RelativeSortingOrder.h"
#include "uikit/UiItemBehaviours.h"
#include "uikit/UiItemTransition.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

// Needs a UiManager in the scene, which supplies the canvas's camera. The canvas group is
// optional, and its later uses check for null.
void UiBaseItem::OnWake() {
    if (animator) animator->keepsState = true;
    canvasGroup = GetComponent<Engine::CanvasGroup>();
    const auto* manager = UiManager::Instance();
    if (!manager) throw Engine::InvalidOperationError("There is no UiManager in the scene");
    SetUiCamera(manager->UiCamera());
}

// Tweens of this item mustn't go on while it is inactive.
void UiBaseItem::OnDisable() { Tweens::Kill(this); }
void UiBaseItem::OnDestroy() { Tweens::Kill(this); }

UiItemShowStateMachineBehaviour* UiBaseItem::ShowBehaviour() const {
    return animator ? animator->GetBehaviour<UiItemShowStateMachineBehaviour>() : nullptr;
}
UiItemHideStateMachineBehaviour* UiBaseItem::HideBehaviour() const {
    return animator ? animator->GetBehaviour<UiItemHideStateMachineBehaviour>() : nullptr;
}
UiItemTransition* UiBaseItem::Transition() const { return GetComponent<UiItemTransition>(); }
std::shared_ptr<IUiManager> UiBaseItem::UiManager() const { return General::Services::GetRequiredService<IUiManager>(); }

void UiBaseItem::SetSortingOrder(int value) {
    canvas->overridesSorting = true;
    canvas->sortingOrder = value;
}

void UiBaseItem::SetSortingLayerName(const std::string& value) {
    canvas->overridesSorting = true;
    canvas->SetSortingLayerName(value);
}

void UiBaseItem::Initialize(ScreenSettings, ScreenStateEvents stateEvents) {
    screenStateEvents = std::move(stateEvents);
    // The parts derive their sorting from the item's own, so its layer and order must be set
    // before this call, as UiBaseManager::Activate does.
    for (auto* part : GetComponentsInChildren<RelativeSortingOrder>(true)) part->Apply(SortingLayerName(), SortingOrder());
}

void UiBaseItem::Show(Action showCallback, Action shownCallback) {
    // It may still be disappearing; the end of that must not deactivate it again.
    FinishHide();
    Owner().SetActive(true);
    state = State::Appearing;
    showFinishCallback = std::move(showCallback);
    shownFinishCallback = std::move(shownCallback);
    if (animator) {
        // A trigger left over from an earlier Hide would send the item on to "Disappears" as soon
        // as it is shown.
        animator->ResetTrigger(TransitionConditionKeys::Hide);
        animator->SetTrigger(TransitionConditionKeys::Show);
    }
    // From here the animator's events run both steps; until the second one the state stays
    // Appearing.
    if (auto* behaviour = ShowBehaviour()) {
        behaviour->OnUiItemShow.Add(this, &UiBaseItem::ShowBehaviour_OnUiItemShow);
        behaviour->OnUiItemShown.Add(this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
        return;
    }
    auto* transition = Transition();
    ShowBehaviour_OnUiItemShow();
    if (state != State::Appearing) return;  // a callback has hidden it again
    if (!transition) return ShowBehaviour_OnUiItemShown();
    // Removing first keeps it to one subscription if Show is called again while the item is still
    // appearing.
    transition->OnUiItemShown.Remove(this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
    transition->OnUiItemShown.Add(this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
    transition->PlayShowTransition();
}

void UiBaseItem::ShowBehaviour_OnUiItemShow() {
    OnShow();
    if (auto* behaviour = ShowBehaviour()) behaviour->OnUiItemShow.Remove(this, &UiBaseItem::ShowBehaviour_OnUiItemShow);
    TakeCallback(showFinishCallback).Call();
}

void UiBaseItem::ShowBehaviour_OnUiItemShown() {
    // With an animator, Hide may have been called during the appearance. The state is then
    // HideRequested, and this late event must not overwrite it.
    if (state == State::Appearing) state = State::Shown;
    OnShown();
    if (auto* behaviour = ShowBehaviour()) behaviour->OnUiItemShown.Remove(this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
    if (auto* transition = Transition()) transition->OnUiItemShown.Remove(this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
    TakeCallback(shownFinishCallback).Call();
}

void UiBaseItem::Hide(Action hideCallback, Action hiddenCallback) {
    // The interrupted appearance must still call back. An animator finishes it by itself.
    if (state == State::Appearing && !ShowBehaviour()) ShowBehaviour_OnUiItemShown();
    // Stops input from the moment of the request, not just from the start of the animation. OnShow
    // allows it again.
    if (canvasGroup) canvasGroup->interactable = false;
    hideFinishCallback = std::move(hideCallback);
    hiddenFinishCallback = std::move(hiddenCallback);
    // Set only after the interrupted appearance has been completed above, because that step looks
    // for Appearing.
    state = State::HideRequested;
    if (animator) animator->SetTrigger(TransitionConditionKeys::Hide);
    if (auto* behaviour = HideBehaviour()) {
        behaviour->OnUiItemHide.Add(this, &UiBaseItem::HideBehaviour_OnUiItemHide);
        behaviour->OnUiItemHidden.Add(this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
        return;
    }
    auto* transition = Transition();
    HideBehaviour_OnUiItemHide();
    if (state != State::Hiding) return;  // a callback has shown it again
    if (!transition) return HideBehaviour_OnUiItemHidden();
    transition->OnUiItemHidden.Remove(this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
    transition->OnUiItemHidden.Add(this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
    transition->PlayHideTransition();
}

void UiBaseItem::HideBehaviour_OnUiItemHide() {
    // Set before OnHide, so that a Show called from there finds the item hiding and completes the
    // hide first.
    state = State::Hiding;
    OnHide();
    if (auto* behaviour = HideBehaviour()) behaviour->OnUiItemHide.Remove(this, &UiBaseItem::HideBehaviour_OnUiItemHide);
    TakeCallback(hideFinishCallback).Call();
}

void UiBaseItem::HideBehaviour_OnUiItemHidden() {
    state = State::Hidden;
    OnHidden();
    if (auto* behaviour = HideBehaviour()) behaviour->OnUiItemHidden.Remove(this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
    if (auto* transition = Transition()) transition->OnUiItemHidden.Remove(this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
    // The state was set to Hidden above, so any other value here means that OnHidden has started a
    // new appearance.
    if (state == State::Hidden) Owner().SetActive(false);  // unless OnHidden has shown it again
    TakeCallback(hiddenFinishCallback).Call();
}

// OnHide and OnHidden may call it, by showing the item again.
void UiBaseItem::FinishHide() {
    // Matters when OnHidden shows the item again, before the end step has deactivated it.
    // Deactivating it now makes Show enable it afresh; on an inactive item this changes nothing.
    if (state == State::Hidden) Owner().SetActive(false);
    if (!IsHiding()) return;
    if (state == State::HideRequested) HideBehaviour_OnUiItemHide();
    // If OnHide itself led here, the start step hasn't reached its callback yet. Calling it now
    // keeps it ahead of the hidden callback.
    TakeCallback(hideFinishCallback).Call();
    if (animator) animator->Rebind();  // otherwise it would still enter the hide state
    // The callback above may have shown the item again, in which case the end step has already
    // run.
    if (state == State::Hiding) HideBehaviour_OnUiItemHidden();
}

void UiBaseItem::OnShow() {
    if (canvasGroup) canvasGroup->interactable = !IsHiding();  // it may be hidden before it has fully appeared
    if (screenStateEvents) screenStateEvents->Show();
}

void UiBaseItem::OnHide() {
    if (screenStateEvents) screenStateEvents->Hide();
}

void UiBaseItem::Run(std::vector<Action>& callbacks) {
    // Includes callbacks added meanwhile, unless the item is shown or hidden again: then they are for the next time.
    const State reached = state;
    do {
        // The list is emptied before the calls, so a callback may add to it without disturbing the
        // loop. Example: the first callback adds a second, and the next pass calls that. If the
        // first also hides the item, the state differs from reached and the second stays in the
        // list.
        for (const Action& callback : std::exchange(callbacks, {})) callback.Call();
    } while (!callbacks.empty() && state == reached);
}

}  // namespace Modules::UiKit
