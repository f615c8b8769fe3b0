#pragma once
#include "game/levels/LevelAnchors.h"
#include "game/levels/LevelInfo.h"

namespace Mirovane::Data {
class GrindableAssetData;
}

namespace Mirovane {

class BossModeController;
class GrindingController;
class JudgesController;
class MinigunShotModeController;
class ShootingGalleryController;
class SingleShotModeController;

/// The level that is being played, and the way to its parts. Which mode controller it has tells what
/// kind of level it is: exactly one of the three is there.
class LevelController final : public Component {
public:
    /// Called once by the level service, when this is already the active level.
    void Initialize(const Mirovane::LevelInfo& info);

    Mirovane::GrindingController* GrindingController() const { return grindingController; }
    Mirovane::ShootingGalleryController* ShootingGalleryController() const { return shootingGalleryController; }
    Mirovane::JudgesController* JudgesController() const { return judgesController; }
    Mirovane::SingleShotModeController* SingleShotModeController() const { return singleShotModeController; }
    Mirovane::BossModeController* BossModeController() const { return bossModeController; }
    Mirovane::MinigunShotModeController* MinigunShotModeController() const { return minigunShotModeController; }
    ShootingGalleryCameraMode StartShootingGalleryCameraMode() const { return startShootingGalleryCameraMode; }
    const Mirovane::LevelInfo& LevelInfo() const { return *levelInfo; }
    Mirovane::TrophyType TrophyType() const { return trophyType; }

    /// The sequence's choice, else the level data's.
    static ShootingGalleryCameraMode ResolveStartShootingGalleryCameraMode(ShootingGalleryCameraMode levelDataCameraMode,
                                                                           const Mirovane::LevelInfo& levelInfo);

private:
    void AddJudgesIfAsked(const Data::CommonLevelData& data);

    std::optional<Mirovane::LevelInfo> levelInfo;
    Mirovane::TrophyType trophyType = Mirovane::TrophyType::None;
    ShootingGalleryCameraMode startShootingGalleryCameraMode = ShootingGalleryCameraMode::None;
    Ref<Mirovane::GrindingController> grindingController;
    Ref<Mirovane::ShootingGalleryController> shootingGalleryController;
    Ref<Mirovane::JudgesController> judgesController;
    Ref<Mirovane::SingleShotModeController> singleShotModeController;
    Ref<Mirovane::BossModeController> bossModeController;
    Ref<Mirovane::MinigunShotModeController> minigunShotModeController;

    REFLECT(LevelController, Component)
};

namespace LevelControllerExtension {
LevelAnchors* GetAnchors(const LevelController& level);
BossAnchors* GetBossAnchors(const LevelController& level);
/// Settings of what is being ground.
Data::GrindableAssetData* GetGrindableData(const LevelController& level);
}  // namespace LevelControllerExtension

}  // namespace Mirovane
