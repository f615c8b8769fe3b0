/*
 * Declares a component with a separate handler for each grinding, shooting and boss event that it
 * reacts to. LevelController adds it to its own object near the end of level setup, after the mode
 * controller. The service pointers start as null, and no field is listed for reflection.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Hc::Services {
class IVibrationService;
}

namespace Mirovane {

class IUaService;
class LevelController;

/// Vibrates on cuts, shots and hits.
class GameVibrationController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void GrindEvents_OnGrindSliceMade(const Vector3&);
    void GrindEvents_OnIncorrectProgressChanged(float);
    void ShootEvents_OnAimFinished(const AimFinishEventInfo& info);
    void ShootEvents_OnCannonShot();
    void ShootEvents_OnTargetDamaged(const ShootGrindableHitInfo&);
    void ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo&);
    void BossEvents_OnTargetFallDownEnded();

    Hc::Services::IVibrationService* vibrations = nullptr;
    IGameEventService* gameEvents = nullptr;
    IUaService* ua = nullptr;
    Ref<LevelController> activeLevel;
    REFLECT(GameVibrationController, Component)
};

}  // namespace Mirovane
