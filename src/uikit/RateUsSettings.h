#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::UiKit {

/// Stores whether the player has been asked for a rating.
class IRateUsPersistence {
public:
    virtual ~IRateUsPersistence() = default;
    virtual bool WasRateUsShown() = 0;
    virtual void SetRateUsShown() = 0;
    virtual void SetGameRated() = 0;
};

/// The store pages where the game can be rated, and whether the player has done so.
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

/// The default storage, for programs without their own.
class StatisticsManagerPersistence final : public IRateUsPersistence {
public:
    bool WasRateUsShown() override { return RateUsSettings::Instance().WasGameRateShown(); }
    void SetRateUsShown() override { RateUsSettings::Instance().SetWasGameRateShown(true); }
    void SetGameRated() override { RateUsSettings::Instance().SetWasGameRated(true); }
};

}  // namespace Modules::UiKit
