/*
 * Builds a level by adding its controllers to the level's own object in a fixed order: grinding,
 * shooting, optional judges, the mode for the level type, then cameras, vibration, sounds and
 * skybox. Each component wakes as it is added, so whatever it reads from LevelController at that
 * moment must be set before. Initialize throws when the level lacks something essential, which
 * leaves the controllers added so far in place.
 */
#include "game/levels/LevelController.h"

#include "game/base/TrophyTypeExtension.h"
#include "game/boss/BossModeController.h"
#include "game/grinding/GrindingCameraController.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/GrindingSoundsController.h"
#include "game/judges/JudgesCameraController.h"
#include "game/judges/JudgesController.h"
#include "game/levels/GameVibrationController.h"
#include "game/levels/LevelSkybox.h"
#include "game/minigun/MinigunShotModeController.h"
#include "game/minigun/MinigunTargetsMoveController.h"
#include "game/result/ResultSoundsController.h"
#include "game/shooting/ShootingGalleryCameraController.h"
#include "game/shooting/ShootingGalleryController.h"
#include "game/shooting/ShootingGallerySoundsController.h"
#include "game/shooting/SingleShotModeController.h"

namespace Mirovane {

// Shown by example: if the sequence says None and the data says StayNearCannon, the result is
// StayNearCannon; any other value in the sequence replaces it.
ShootingGalleryCameraMode LevelController::ResolveStartShootingGalleryCameraMode(ShootingGalleryCameraMode levelDataCameraMode,
                                                                                 const Mirovane::LevelInfo& info) {
    return info.ShootingGalleryCameraMode() != ShootingGalleryCameraMode::None ? info.ShootingGalleryCameraMode() : levelDataCameraMode;
}

// Called for minigun and single-shot levels only. A boss level gets no judges even if its data
// asks for them, so JudgesController() stays null there.
void LevelController::AddJudgesIfNeeded(const Data::CommonLevelData& data) {
    if (!data.Judges()) return;
    judgesController = Owner().AddComponent<Mirovane::JudgesController>();
    Owner().AddComponent<JudgesCameraController>();
}

// Stores the controller twice: in its typed field and as the general mode. Both are set only after
// the component has woken, so Mode() still throws during the controller's own OnWake, but works in
// the Initialize call that follows.
template <class T>
T& LevelController::AddMode(Ref<T>& controller) {
    controller = Owner().AddComponent<T>();
    mode = controller.Get();
    return *controller;
}

// Components wake when they are added, so this is also the order in which they receive events.
void LevelController::Initialize(const Mirovane::LevelInfo& info) {
    // Stored first, since LevelInfo() dereferences it and components added below may read it while
    // waking.
    levelInfo = info;
    Data::ILevelData* levelData = info.LevelData();
    if (!levelData) throw NullReferenceError("The level has no data");
    const Data::CommonLevelData& common = levelData->CommonLevelData();
    trophyType = TrophyTypeExtension::GetTrophyTypeByEnvironment(common.GetEnvironmentType());

    // The grinder and cannon are checked before anything else is built on them.
    grindingController = Owner().AddComponent<Mirovane::GrindingController>();
    if (!grindingController->Grinder()) throw InvalidOperationError("The level has no grinder");
    LevelControllerExtension::GetAnchors(*this)->CannonRotatePitchRoot();  // throws if the level has no cannon
    shootingGalleryController = Owner().AddComponent<Mirovane::ShootingGalleryController>();

    const ShootingGalleryCameraMode startMode = ResolveStartShootingGalleryCameraMode(common.GetShootingGalleryCameraMode(), info);
    switch (info.LevelType()) {
        case LevelType::Minigun: {
            AddJudgesIfNeeded(common);
            auto* moveController = Owner().AddComponent<MinigunTargetsMoveController>();
            // Minigun levels ignore both the level's data and the sequence here. In each case the
            // start mode is set before the mode controller is added, so it can already be read
            // when that controller wakes.
            startShootingGalleryCameraMode = ShootingGalleryCameraMode::StayNearCannon;
            AddMode(minigunShotModeController).Initialize(dynamic_cast<Data::MinigunLevelAssetData*>(levelData), moveController);
            break;
        }
        case LevelType::Boss:
            // Checked before the mode is added, because the anchors depend on the level template
            // and not on the level's data.
            if (!LevelControllerExtension::GetBossAnchors(*this)) throw InvalidOperationError("The place is not made for a boss");
            startShootingGalleryCameraMode = startMode;
            AddMode(bossModeController).Initialize(dynamic_cast<Data::IBossLevelData*>(levelData));
            break;
        // Every level type without a case of its own is played with single shots; the type is
        // passed on so that the mode can tell them apart.
        default:
            AddJudgesIfNeeded(common);
            startShootingGalleryCameraMode = startMode;
            AddMode(singleShotModeController).Initialize(info.LevelType(), levelData);
    }

    // These come after the mode, so Mode() and StartShootingGalleryCameraMode() are ready when
    // they wake.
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

const Data::GrindableAssetData& LevelControllerExtension::GetGrindableData(const LevelController& level) {
    return level.GrindingController()->ActiveAsset();
}

}  // namespace Mirovane
