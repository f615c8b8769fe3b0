#pragma once
#include "engine/resources/Asset.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// Paths of the curves that shots can follow, from left to right: one for each zone of the angle bar.
class ShotCurvesSetAssetData final : public Asset {
public:
    std::vector<std::string> CurvePathsLeftToRight() const;

protected:
    void OnLoaded() override;

private:
    std::vector<std::string> curvePathsLeftToRight;
    REFLECT(ShotCurvesSetAssetData, Asset, curvePathsLeftToRight)
};

}  // namespace Mirovane::Data
