#pragma once
#include <memory>

#include "engine/animation/Animator.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "uikit/UiItemTypes.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Event;
using Engine::Ref;

/// What an item is told when it is shown. Each item knows the kind it takes.
class IScreenSettings {
public:
    virtual ~IScreenSettings() = default;
};
using ScreenSettings = std::shared_ptr<IScreenSettings>;

/// For items that offer a video.
class IAdvertisedScreenSettings : public IScreenSettings {
public:
    virtual const std::string& RewardVideoPlacement() const = 0;
};

/// Lets whoever asked for an item hear when it comes and goes.
class IScreenStateEvents {
public:
    virtual ~IScreenStateEvents() = default;
    virtual Event<>& OnShow() = 0;
    virtual Event<>& OnHide() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};
using ScreenStateEvents = std::shared_ptr<IScreenStateEvents>;

/// On the animator's state in which an item comes.
class UiItemShowStateMachineBehaviour final : public Engine::StateBehaviour {
public:
    Event<> OnUiItemShow, OnUiItemShown;
    void OnStateEnter(Engine::Animator&) override { OnUiItemShow.Raise(); }
    void OnStateExit(Engine::Animator&) override { OnUiItemShown.Raise(); }
    REFLECT(UiItemShowStateMachineBehaviour, Engine::StateBehaviour)
};

/// On the one in which it goes.
class UiItemHideStateMachineBehaviour final : public Engine::StateBehaviour {
public:
    Event<> OnUiItemHide, OnUiItemHidden;
    void OnStateEnter(Engine::Animator&) override { OnUiItemHide.Raise(); }
    void OnStateExit(Engine::Animator&) override { OnUiItemHidden.Raise(); }
    REFLECT(UiItemHideStateMachineBehaviour, Engine::StateBehaviour)
};

/// Brings an item in and out without an animator, and tells when that is done.
class UiItemTransition : public Engine::Component {
public:
    Event<> OnUiItemShown, OnUiItemHidden;
    virtual void PlayShowTransition() {}
    virtual void PlayHideTransition() {}
    virtual void OnShown() { OnUiItemShown.Raise(); }
    virtual void OnHidden() { OnUiItemHidden.Raise(); }
    REFLECT(UiItemTransition, Engine::Component)
};

/// Fades the item's canvas group.
class CrossFadeTransitions final : public UiItemTransition {
public:
    void PlayShowTransition() override;
    void PlayHideTransition() override;

private:
    void FadeTo(float alpha, void (CrossFadeTransitions::*end)());

    float fadeTime = 0.2f;
    REFLECT(CrossFadeTransitions, UiItemTransition, fadeTime)
};

/// The base of the kit's screens and popups: one way for all to come and to go.
///
/// Both have a beginning and an end. When these are is up to what lies on the item's object: an animator
/// with the two behaviours above, a transition, or else all of it happens at once.
class UiBaseItem : public Engine::Component {
public:
    const std::string& ItemId() const { return itemType; }
    int SortingOrder() const { return canvas->sortingOrder; }
    void SetSortingOrder(int value);
    const std::string& SortingLayerName() const { return canvas->SortingLayerName(); }
    void SetSortingLayerName(const std::string& value);
    void SetUiCamera(Engine::Camera* camera) { canvas->camera = camera; }

    virtual void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents);
    void Show(Action showCallback = {}, Action shownCallback = {});
    void Hide(Action hideCallback = {}, Action hiddenCallback = {});
    /// On its way out it is gone at once; otherwise nothing happens.
    void FinishHide();
    bool IsHiding() const { return isHiding; }
    // For the next time only.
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
    static void Run(std::vector<Action>& callbacks);
    void ShowBehaviour_OnUiItemShow();
    void ShowBehaviour_OnUiItemShown();
    void HideBehaviour_OnUiItemHide();
    void HideBehaviour_OnUiItemHidden();

    std::string itemType;  // as in the manager's table
    Ref<Engine::Canvas> canvas;
    Ref<Engine::Animator> animator;
    Action showFinishCallback, shownFinishCallback, hideFinishCallback, hiddenFinishCallback;
    std::vector<Action> shownCallbacks, hidenCallbacks;
    Ref<Engine::CanvasGroup> canvasGroup;
    ScreenStateEvents screenStateEvents;
    bool isHideComing = false;  // asked for, but not begun yet
    bool isHiding = false;
    bool isFadingIn = false;  // by its transition

    REFLECT(UiBaseItem, Engine::Component, itemType, canvas, animator)
};

class UiScreen : public UiBaseItem {
public:
    using Definition = UiScreenType::ScreenDefinition;
    Definition ItemType() const { return ItemId(); }
    REFLECT(UiScreen, UiBaseItem)
};

class UiPopup : public UiBaseItem {
public:
    using Definition = UiPopupType::PopupDefinition;
    Definition ItemType() const { return ItemId(); }
    REFLECT(UiPopup, UiBaseItem)
};

/// Keeps a part of an item so much above it, wherever the item itself is put.
class RelativeSortingOrder final : public Engine::Component {
public:
    void Apply(const std::string& layerName, int rootOrder);

protected:
    void OnEnable() override;

private:
    bool isDynamic = false;  // sorts itself when it is switched on
    int order = 1;
    REFLECT(RelativeSortingOrder, Engine::Component, isDynamic, order)
};

}  // namespace Modules::UiKit
