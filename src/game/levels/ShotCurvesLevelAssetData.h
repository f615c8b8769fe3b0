/*
 * Describes a level of the ShotCurves type, taking its curve paths from a separate set asset and
 * adding the index of the correct one.
 */
#pragma once
#include "game/base/LevelTypes.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAssetData.h"
#include "game/levels/ShotCurvesSetAssetData.h"

namespace Mirovane::Data {

class ShotCurvesLevelAssetData final : public LevelAssetData, public IShotCurvesProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::ShotCurves; }
    std::vector<std::string> ShotCurvePaths() const override { return shotCurvesSet->CurvePathsLeftToRight(); }
    int ShotCurveCorrectIndex() const override { return shotCurveCorrectIndex; }

protected:
    void OnLoaded() override {
        LevelAssetData::OnLoaded();
        // A missing set counts as 0 curves, so even the default index 0 is then rejected. With 3
        // curves, 0 to 2 pass and 3 throws. ShotCurvePaths() relies on this check, as it uses the
        // set without testing it.
        const size_t count = shotCurvesSet ? ShotCurvePaths().size() : 0;
        if (shotCurveCorrectIndex < 0 || static_cast<size_t>(shotCurveCorrectIndex) >= count)
            throw ArgumentError(fmt::format("shotCurveCorrectIndex is {}, but there are {} curves", shotCurveCorrectIndex, count));
    }

private:
    Ref<ShotCurvesSetAssetData> shotCurvesSet;
    int shotCurveCorrectIndex = 0;
    REFLECT(ShotCurvesLevelAssetData, LevelAssetData, shotCurvesSet, shotCurveCorrectIndex)
};

}  // namespace Mirovane::Data
