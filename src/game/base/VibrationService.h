/*
 * Offers vibration as a service in two layers: VibrationService checks the player's setting, then
 * VibrationPlayer checks the pauses and drives the haptics. The setting is read at each request,
 * so a change counts from the next one. Delays go straight to the player component and can be
 * changed while vibration is off.
 */
#pragma once
#include <unordered_map>

#include "engine/haptics/Haptics.h"
#include "game/base/PrefsService.h"

namespace Hc::Services {

/// Vibrates the device, with pauses in between.
class VibrationPlayer final : public Component {
public:
    static constexpr float MinVibrationDelay = 0.05f;  // seconds

    /// No-op within MinVibrationDelay after any other vibration (in game time), or within its type's delay after the
    /// last one of that type (in real time).
    void PlayVibration(HapticType type);
    // Checks only the type's own delay. The pause shared by all types is checked in PlayVibration,
    // so true here doesn't promise a vibration.
    bool CanPlayVibrationType(HapticType type) const;
    // A delay below MinVibrationDelay doesn't lift the shared pause, which still applies in game
    // time.
    void SetVibrationTypeDelay(HapticType type, float seconds) { vibrationDelays[type] = seconds; }
    void ResetVibrationTypeDelay(HapticType type) { vibrationDelays.erase(type); }

private:
    // Holds only the types with a delay of their own; the others use MinVibrationDelay.
    std::unordered_map<HapticType, float> vibrationDelays;
    std::unordered_map<HapticType, double> lastVibrationTime;
    // In game time, unlike lastVibrationTime, which is in real time; the two must not be compared.
    float nextVibrationTime = 0;
    REFLECT(VibrationPlayer, Component)
};

class IVibrationService {
public:
    virtual ~IVibrationService() = default;
    virtual bool IsVibrationDisabled() = 0;
    virtual void SetIsVibrationDisabled(bool value) = 0;
    virtual void PlayVibration(HapticType type) = 0;
    virtual void SetVibrationDelay(HapticType type, float seconds) = 0;
    virtual void ResetVibrationDelay(HapticType type) = 0;
};

class VibrationService final : public Object, public IVibrationService {
public:
    explicit VibrationService(std::shared_ptr<IPrefsService> prefsService);
    bool IsVibrationDisabled() override;
    void SetIsVibrationDisabled(bool value) override;
    void PlayVibration(HapticType type) override {
        if (!IsVibrationDisabled()) player->PlayVibration(type);
    }
    void SetVibrationDelay(HapticType type, float seconds) override { player->SetVibrationTypeDelay(type, seconds); }
    void ResetVibrationDelay(HapticType type) override { player->ResetVibrationTypeDelay(type); }

private:
    std::shared_ptr<IPrefsService> prefsService;
    Ref<VibrationPlayer> player;
};

}  // namespace Hc::Services
