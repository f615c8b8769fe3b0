#pragma once
#include "engine/resources/Asset.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// Paths of the curves that shots can follow, from left to right.
class ShotCurvesSetAssetData final : public Asset {
public:
    std::vector<std::string> CurvePathsLeftToRight() const;

private:
    std::vector<std::string> curvePathsLeftToRight;
    REFLECT(ShotCurvesSetAssetData, Asset, curvePathsLeftToRight)
};

}  // namespace Mirovane::Data
