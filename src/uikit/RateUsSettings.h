#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::UiKit {

/// What the request for a rating remembers.
class IRateUsPersistence {
public:
    virtual ~IRateUsPersistence() = default;
    virtual bool WasRateUsShown() = 0;
    virtual void SetRateUsShown() = 0;
    virtual void SetGameRated() = 0;
};

/// Where the game can be rated, and whether that was done.
class RateUsSettings final : public General::ScriptableSingleton<RateUsSettings> {
public:
    static constexpr const char* WasGameRatedKey = "was_game_rated";
    static constexpr const char* WasRateUsShownKey = "was_rate_us_shown";

    const std::string& UrlIos() const { return urlIos; }
    const std::string& UrlAndroid() const { return urlAndroid; }
    bool WasGameRated() const;
    void SetWasGameRated(bool value);
    bool WasGameRateShown() const;
    void SetWasGameRateShown(bool value);

private:
    std::string urlIos, urlAndroid;
    REFLECT(RateUsSettings, Engine::Asset, urlIos, urlAndroid)
};

/// The kit's own memory, for programs that bring none.
class StatisticsManagerPersistence final : public IRateUsPersistence {
public:
    bool WasRateUsShown() override { return RateUsSettings::Instance().WasGameRateShown(); }
    void SetRateUsShown() override { RateUsSettings::Instance().SetWasGameRateShown(true); }
    void SetGameRated() override { RateUsSettings::Instance().SetWasGameRated(true); }
};

}  // namespace Modules::UiKit
