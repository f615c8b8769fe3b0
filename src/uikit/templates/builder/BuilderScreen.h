#pragma once
#include "engine/ui/EventTrigger.h"
#include "uikit/ScreenAnimations.h"
#include "uikit/templates/builder/BuilderUnlockPanel.h"

namespace Modules::UiKit::Builder {

class BuilderEvents;

/// Says that a trophy was won or has become a better one, over the trophy itself.
class NewTrophyUnlockPanel final : public Component {
public:
    using Callback = Delegate<void(NewTrophyUnlockPanel*)>;
    Event<NewTrophyUnlockPanel*> Continue;

    /// On the builder's screen; none when that is not open.
    static NewTrophyUnlockPanel* Create(const std::string& trophyType);
    void Initialize(const std::string& trophyType);
    void Show() { screenAnimations->Show(); }
    void Hide(const Callback& callback);
    void Animator_OnItemShow_Internal() {}

protected:
    void OnWake() override { screenAnimations = GetComponent<ScreenAnimations>(); }
    void OnEnable() override { Listen(continueButton->Click, &NewTrophyUnlockPanel::ContinueButton_OnClick); }

private:
    void ContinueButton_OnClick() { Continue.Raise(this); }

    std::string headerLabelPrefix, headerLabelPostfix = " TROPHY", headerLabelUpgrade = "TROPHY UPGRADE";
    Ref<Label> headerLabel;
    Ref<Button> continueButton;
    Ref<ScreenAnimations> screenAnimations;
    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewTrophyUnlockPanel, Component, headerLabelPrefix, headerLabelPostfix, headerLabelUpgrade, headerLabel, continueButton)
};

/// What lies over the builder's world: the ways out, and the choice of a new item.
class BuilderScreen final : public UiScreen {
public:
    Builder::NewTrophyUnlockPanel* NewTrophyUnlockPanel() const { return newTrophyUnlockPanel; }
    void ShowContinueButton();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void HideWaysOut();
    void ContinueButton_OnClick();
    void BuilderEvents_OnContinueButtonRequested();
    void BuilderEvents_OnCloseButtonRequested();
    void BuilderEvents_OnItemUnlockPanelRequested(const std::string& itemId);
    void UnlockPanel_OnFinished(BuilderUnlockPanel* sender);

    Ref<CanvasGroup> continueButtonCanvasGroup;
    Ref<Button> continueButton, closeButton;
    Ref<BuilderUnlockPanel> unlockPanel;
    Ref<Builder::NewTrophyUnlockPanel> newTrophyUnlockPanel;
    BuilderEvents* events = nullptr;
    REFLECT(BuilderScreen, UiScreen, continueButtonCanvasGroup, continueButton, closeButton, unlockPanel, newTrophyUnlockPanel)
};

/// Tells the world of a finger on it: once when it comes, once when it goes.
class BuilderScreenTouchZone final : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void BeginTouch();
    void EndTouch();

    Ref<EventTrigger> touchZoneEventTrigger;
    bool isTouching = false;
    REFLECT(BuilderScreenTouchZone, Component, touchZoneEventTrigger)
};

/// A way into the builder, for a host's menu, with a badge while there are decorations that nobody has seen.
class BuilderButton final : public Component {
protected:
    void OnEnable() override;

private:
    Ref<Button> button;
    Ref<Image> notificationIcon;
    REFLECT(BuilderButton, Component, button, notificationIcon)
};

}  // namespace Modules::UiKit::Builder
