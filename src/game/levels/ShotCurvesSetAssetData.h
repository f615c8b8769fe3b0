#pragma once
#include "engine/resources/Asset.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// Curves that shots may fly along, by path, from the leftmost to the rightmost.
class ShotCurvesSetAssetData final : public Asset {
public:
    std::vector<std::string> CurvePathsLeftToRight() const;

private:
    std::vector<std::string> curvePathsLeftToRight;
    REFLECT(ShotCurvesSetAssetData, Asset, curvePathsLeftToRight)
};

}  // namespace Mirovane::Data
