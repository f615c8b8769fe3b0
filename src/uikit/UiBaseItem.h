#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Canvas.h"
#include "uikit/ScreenSettings.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Ref;

class IUiManager;
class UiItemHideStateMachineBehaviour;
class UiItemShowStateMachineBehaviour;
class UiItemTransition;

/// Base class of the kit's screens and popups.
///
/// Appearing and disappearing each have a start and an end. An animator with the behaviours of
/// UiItemBehaviours.h or a UiItemTransition determines when; without either, both happen immediately.
class UiBaseItem : public Engine::Component {
public:
    const std::string& ItemId() const { return itemType; }
    void SetItemId(const std::string& value) { itemType = value; }
    int SortingOrder() const { return canvas->sortingOrder; }
    void SetSortingOrder(int value);
    const std::string& SortingLayerName() const { return canvas->SortingLayerName(); }
    void SetSortingLayerName(const std::string& value);
    Engine::Camera* UiCamera() const { return canvas->camera; }
    void SetUiCamera(Engine::Camera* camera) { canvas->camera = camera; }
    // What determines when it has appeared and disappeared; null if it doesn't have one.
    UiItemShowStateMachineBehaviour* ShowBehaviour() const;
    UiItemHideStateMachineBehaviour* HideBehaviour() const;
    UiItemTransition* Transition() const;
    /// The registered one. Throws if there is none.
    std::shared_ptr<IUiManager> UiManager() const;

    /// Called before each time that it is shown. A reused item is still inactive then, so its Listen handlers aren't called.
    virtual void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents);
    void Show(Action showCallback = {}, Action shownCallback = {});
    void Hide(Action hideCallback = {}, Action hiddenCallback = {});
    /// Skips the rest of a hide animation; otherwise a no-op.
    void FinishHide();
    bool IsHiding() const { return state == State::HideRequested || state == State::Hiding; }
    // Called once, the next time that it has appeared or disappeared.
    void AddShownCallback(Action callback) { shownCallbacks.push_back(std::move(callback)); }
    void AddHiddenCallback(Action callback) { hidenCallbacks.push_back(std::move(callback)); }

protected:
    void OnWake() override;
    void OnDisable() override;
    void OnDestroy() override;
    virtual void OnShow();
    virtual void OnHide();
    virtual void OnShown() { Run(shownCallbacks); }
    virtual void OnHidden() { Run(hidenCallbacks); }

private:
    enum class State { Appearing, Shown, HideRequested, Hiding, Hidden };

    void Run(std::vector<Action>& callbacks);
    void ShowBehaviour_OnUiItemShow();
    void ShowBehaviour_OnUiItemShown();
    void HideBehaviour_OnUiItemHide();
    void HideBehaviour_OnUiItemHidden();

    std::string itemType;  // items created by a manager get the name in its table
    Ref<Engine::Canvas> canvas;
    Ref<Engine::Animator> animator;
    Action showFinishCallback, shownFinishCallback, hideFinishCallback, hiddenFinishCallback;
    std::vector<Action> shownCallbacks, hidenCallbacks;
    Ref<Engine::CanvasGroup> canvasGroup;
    ScreenStateEvents screenStateEvents;
    State state = State::Shown;

    REFLECT(UiBaseItem, Engine::Component, itemType, canvas, animator)
};

}  // namespace Modules::UiKit
