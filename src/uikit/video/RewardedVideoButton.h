#pragma once
#include "uikit/video/RewardedVideoAdvertisingButton.h"

namespace Modules::UiKit {

using General::RewardedVideoShowingAdsState;

/// Adapts to its placement, which may give the reward for free or not offer it at all.
class RewardedVideoButton : public RewardedVideoAdvertisingButton {
public:
    /// Includes the amount of the reward.
    Engine::Event<RewardedVideoShowingAdsState, AdActionResultType, float> OnRewardedVideoButtonShow;

    void Initialize(const std::string& buttonPlacement) override;
    void SetInteractable(bool isOn) override;
    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;

protected:
    void OnEnable() override;
    virtual void FreeRewardButton_OnClick();
    RewardedVideoShowingAdsState ShowAdsState() const { return placementSettings.showAdsState; }
    /// Shows or hides the buttons, all of which are optional in a template.
    void ShowButtons(bool reward, bool secondary, bool freeReward);

private:
    Engine::Ref<Engine::Button> freeRewardButton;
    Engine::Ref<Engine::SceneObject> rewardButtonComponent, secondaryButtonComponent, freeRewardButtonComponent;
    General::RewardedVideoPlacementSettings placementSettings;

    REFLECT(RewardedVideoButton, RewardedVideoAdvertisingButton, freeRewardButton, rewardButtonComponent, secondaryButtonComponent,
            freeRewardButtonComponent)
};

}  // namespace Modules::UiKit
