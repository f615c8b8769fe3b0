/*
 * Assembles a level by adding its controllers to one object. The grinding and gallery controllers
 * come first, then the one controller for the mode of play, and last the cameras, vibration,
 * sounds and sky. The level type picks the mode, so of the three mode controllers only one is set
 * and the others keep their initial value. The extension functions at the end look up parts of a
 * finished level.
 */
#include "game/core/level/LevelController.h"

#include "game/core/GameVibrationController.h"
#include "game/core/TrophyTypeExtension.h"
#include "game/core/data/DataHub.h"
#include "game/core/data/GrindablesData.h"
#include "game/core/level/LevelSkybox.h"
#include "game/gameplay/BossModeController.h"
#include "game/gameplay/GrindingController.h"
#include "game/gameplay/JudgesController.h"
#include "game/gameplay/MinigunShotModeController.h"
#include "game/gameplay/MinigunTargetsMoveController.h"
#include "game/gameplay/ShootingGalleryController.h"
#include "game/gameplay/SingleShotModeController.h"
#include "game/presentation/cameras/GrindingCameraController.h"
#include "game/presentation/cameras/JudgesCameraController.h"
#include "game/presentation/cameras/ShootingGalleryCameraController.h"
#include "game/sound/GrindingSoundsController.h"
#include "game/sound/ResultSoundsController.h"
#include "game/sound/ShootingGallerySoundsController.h"

namespace Mirovane {

ShootingGalleryCameraMode LevelController::ResolveStartShootingGalleryCameraMode(ShootingGalleryCameraMode levelDataCameraMode,
                                                                                 const Mirovane::LevelInfo& info) {
    // The level info wins if it names a mode; None means that the mode from the level data
    // applies.
    return info.ShootingGalleryCameraMode() != ShootingGalleryCameraMode::None ? info.ShootingGalleryCameraMode() : levelDataCameraMode;
}

void LevelController::AddJudgesIfAsked(const Data::CommonLevelData& data) {
    // Without judges the pointer isn't assigned, so users of judgesController must expect a level
    // that has none.
    if (!data.Judges()) return;
    judgesController = Owner().AddComponent<Mirovane::JudgesController>();
    Owner().AddComponent<JudgesCameraController>();
}

// Each component wakes as it is added, and hears events in this order.
void LevelController::Initialize(const Mirovane::LevelInfo& info) {
    levelInfo = info;
    Data::ILevelData* levelData = info.LevelData();
    // Checked before anything is added, so a level without data fails with no controllers
    // attached.
    if (!levelData) throw NullReferenceError("The level has no data");
    const Data::CommonLevelData& common = levelData->CommonLevelData();
    trophyType = TrophyTypeExtension::GetTrophyTypeByEnvironment(common.GetEnvironmentType());

    grindingController = Owner().AddComponent<Mirovane::GrindingController>();
    shootingGalleryController = Owner().AddComponent<Mirovane::ShootingGalleryController>();

    const ShootingGalleryCameraMode startMode = ResolveStartShootingGalleryCameraMode(common.GetShootingGalleryCameraMode(), info);
    switch (info.LevelType()) {
        case LevelType::Minigun: {
            // Judges are added ahead of the mode controller, and so hear events before it. Boss
            // levels don't add them.
            AddJudgesIfAsked(common);
            auto* moveController = Owner().AddComponent<MinigunTargetsMoveController>();
            minigunShotModeController = Owner().AddComponent<Mirovane::MinigunShotModeController>();
            // Minigun levels always start near the cannon, whatever startMode says. As in the
            // other cases, the mode is set before the controller is initialized, so it can already
            // be read there.
            startShootingGalleryCameraMode = ShootingGalleryCameraMode::StayNearCannon;
            // The cast gives null if the data isn't of the minigun kind, so the level type and the
            // class of its data have to agree.
            minigunShotModeController->Initialize(dynamic_cast<Data::MinigunLevelAssetData*>(levelData), moveController);
            break;
        }
        case LevelType::Boss:
            bossModeController = Owner().AddComponent<Mirovane::BossModeController>();
            startShootingGalleryCameraMode = startMode;
            bossModeController->Initialize(dynamic_cast<Data::IBossLevelData*>(levelData));
            break;
        // Every other level type is a single shot mode; the type is passed on so that the
        // controller can tell them apart.
        default:
            AddJudgesIfAsked(common);
            singleShotModeController = Owner().AddComponent<Mirovane::SingleShotModeController>();
            startShootingGalleryCameraMode = startMode;
            singleShotModeController->Initialize(info.LevelType(), levelData);
    }

    // These follow the controllers above, so they hear an event after the game logic has handled
    // it.
    Owner().AddComponent<GrindingCameraController>();
    Owner().AddComponent<ShootingGalleryCameraController>();
    Owner().AddComponent<GameVibrationController>();
    Owner().AddComponent<GrindingSoundsController>();
    Owner().AddComponent<ShootingGallerySoundsController>();
    Owner().AddComponent<ResultSoundsController>();
    Owner().AddComponent<LevelSkybox>();
}

LevelAnchors* LevelControllerExtension::GetAnchors(const LevelController& level) { return level.GetComponent<LevelAnchors>(); }
BossAnchors* LevelControllerExtension::GetBossAnchors(const LevelController& level) { return level.GetComponent<BossAnchors>(); }

Data::GrindableAssetData* LevelControllerExtension::GetGrindableData(const LevelController& level) {
    // Needs an active grindable, so call it only while the grinding controller has one.
    return Data::DataHub::Instance().Grindables()->Get(level.GrindingController()->ActiveGrindable()->Type());
}

}  // namespace Mirovane
