/*
 * Describes an ordinary level as an asset; beyond the common data it holds only a target sequence,
 * which callers read by reference through ITargetsSequenceDataProvider.
 */
#pragma once
#include "game/base/LevelTypes.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAssetData.h"

namespace Mirovane::Data {

class DefaultLevelAssetData final : public LevelAssetData, public ITargetsSequenceDataProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Default; }
    const Data::TargetsSequenceLevelData& TargetsSequenceLevelData() const override { return targetsSequenceLevelData; }

private:
    Data::TargetsSequenceLevelData targetsSequenceLevelData;
    REFLECT(DefaultLevelAssetData, LevelAssetData, targetsSequenceLevelData)
};

}  // namespace Mirovane::Data
