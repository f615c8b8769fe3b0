#pragma once
#include <memory>

#include "game/base/LevelTypes.h"
#include "game/base/ScreenTypes.h"

namespace Mirovane {

class TargetsInfo;

/// How a level is played, for all who need not know which way that is. Each mode controller is one.
class ILevelMode {
public:
    virtual ~ILevelMode() = default;

    virtual std::unique_ptr<TargetsInfo> CreateTargets() = 0;
    virtual ScreenType ShootingScreen() const { return ScreenType::ShootingGallery; }
    /// What a shot can do that was aimed so.
    virtual float GetDamage(AimZone zone) const = 0;
    /// Fires again and again while the finger stays, whatever the aim.
    virtual bool IsAutomatic() const { return false; }
    /// The only shot is the end of the level. Other modes say by events when they are won or lost.
    virtual bool EndsWithShot() const { return false; }
    /// The share of the judges' points that counts, by how well was ground and aimed.
    virtual float GetProgress(float skill) const { return skill; }
    /// More may be ground after a shot, in the same level.
    virtual bool GoesBackToGrinding() const { return false; }
};

}  // namespace Mirovane
