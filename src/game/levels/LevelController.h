/*
 * Holds the state of the level being played and hands out its controllers. Initialize fills the
 * fields step by step, so the accessors are only complete once it has returned. One mode
 * controller is active per level: it is reachable through Mode() for general code and through its
 * typed accessor for code that belongs to it. The helpers in LevelControllerExtension look up the
 * components with the level's anchors on the same object.
 */
#pragma once
#include "game/levels/BossAnchors.h"
#include "game/levels/LevelAnchors.h"
#include "game/levels/LevelInfo.h"

namespace Mirovane::Data {
class GrindableAssetData;
}

namespace Mirovane {

class BossModeController;
class GrindingController;
class ILevelMode;
class JudgesController;
class MinigunShotModeController;
class ShootingGalleryController;
class SingleShotModeController;

/// The current level, with access to its parts. Use Mode() unless your code belongs to a mode controller.
class LevelController final : public Component {
public:
    /// Called once by the level service, when this is already the active level.
    void Initialize(const Mirovane::LevelInfo& info);

    // Null until Initialize has added the controller. The same goes for the shooting gallery
    // below.
    Mirovane::GrindingController* GrindingController() const { return grindingController; }
    Mirovane::ShootingGalleryController* ShootingGalleryController() const { return shootingGalleryController; }
    // Stays null in levels without judges, so callers must check it.
    Mirovane::JudgesController* JudgesController() const { return judgesController; }
    // Throws instead of returning null, so callers need no check but must not call it before the
    // mode has been added.
    ILevelMode& Mode() const { return mode ? *mode : throw InvalidOperationError(); }
    // Of this and the next two, only the one that matches the level type is set; the others stay
    // null.
    Mirovane::SingleShotModeController* SingleShotModeController() const { return singleShotModeController; }
    Mirovane::BossModeController* BossModeController() const { return bossModeController; }
    Mirovane::MinigunShotModeController* MinigunShotModeController() const { return minigunShotModeController; }
    ShootingGalleryCameraMode StartShootingGalleryCameraMode() const { return startShootingGalleryCameraMode; }
    // Only valid after Initialize has started, because the optional is empty before.
    const Mirovane::LevelInfo& LevelInfo() const { return *levelInfo; }
    Mirovane::TrophyType TrophyType() const { return trophyType; }

    /// The level sequence takes precedence over the level's data.
    static ShootingGalleryCameraMode ResolveStartShootingGalleryCameraMode(ShootingGalleryCameraMode levelDataCameraMode,
                                                                           const Mirovane::LevelInfo& levelInfo);

private:
    void AddJudgesIfNeeded(const Data::CommonLevelData& data);
    template <class T>
    T& AddMode(Ref<T>& controller);

    std::optional<Mirovane::LevelInfo> levelInfo;
    Mirovane::TrophyType trophyType = Mirovane::TrophyType::None;
    ShootingGalleryCameraMode startShootingGalleryCameraMode = ShootingGalleryCameraMode::None;
    Ref<Mirovane::GrindingController> grindingController;
    Ref<Mirovane::ShootingGalleryController> shootingGalleryController;
    Ref<Mirovane::JudgesController> judgesController;
    // Points to the same component as one of the three typed references below, so it must be set
    // together with that reference, as AddMode does.
    ILevelMode* mode = nullptr;
    Ref<Mirovane::SingleShotModeController> singleShotModeController;
    Ref<Mirovane::BossModeController> bossModeController;
    Ref<Mirovane::MinigunShotModeController> minigunShotModeController;

    REFLECT(LevelController, Component)
};

namespace LevelControllerExtension {
LevelAnchors* GetAnchors(const LevelController& level);
// Null if the template has no boss anchors; Initialize uses that to reject the place for a boss
// level.
BossAnchors* GetBossAnchors(const LevelController& level);
/// Settings of the object being ground. Currently unused.
const Data::GrindableAssetData& GetGrindableData(const LevelController& level);
}  // namespace LevelControllerExtension

}  // namespace Mirovane
