/*
 * Declares the overlay on which simulated ads appear, and the countdown class it uses. An ad's
 * module asks the shared canvas to show an ad and passes a callback, which receives the result of
 * showing it. The end of the ad is reported separately, through one static event for all modules,
 * so each listener has to compare the module with its own.
 */
#pragma once
#include "ads/simulator/BannerView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::Advertising {

/// Counts down and calls back once.
class SimpleTimer {
public:
    float RemainingTime() const { return remainingTime; }
    // The callback is optional: without one, the timer is a plain countdown to read with
    // RemainingTime.
    void ResetTimer(float duration, Engine::Action callback = {});
    // The caller supplies the elapsed time, so it decides which clock the timer follows.
    void CustomUpdate(float deltaTime);

private:
    float remainingTime = 0;
    Engine::Action onComplete;
};

/// Displays the simulator's ads, on top of everything else.
class AdvertisingEditorCanvas final : public Engine::Component {
public:
    using ShowCallback = Engine::Delegate<void(AdActionResultType, int delay, const std::string& error, const std::string& adIdentifier)>;

    /// The shared canvas, created on demand.
    static AdvertisingEditorCanvas* Prefab();
    // Static, so the modules can subscribe in their constructors without an instance of the
    // canvas.
    static Engine::Event<AdModule, bool /*success*/>& OnEditorAdHide();

    void ShowInterstitial(const std::string& placement, const AdvertisingEditorSettings::VideoSettings& settings, ShowCallback callback);
    void ShowRewardedVideo(const std::string& placement, const AdvertisingEditorSettings::VideoSettings& settings, ShowCallback callback);
    void ShowBanner(const std::string& placement, const AdvertisingEditorSettings& settings, ShowCallback callback);
    void HideAdView(AdModule module, bool success);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void ShowFullScreen(AdModule module, const std::string& placement, const AdvertisingEditorSettings::VideoSettings& settings,
                        ShowCallback callback);
    void ReportShown(const ShowCallback& callback);
    void CloseButton_OnClick();

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<BannerView> bannerView;
    Engine::Ref<Engine::SceneObject> fullScreenAdView;
    Engine::Ref<Engine::Label> fullScreenAdText, timerText, placementText;
    SimpleTimer timer, interstitialCloseButtonTimer;
    AdModule currentModule = AdModule::None;
    bool shouldTimersUseUnscaledDeltaTime = false;

    REFLECT(AdvertisingEditorCanvas, Engine::Component, closeButton, bannerView, fullScreenAdView, fullScreenAdText, timerText,
            placementText)
};

}  // namespace Modules::Advertising
