/*
 * Declares a reward popup and its settings. The program fills the concrete settings, the popup
 * reads them through the interface, and the callback waits in the popup until Hide passes it on.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "uikit/UiPopup.h"
#include "uikit/sounds/SoundSettings.h"
#include "uikit/templates/TemplateSetting.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::Sprite;

class IRewardTicketsPanelSettings : public IScreenSettings {
public:
    // Null selects the picture that the template came with.
    ABSTRACT_SETTING(Ref<Sprite>, RewardSprite)
    ABSTRACT_SETTING(int, RewardAmount)
    ABSTRACT_SETTING(Action, HideCallback)
};
class RewardTicketsPanelSettings final : public IRewardTicketsPanelSettings {
    SETTING(Ref<Sprite>, RewardSprite)
    SETTING(int, RewardAmount)
    SETTING(Action, HideCallback)
};

/// Presents a reward as an image with an amount.
class RewardTicketsPanel : public UiPopup {
public:
    // These must match the trigger names in the controller of panelAnimator.
    static constexpr const char *AnimationShow = "Show", *AnimationHide = "Hide";

    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    virtual void Hide();
    // Called by the clip that shows the panel.
    virtual void OnItemShow();

protected:
    void OnEnable() override;
    // An override that does more before closing must still end in Hide, or the popup stays open.
    virtual void ButtonGet_OnClick() { Hide(); }

private:
    Ref<Label> rewardAmountText;
    Ref<Button> buttonGet;
    std::vector<Ref<ParticleSystem>> particles;
    Ref<Engine::Animator> panelAnimator;
    Ref<Image> rewardSprite;
    SoundSettings soundSettings;
    Action onHideCallback;
    // Null until the first Initialize, then kept, since the sprite of the image itself gets
    // overwritten.
    Ref<Sprite> defaultSprite;  // from the template

    REFLECT_METHODS(OnItemShow)
    REFLECT(RewardTicketsPanel, UiPopup, rewardAmountText, buttonGet, particles, panelAnimator, rewardSprite, soundSettings)
};

}  // namespace Modules::UiKit
