/*
 * Keeps settings and counters directly in CustomPrefStore, without a copy in memory, so each
 * getter reads the store and supplies the default for a key that was never written. The counter
 * setters compare with the current value first and skip a write that changes nothing. Only the
 * level number also raises an event.
 */
#include "framework/statistics/StatisticsManager.h"

#include "framework/ioc/FluentDescriptor.h"
#include "framework/prefs/CustomPrefStore.h"

namespace Modules::General {

// Binds the existing object as the singleton before calling onComplete, so that whatever runs next
// can already resolve IStatisticsManager. There is no failure path, which is why the error
// callback has no name.
void StatisticsManager::Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback&) {
    Foundation::Ioc::CreateService<StatisticsManager>(container, this).BindTo<IStatisticsManager>().AsSingleton();
    onComplete.Call();
}

bool StatisticsManager::IsVibrationEnabled() const { return CustomPrefStore::GetBool(SettingsVibrationState, IsVibrationEnabledByDefault); }
void StatisticsManager::SetIsVibrationEnabled(bool value) { CustomPrefStore::SetBool(SettingsVibrationState, value); }
bool StatisticsManager::IsMusicEnabled() const { return CustomPrefStore::GetBool(SettingsMusicState, IsMusicEnabledByDefault); }
void StatisticsManager::SetIsMusicEnabled(bool value) { CustomPrefStore::SetBool(SettingsMusicState, value); }
bool StatisticsManager::IsSoundEnabled() const { return CustomPrefStore::GetBool(SettingsSoundState, IsSoundEnabledByDefault); }
void StatisticsManager::SetIsSoundEnabled(bool value) { CustomPrefStore::SetBool(SettingsSoundState, value); }

int StatisticsManager::CurrentLevelNumber() const { return CustomPrefStore::GetInt(CurrentLevelNumberKey, CurrentLevelNumberByDefault); }
void StatisticsManager::SetCurrentLevelNumber(int value) {
    // An unchanged value neither writes nor raises the event. With an empty store the getter gives
    // 1, so setting 1 does nothing, while setting 2 stores it and raises the event with 2.
    if (value == CurrentLevelNumber()) return;
    CustomPrefStore::SetInt(CurrentLevelNumberKey, value);
    // Raised after the write, so a handler that calls CurrentLevelNumber gets the new value.
    onCurrentLevelChanged.Raise(value);
}

int StatisticsManager::CurrentKeysCount() const { return CustomPrefStore::GetInt(CurrentKeysCountKey, CurrentKeysCountByDefault); }
void StatisticsManager::SetCurrentKeysCount(int value) {
    if (value != CurrentKeysCount()) CustomPrefStore::SetInt(CurrentKeysCountKey, value);
}
int StatisticsManager::CurrentStarsCount() const { return CustomPrefStore::GetInt(CurrentStarsCountKey, CurrentStarsCountByDefault); }
void StatisticsManager::SetCurrentStarsCount(int value) {
    if (value != CurrentStarsCount()) CustomPrefStore::SetInt(CurrentStarsCountKey, value);
}
int StatisticsManager::SoftCurrency() const { return CustomPrefStore::GetInt(SoftCurrencyKey, SoftCurrencyDefault); }
void StatisticsManager::SetSoftCurrency(int value) {
    if (value != SoftCurrency()) CustomPrefStore::SetInt(SoftCurrencyKey, value);
}

// No default is passed here, unlike in the other getters.
std::string StatisticsManager::CountryCode() const { return CustomPrefStore::GetString(CountryCodeKey); }
void StatisticsManager::SetCountryCode(const std::string& value) { CustomPrefStore::SetString(CountryCodeKey, value); }

}  // namespace Modules::General
