#pragma once
#include "game/levels/ILevelData.h"

namespace Mirovane::Data {

/// Base class of the level assets; there is one class per type of level.
class LevelAssetData : public Asset, public ILevelData {
public:
    const Data::CommonLevelData& CommonLevelData() const override { return commonLevelData; }

private:
    Data::CommonLevelData commonLevelData;
    REFLECT(LevelAssetData, Asset, commonLevelData)
};

}  // namespace Mirovane::Data
