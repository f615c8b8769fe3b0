/*
 * Declares the preference keys and defaults together with the class that uses them, which is both
 * a service for the game and an entry in the start sequence. The object's only state of its own is
 * the level event; the values live in the preferences, so they outlast the object.
 */
#pragma once
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// Stores the player's settings and counters in the preferences.
class StatisticsManager final : public Engine::Object, public IStatisticsManager, public IRegisterable {
public:
    // These apply as long as a key has no stored value. Changing one therefore also changes what
    // existing players see if they never touched that setting.
    static constexpr bool IsVibrationEnabledByDefault = true, IsMusicEnabledByDefault = true, IsSoundEnabledByDefault = true;
    // Levels count from 1, the other counters from 0.
    static constexpr int CurrentLevelNumberByDefault = 1, CurrentKeysCountByDefault = 0, CurrentStarsCountByDefault = 0,
                         SoftCurrencyDefault = 0;
    // The key strings are part of the saved data. Renaming one makes the value stored under the
    // old name unreachable, and the player falls back to the default.
    static constexpr const char* SettingsVibrationState = "settings_vibration_state";
    static constexpr const char* SettingsMusicState = "settings_music_state";
    static constexpr const char* SettingsSoundState = "settings_sound_state";
    static constexpr const char* CurrentLevelNumberKey = "current_level_number";
    static constexpr const char* CurrentKeysCountKey = "current_keys_count";
    static constexpr const char* CurrentStarsCountKey = "current_stars_count";
    static constexpr const char* SoftCurrencyKey = "soft_currency";
    static constexpr const char* CountryCodeKey = "country_code";
    static constexpr const char* ChinaCountryCode = "ch";

    // Gives out a reference to the member, so subscribers must not use it after this object is
    // destroyed.
    Engine::Event<int>& OnCurrentLevelChanged() override { return onCurrentLevelChanged; }
    bool IsVibrationEnabled() const override;
    void SetIsVibrationEnabled(bool value) override;
    bool IsMusicEnabled() const override;
    void SetIsMusicEnabled(bool value) override;
    bool IsSoundEnabled() const override;
    void SetIsSoundEnabled(bool value) override;
    int CurrentLevelNumber() const override;
    void SetCurrentLevelNumber(int value) override;
    int CurrentKeysCount() const override;
    void SetCurrentKeysCount(int value) override;
    int CurrentStarsCount() const override;
    void SetCurrentStarsCount(int value) override;
    int SoftCurrency() const override;
    void SetSoftCurrency(int value) override;
    std::string CountryCode() const override;
    void SetCountryCode(const std::string& value) override;
    bool IsLocatedInChina() const override { return CountryCode() == ChinaCountryCode; }

    int Order() const override { return -10; }
    int ServiceId() const override { return 20; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

private:
    Engine::Event<int> onCurrentLevelChanged;

    REFLECT(StatisticsManager, Engine::Object)
};

}  // namespace Modules::General
