/*
 * Declares access to the player's settings, level, currencies and country, and a service that
 * works on them. Values are read and written through getter and setter pairs, while level changes
 * can also be followed through an event.
 */
#pragma once
#include "engine/base/Event.h"

namespace Modules::General {
inline namespace Abstraction {

/// The player's settings and counters, as the ready-made screens use them. Optional: games with their own don't
/// register one.
class IStatisticsManager {
public:
    virtual ~IStatisticsManager() = default;
    virtual Engine::Event<int>& OnCurrentLevelChanged() = 0;
    virtual bool IsVibrationEnabled() const = 0;
    virtual void SetIsVibrationEnabled(bool value) = 0;
    virtual bool IsMusicEnabled() const = 0;
    virtual void SetIsMusicEnabled(bool value) = 0;
    virtual bool IsSoundEnabled() const = 0;
    virtual void SetIsSoundEnabled(bool value) = 0;
    virtual int CurrentLevelNumber() const = 0;
    virtual void SetCurrentLevelNumber(int value) = 0;
    virtual int CurrentKeysCount() const = 0;
    virtual void SetCurrentKeysCount(int value) = 0;
    virtual int CurrentStarsCount() const = 0;
    virtual void SetCurrentStarsCount(int value) = 0;
    virtual int SoftCurrency() const = 0;
    virtual void SetSoftCurrency(int value) = 0;
    virtual std::string CountryCode() const = 0;
    virtual void SetCountryCode(const std::string& value) = 0;
    // Has no setter, unlike the other values here.
    virtual bool IsLocatedInChina() const = 0;
};

class IGeoService {
public:
    virtual ~IGeoService() = default;
    // Only a reference is handed over and the end is reported by a callback, so keep the
    // statistics manager alive until onComplete has run.
    virtual void Initialize(IStatisticsManager& statisticsManager, Engine::Action onComplete) = 0;
};

}  // namespace Abstraction
}  // namespace Modules::General
