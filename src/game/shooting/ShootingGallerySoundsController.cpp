/*
 * Turns the events of a shot into sounds. A fixed aim plays the charge, the shot starts the flight
 * loop, targets hit on the way play break sounds of rising pitch, and the end of the shot stops
 * the loop and plays a closing sound. The handlers share the handle of the running loop, the count
 * of breaks in the current shot and the position in the boss's cries. Whether the level has a boss
 * is asked anew each time and changes which sounds are heard.
 */
#include "game/shooting/ShootingGallerySoundsController.h"

#include <cmath>

#include "game/ServicesHub.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeController.h"
#include "game/levels/LevelService.h"
#include "game/targets/TargetDef.h"
#include "game/targets/TargetSound.h"

namespace Mirovane {

using Sounds::AudioKeys::Level;

void ShootingGallerySoundsController::OnWake() {
    SoundCues::OnWake();
    levelService = &ServicesHub::Instance().LevelService();
}

void ShootingGallerySoundsController::OnEnable() {
    PlayOn(gameEventService->BossEvents().TargetFallDownEnded, Sounds::MotionKeys::BossLands);
    ShootEvents& shoot = gameEventService->ShootEvents();
    PlayOn(shoot.AimFinished, Level::ChargeWeaponAndFire);
    Listen(shoot.CannonShot, &ShootingGallerySoundsController::OnCannonShot);
    Listen(shoot.TargetDamaged, &ShootingGallerySoundsController::OnTargetDamaged);
    Listen(shoot.TargetDestroyed, &ShootingGallerySoundsController::OnTargetDestroyed);
    Listen(shoot.ShootFinished, &ShootingGallerySoundsController::OnShootFinished);
}

void ShootingGallerySoundsController::OnStart() {
    if (Boss()) Play(Level::BossNewOpened);
}

BossModeController* ShootingGallerySoundsController::Boss() const {
    // Null means either no active level or a level without a boss, and callers treat both as an
    // ordinary level.
    const LevelController* level = levelService->ActiveLevel();
    return level ? level->BossModeController() : nullptr;
}

// A minigun fires while the last shot is still flying, so they share one sound.
void ShootingGallerySoundsController::OnCannonShot() {
    // Stop the old loop before its handle is overwritten, or nothing here could stop it any more.
    SafeStop(dartFlyingLoopWrapper);
    dartFlyingLoopWrapper = Play(Level::DartFlyingLoop);
    // Each shot starts again at the normal pitch.
    brokenInARow = 0;
}

void ShootingGallerySoundsController::OnTargetDestroyed(const ShootGrindableHitInfo& hitInfo) {
    // The finish target gets this sound on top of its usual break sound.
    if (hitInfo.TargetDef->IsFinish()) Play(Level::TargetBreakFinal);
    PlayBreak(*hitInfo.TargetDef, 1);
}

// The shot gets stuck in it, and only some pieces fall. Bosses have sounds of their own.
void ShootingGallerySoundsController::OnTargetDamaged(const ShootGrindableHitInfo& hitInfo) {
    if (!Boss()) PlayBreak(*hitInfo.TargetDef, 0.5f);
}

void ShootingGallerySoundsController::PlayBreak(const TargetDef& target, float volume) {
    // A target without this component falls back to the key for None.
    const auto* sound = target.GetComponentInChildren<TargetSound>();
    const AudioSourceWrapperPtr played =
        Play(TargetSoundTypeExtension::GetRandomAudioKey(sound ? sound->TargetSoundType() : TargetSoundType::None));
    AudioSource* source = SourceOf(played);
    // Without a source there is nothing to adjust, and the hit doesn't count towards the pitch
    // either.
    if (!source) return;
    source->volume *= volume;
    // Consecutive hits rise in pitch by a third of a semitone.
    source->pitch *= std::exp2(static_cast<float>(brokenInARow++) / 36);
}

void ShootingGallerySoundsController::OnShootFinished(const ShootFinishEventInfo& info) {
    SafeStop(dartFlyingLoopWrapper);
    const BossModeController* boss = Boss();
    // A boss cries only if it survived the shot.
    Play(!boss || boss->IsTargetDestroyed() ? Level::DartHitFalseVibration : GetBossPainKey(info.FinalTarget));
}

const char* ShootingGallerySoundsController::GetBossPainKey(const TargetDef* target) {
    // The index moves on once per call, whichever case is chosen, and the remainder wraps it: a
    // list of three keys plays 0, 1, 2, 0.
    const auto next = [index = painIndex++](const auto& keys) { return keys[index % keys.size()]; };
    switch (target ? target->TargetType() : TargetType::None) {
        case TargetType::Boss_Phone:
            return next(Level::BossPainPhoneSounds);
        case TargetType::Boss_Diamond:
            return next(Level::BossPainCrystalSounds);
        case TargetType::Boss_Safe:
            return next(Level::BossPainSafeSounds);
        default:
            return Level::DartHitFalseVibration;
    }
}

}  // namespace Mirovane
