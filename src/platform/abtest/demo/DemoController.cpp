/*
 * Runs A/B testing on its own and shows the outcome in the log. OnWake starts the service with
 * settings whose event logger prints events as text, and the service calls back OnLaunchGame,
 * which prints the GameTestData it holds by then.
 */
#include "platform/abtest/demo/DemoController.h"

#include "engine/base/Log.h"
#include "platform/abtest/AbTestService.h"

namespace AbTest::Demo {

using Engine::Log;

void AnalyticsService::SendEvent(const std::string& eventName, const EventParameters& parameters) {
    std::string text = "log event '" + eventName;
    const char* separator = "' (";
    // The first parameter gets the separator that closes the quote around the event name, later
    // ones get a comma. Event e with a=1 and b=2 becomes: log event 'e' (a = '1', b = '2').
    for (const auto& [name, value] : parameters) text += std::exchange(separator, ", ") + name + " = '" + value + "'";
    Log::Info("{}", parameters.empty() ? text : text + ")");
}

namespace V2 {

std::string GameTestData::ToString() const {
    const auto flag = [](bool value) { return value ? "True" : "False"; };
    return fmt::format(
        "MinLevelForInterstitialShowing = {}\nMatchesBetweenInterstitials = {}\nDelayBetweenInterstitials = {}\n"
        "MinLevelForBannerShowing = {}\nAllowsInterstitialAfterResult = {}\nAllowsInterstitialAfterBackground = {}\n"
        "AllowsInactivityInterstitial = {}\n",
        MinLevelForInterstitialShowing, MatchesBetweenInterstitials, DelayBetweenInterstitials, MinLevelForBannerShowing,
        flag(isNeedShowInterstitialAfterResult), flag(isNeedShowInterstitialAfterBackground), flag(isNeedShowInactivityInterstitial));
}

void DemoController::OnWake() {
    const auto settings = std::make_shared<AbTestServiceSettings>();
    settings->ProjectName = "test";
    // The settings keep a plain pointer to this member, so the controller has to outlive the
    // clients that send events through it.
    settings->EventLogger = &analytics;
    settings->SetTestData({std::make_shared<GameTestData>()});
    AbTestService::Instance().Initialize(settings, {this, &DemoController::OnLaunchGame});
}

void DemoController::OnLaunchGame() { Log::Info("{}", AbTestService::Instance().GetTestData<GameTestData>()->ToString()); }

}  // namespace V2
}  // namespace AbTest::Demo
