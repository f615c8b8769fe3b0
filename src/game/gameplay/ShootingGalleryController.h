#pragma once
#include "game/core/Game.h"
#include "game/gameplay/TargetDef.h"

namespace Mirovane {

/// The cannon's part of a level: loads it, aims, fires and follows the shot.
class ShootingGalleryController final : public Component {
public:
    Mirovane::TargetsInfo* TargetsInfo() const { return targetsInfo.get(); }

private:
    std::unique_ptr<Mirovane::TargetsInfo> targetsInfo;
    REFLECT(ShootingGalleryController, Component)
};

}  // namespace Mirovane
