#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "uikit/ProgressBar.h"
#include "uikit/ScreenAnimations.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

class INewItemUnlockPanelSettings : public IScreenSettings {
public:
    ASKED(Ref<SceneObject>, RewardObject)
    ASKED(Action, HideCallback)
};
class NewItemUnlockPanelSettings final : public INewItemUnlockPanelSettings {
    SETTING(Ref<SceneObject>, RewardObject)
    SETTING(Action, HideCallback)
};

/// Shows a thing that was won, as it is. It can be closed once the thing has arrived.
class NewItemUnlockPanel : public UiPopup {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    // Called by the clip that shows the panel.
    virtual void Animator_OnItemShow_Internal();

protected:
    void OnEnable() override;
    virtual void CloseButton_OnClick();

private:
    void MakeReward(SceneObject* prefab);
    void ScreenAnimations_OnHidden(ScreenAnimations&);

    Ref<Engine::AnimatorController> animatorController;
    Ref<Button> closeButton;
    Ref<Transform> rewardRoot;
    Ref<ScreenAnimations> screenAnimations;
    SoundSettings soundSettings;
    Action onHideCallback;
    Ref<SceneObject> rewardObject;

    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewItemUnlockPanel, UiPopup, animatorController, closeButton, rewardRoot, screenAnimations, soundSettings)
};

class IRewardTicketsPanelSettings : public IScreenSettings {
public:
    ASKED(Ref<Sprite>, RewardSprite)
    ASKED(int, RewardAmount)
    ASKED(Action, HideCallback)
};
class RewardTicketsPanelSettings final : public IRewardTicketsPanelSettings {
    SETTING(Ref<Sprite>, RewardSprite)
    SETTING(int, RewardAmount)
    SETTING(Action, HideCallback)
};

/// Shows a reward as a picture and an amount.
class RewardTicketsPanel : public UiPopup {
public:
    static constexpr const char *AnimationShow = "Show", *AnimationHide = "Hide";

    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    virtual void Hide();
    // Called by the clip that shows the panel.
    virtual void OnItemShow();

protected:
    void OnEnable() override;
    virtual void ButtonGet_OnClick() { Hide(); }

private:
    Ref<Label> rewardAmountText;
    Ref<Button> buttonGet;
    std::vector<Ref<ParticleSystem>> particles;
    Ref<Engine::Animator> panelAnimator;
    Ref<Image> rewardSprite;
    SoundSettings soundSettings;
    Action onHideCallback;
    Ref<Sprite> usualSprite;  // of the template

    REFLECT_METHODS(OnItemShow)
    REFLECT(RewardTicketsPanel, UiPopup, rewardAmountText, buttonGet, particles, panelAnimator, rewardSprite, soundSettings)
};

/// Shows a reward with the panel for its kind: a thing as it is, anything else as a picture and an amount.
void ShowReward(SceneObject* thing, const Ref<Sprite>& picture, int amount, Action onClose);

/// The base of screens over a level. What its buttons do is up to the derived class.
class IngameScreenBase : public UiScreen {
protected:
    void OnEnable() override;
    virtual void SettingsButton_OnClick() {}
    virtual void HomeButton_OnClick() {}

    Ref<ProgressBar> progressBar;
    std::vector<Ref<SceneObject>> keyComponents;

private:
    Ref<Button> settingsButton, homeButton;
    REFLECT(IngameScreenBase, UiScreen, progressBar, settingsButton, homeButton, keyComponents)
};

}  // namespace Modules::UiKit
