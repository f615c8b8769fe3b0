#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// Shows a video for a reward. While none is ready it counts down and keeps asking, until one is.
class VideoRequestButton : public Engine::Component {
public:
    static constexpr float ButtonTimerValue = 10;
    static constexpr int ButtonLabelCounterValue = 9;

    virtual void Initialize(const std::string& buttonPlacement);
    void PerformClick();
    /// Stops waiting. How it looks afterwards is up to the derived class.
    virtual void ResetButtonCondition();
    virtual void OnRewardedVideoShow(AdActionResultType result);
    /// Off from the click to the video's answer, so that nobody answers twice.
    virtual void SetInteractable(bool isOn) { rewardButton->interactable = isOn; }

protected:
    void OnEnable() override;
    void OnUpdate() override;
    /// Icon and number as before anybody asked.
    void ShowRestingLook();

    Engine::Ref<Engine::Button> rewardButton;
    Engine::Ref<Engine::SceneObject> videoImageComponent;
    Engine::Ref<Engine::SceneObject> advertisingLoaderComponent;
    Engine::Ref<Engine::Label> counter;
    bool isTimerStarted = false;  // it waits for a video
    bool isAsking = false;        // one is on its way, and with it the answer: nothing here can be pressed meanwhile
    std::string placement;

private:
    void RewardButton_OnClick() { PerformClick(); }
    void AdvertisingManager_OnVideoShow(AdActionResultType result);
    void ShowVideoImage(bool isReady);
    void UpdateLabel();

    int currentCounterValue = ButtonLabelCounterValue;
    float remainingTime = ButtonTimerValue;  // goes on below 0

    REFLECT(VideoRequestButton, Engine::Component, rewardButton, videoImageComponent, advertisingLoaderComponent, counter)
};

}  // namespace Modules::UiKit
