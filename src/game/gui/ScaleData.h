#pragma once
#include "engine/base/Ease.h"
#include "engine/resources/Asset.h"
#include "game/base/Game.h"

namespace Mirovane {

/// One step of a button's animation.
class ScaleData final : public Asset {
public:
    Ease ease;
    float duration = 0.1f;
    Vector3 scale{1, 1, 1};
    REFLECT(ScaleData, Asset, ease, duration, scale)
};

}  // namespace Mirovane
