#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// Shows a video for a reward. If none is ready, it counts down and retries until one is.
class VideoRequestButton : public Engine::Component {
public:
    static constexpr float ButtonTimerValue = 10;
    static constexpr int ButtonLabelCounterValue = 9;

    virtual void Initialize(const std::string& buttonPlacement);
    void PerformClick();
    /// Stops waiting. Derived classes define how it looks afterwards.
    virtual void ResetButtonCondition();
    virtual void OnRewardedVideoShow(AdActionResultType result);

protected:
    void OnEnable() override;
    void OnUpdate() override;
    /// Shows the video icon and the number again.
    void ShowNormalLook();

    Engine::Ref<Engine::Button> rewardButton;
    Engine::Ref<Engine::SceneObject> videoImageComponent;
    Engine::Ref<Engine::SceneObject> advertisingLoaderComponent;
    Engine::Ref<Engine::Label> counter;
    bool isTimerStarted = false;    // waiting for a video
    bool isRequestPending = false;  // from the request to its result; clicks are ignored meanwhile
    std::string placement;

private:
    void RewardButton_OnClick() { PerformClick(); }
    void AdvertisingManager_OnVideoShow(AdActionResultType result);
    void ShowVideoImage(bool isReady);
    void UpdateLabel();

    int currentCounterValue = ButtonLabelCounterValue;
    float remainingTime = ButtonTimerValue;  // continues below 0

    REFLECT(VideoRequestButton, Engine::Component, rewardButton, videoImageComponent, advertisingLoaderComponent, counter)
};

}  // namespace Modules::UiKit
