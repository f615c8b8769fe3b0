#pragma once
#include <memory>

#include "game/base/LevelTypes.h"
#include "game/base/ScreenTypes.h"

namespace Mirovane {

class TargetsInfo;

/// How a level is played, for code that doesn't depend on the mode. Implemented by the mode controllers.
class ILevelMode {
public:
    virtual ~ILevelMode() = default;

    virtual std::unique_ptr<TargetsInfo> CreateTargets() = 0;
    virtual ScreenType ShootingScreen() const { return ScreenType::ShootingGallery; }
    /// The damage of a shot aimed at this zone.
    virtual float GetDamage(AimZone zone) const = 0;
    /// True if it keeps firing while the finger is down, regardless of the aim.
    virtual bool IsAutomatic() const { return false; }
    /// True if the level ends with its only shot. Other modes raise events when they are won or lost.
    virtual bool EndsWithShot() const { return false; }
    /// The fraction of the judges' points that counts, depending on how well the player ground and aimed.
    virtual float GetProgress(float skill) const { return skill; }
    /// True if the player can grind again in the same level after a shot.
    virtual bool ReturnsToGrinding() const { return false; }
};

}  // namespace Mirovane
