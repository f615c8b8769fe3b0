#pragma once
#include "game/levels/ILevelData.h"

namespace Mirovane::Data {

/// The base of the assets, one class for each type of level.
class LevelAssetData : public Asset, public ILevelData {
public:
    const Data::CommonLevelData& CommonLevelData() const override { return commonLevelData; }

private:
    Data::CommonLevelData commonLevelData;
    REFLECT(LevelAssetData, Asset, commonLevelData)
};

}  // namespace Mirovane::Data
