/*
 * Decides whether a vibration request reaches the device and keeps the player's choice to switch
 * vibration off. A request has to pass a short pause shared by all types and then the delay of its
 * own type. Both times are updated only when a vibration is played, so refused requests don't
 * prolong the wait.
 */
#include "game/base/VibrationService.h"

#include "engine/base/Time.h"
#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"

namespace Hc::Services {

void VibrationPlayer::PlayVibration(HapticType type) {
    if (Time::Now() < nextVibrationTime || !CanPlayVibrationType(type)) return;
    Haptics::Play(type);
    nextVibrationTime = Time::Now() + MinVibrationDelay;
    lastVibrationTime[type] = Time::RealSinceStart();
}

bool VibrationPlayer::CanPlayVibrationType(HapticType type) const {
    const auto last = lastVibrationTime.find(type);
    if (last == lastVibrationTime.end()) return true;
    const auto delay = vibrationDelays.find(type);
    // A type without a delay of its own gets MinVibrationDelay. With a delay of 0.5 and a last
    // vibration at 20.0, a request at 20.25 is refused and one at 20.5 passes.
    return Time::RealSinceStart() - last->second >= static_cast<double>(delay == vibrationDelays.end() ? MinVibrationDelay : delay->second);
}

VibrationService::VibrationService(std::shared_ptr<IPrefsService> prefs)
    : prefsService(std::move(prefs)), player(SceneObject::Create("VibrationPlayer")->AddComponent<VibrationPlayer>()) {}

bool VibrationService::IsVibrationDisabled() {
    const auto* statistics = Modules::General::Services::StatisticsManager();  // other games have their settings there
    // The statistics manager only supplies the default for the stored setting. Without a manager
    // the default is false, which leaves vibration on.
    return prefsService->GetBool(PrefsKeys::IsVibrationDisabled, statistics && !statistics->IsVibrationEnabled());
}
void VibrationService::SetIsVibrationDisabled(bool value) { prefsService->SetBool(PrefsKeys::IsVibrationDisabled, value); }

}  // namespace Hc::Services
