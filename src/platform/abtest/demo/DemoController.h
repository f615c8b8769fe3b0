#pragma once
#include "engine/scene/Component.h"
#include "platform/abtest/AbTestServiceSettings.h"

namespace AbTest::Demo {

/// Writes analytics events to the log.
class AnalyticsService final : public IEventLogger {
public:
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) override;
};

namespace V2 {

/// Example settings with their built-in values.
class GameTestData final : public Engine::Object, public IAbTestData {
public:
    int MinLevelForInterstitialShowing = 4;
    int MatchesBetweenInterstitials = 3;
    int DelayBetweenInterstitials = 60;
    int MinLevelForBannerShowing = 2;
    bool isNeedShowInterstitialAfterResult = false;
    bool isNeedShowInterstitialAfterBackground = false;
    bool isNeedShowInactivityInterstitial = false;
    std::string ToString() const;

    REFLECT(GameTestData, Engine::Object, MinLevelForInterstitialShowing, MatchesBetweenInterstitials, DelayBetweenInterstitials,
            MinLevelForBannerShowing, isNeedShowInterstitialAfterResult, isNeedShowInterstitialAfterBackground,
            isNeedShowInactivityInterstitial)
};

/// Starts remote configuration on its own and logs the result: ./play --scene AbTest
class DemoController final : public Engine::Component {
protected:
    void OnWake() override;

private:
    void OnLaunchGame();

    AnalyticsService analytics;
    REFLECT(DemoController, Engine::Component)
};

}  // namespace V2
}  // namespace AbTest::Demo
