#pragma once
#include "game/base/LevelEventInfos.h"
#include "game/sound/SoundCues.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

class BossModeController;
class TargetDef;

/// The sounds of the shooting gallery: shots, their flight, and breaking targets.
class ShootingGallerySoundsController final : public SoundCues {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { SafeStop(dartFlyingLoopWrapper); }

private:
    void OnCannonShot();
    void OnTargetDestroyed(const ShootGrindableHitInfo& hitInfo);
    void OnTargetDamaged(const ShootGrindableHitInfo& hitInfo);
    void PlayBreak(const TargetDef& target, float volume);
    void OnShootFinished(const ShootFinishEventInfo& info);
    BossModeController* Boss() const;
    const char* GetBossPainKey(const TargetDef* target);

    ILevelService* levelService = nullptr;
    AudioSourceWrapperPtr dartFlyingLoopWrapper;
    size_t painIndex = 0;  // of the boss's next cry of pain
    int brokenInARow = 0;
    REFLECT(ShootingGallerySoundsController, SoundCues)
};

}  // namespace Mirovane
