/*
 * Simulates ads on a canvas. A show method sets up the view, starts the timers for full-screen ads
 * and reports success through the scheduler; OnUpdate then advances the timers. The close button
 * hides the view and raises OnEditorAdHide, which tells whether the ad had run to its end.
 * currentModule connects the two halves, as it tells the button what to hide.
 */
#include "ads/simulator/AdvertisingEditorCanvas.h"

#include <cmath>

#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "framework/log/CustomDebug.h"
#include "framework/scheduler/Scheduler.h"

namespace Modules::Advertising {

using namespace Engine;
using VideoSettings = AdvertisingEditorSettings::VideoSettings;

static Ref<AdvertisingEditorCanvas>& TheCanvas() {
    // Never deleted, so it stays usable while other static objects are being destroyed.
    static auto* canvas = new Ref<AdvertisingEditorCanvas>();
    return *canvas;
}
// After a reset, Prefab loads a new canvas, and earlier listeners are no longer called.
static const Statics::Reset reset{[] {
    TheCanvas() = nullptr;
    AdvertisingEditorCanvas::OnEditorAdHide().Clear();
}};

AdvertisingEditorCanvas* AdvertisingEditorCanvas::Prefab() {
    // If the resource can't be loaded, the result is null and the next call tries again.
    if (!TheCanvas())
        if (auto* original = Resources::Load<AdvertisingEditorCanvas>("AdvertisingEditorCanvas")) TheCanvas() = Instantiate(original);
    return TheCanvas();
}

Event<AdModule, bool>& AdvertisingEditorCanvas::OnEditorAdHide() {
    static auto* event = new Event<AdModule, bool>();
    return *event;
}

// ---- SimpleTimer

void SimpleTimer::ResetTimer(float duration, Action callback) {
    remainingTime = duration;
    onComplete = std::move(callback);
    // A duration of zero completes within this call. CustomUpdate skips timers without time left,
    // so the callback would otherwise never run.
    if (std::abs(duration) < 1e-5f) onComplete.Call();
}

void SimpleTimer::CustomUpdate(float deltaTime) {
    if (remainingTime <= 0) return;
    remainingTime -= deltaTime;
    if (remainingTime > 0) return;
    // Drops the overshoot: with 0.01 left and a step of 0.03, the timer ends at 0 and not at
    // -0.02. Later updates return at the top, so the callback isn't repeated.
    remainingTime = 0;
    onComplete.Call();
}

// ---- AdvertisingEditorCanvas

void AdvertisingEditorCanvas::OnWake() {
    fullScreenAdView->SetActive(false);
    bannerView->Hide();
}

void AdvertisingEditorCanvas::OnEnable() { Listen(closeButton->Click, &AdvertisingEditorCanvas::CloseButton_OnClick); }

void AdvertisingEditorCanvas::OnUpdate() {
    // Unscaled time lets the ad run on while the game's time is slowed or stopped.
    const float delta = shouldTimersUseUnscaledDeltaTime ? Time::UnscaledDelta() : Time::Delta();
    interstitialCloseButtonTimer.CustomUpdate(delta);
    timer.CustomUpdate(delta);
    // Rounded up, so 0 appears only once the time is over: 4.2 is shown as 5, and 0.1 as 1.
    timerText->text = std::to_string(static_cast<int>(std::ceil(timer.RemainingTime())));
}

void AdvertisingEditorCanvas::ReportShown(const ShowCallback& callback) {
    // The callback is captured by copy, because the reference may be gone when the scheduler runs
    // this.
    Scheduler::Instance().CallMethodWithDelay(
        this, [callback] { callback.Call(AdActionResultType::Success, 0, "", "adIdentifier"); }, 0);
}

void AdvertisingEditorCanvas::ShowFullScreen(AdModule module, const std::string& placement, const VideoSettings& settings,
                                             ShowCallback callback) {
    currentModule = module;
    shouldTimersUseUnscaledDeltaTime = settings.shouldUseUnscaledDeltaTime;
    // Set without a callback: the end of the time doesn't close the ad, it only changes what the
    // close button reports.
    timer.ResetTimer(settings.fullScreenAdDuration);
    fullScreenAdText->text = EnumName(module);
    placementText->text = placement;
    fullScreenAdView->SetActive(true);
    ReportShown(callback);
}

void AdvertisingEditorCanvas::ShowInterstitial(const std::string& placement, const VideoSettings& settings, ShowCallback callback) {
    // Must come before the timer is set. A delay of 0 shows the button immediately, and hiding it
    // afterwards would leave the ad without a way to close it.
    closeButton->Owner().SetActive(false);
    interstitialCloseButtonTimer.ResetTimer(settings.interstitialCloseButtonDelay, [this] { closeButton->Owner().SetActive(true); });
    ShowFullScreen(AdModule::Interstitial, placement, settings, std::move(callback));
}

void AdvertisingEditorCanvas::ShowRewardedVideo(const std::string& placement, const VideoSettings& settings, ShowCallback callback) {
    // Interstitials hide the same button at first, so it is switched on again. A video can be
    // closed early, which then counts as a failure.
    closeButton->Owner().SetActive(true);
    ShowFullScreen(AdModule::RewardedVideo, placement, settings, std::move(callback));
}

void AdvertisingEditorCanvas::ShowBanner(const std::string& placement, const AdvertisingEditorSettings& settings, ShowCallback callback) {
    currentModule = AdModule::Banner;
    bannerView->Show(placement, BannerView::SettingsFor(settings.customBannerSettings, settings.deviceSettings.CurrentDeviceDPI()));
    ReportShown(callback);
}

void AdvertisingEditorCanvas::CloseButton_OnClick() {
    // The time must be read before the reset below, or every ad would count as finished. Closing
    // with 3 seconds left raises the event with false.
    HideAdView(currentModule, timer.RemainingTime() <= 0);
    timer.ResetTimer(0);
}

void AdvertisingEditorCanvas::HideAdView(AdModule module, bool success) {
    if (module == AdModule::RewardedVideo || module == AdModule::Interstitial) fullScreenAdView->SetActive(false);
    else if (module == AdModule::Banner) bannerView->Hide();
    else return CustomDebug::LogError("Try to hide advertising with unknown type!");
    // An unknown type has already returned, so listeners hear only of types that have a view.
    Scheduler::Instance().CallMethodWithDelay(
        this, [module, success] { OnEditorAdHide().Raise(module, success); }, 0);
}

}  // namespace Modules::Advertising
