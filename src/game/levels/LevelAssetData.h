#pragma once
#include "game/levels/ILevelData.h"

namespace Mirovane::Data {

/// Base class of the level assets; there is one class per type of level.
class LevelAssetData : public Asset, public ILevelData {
public:
    const Data::CommonLevelData& CommonLevelData() const override { return commonLevelData; }

protected:
    /// Rejects levels that can't be played to the end. The game then skips them.
    void OnLoaded() override;
    /// Throws an argument error if a zone has no value.
    static void RequireAllZones(std::string_view field, const OrderedMap<AimZone, float>& values);

private:
    Data::CommonLevelData commonLevelData;
    REFLECT(LevelAssetData, Asset, commonLevelData)
};

}  // namespace Mirovane::Data
