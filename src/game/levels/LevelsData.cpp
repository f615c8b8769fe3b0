/*
 * Finds the data asset for a level type and index. Paths are stored per type, and Get wraps the
 * index, loads the asset and checks its class against the type table before handing it out. Both
 * tables are built on first use and shared from then on.
 */
#include "game/levels/LevelsData.h"

#include "engine/resources/Resources.h"
#include "game/levels/BonusLevelAssetData.h"
#include "game/levels/BossLevelAssetData.h"
#include "game/levels/DefaultLevelAssetData.h"
#include "game/levels/MinigunLevelAssetData.h"
#include "game/levels/MortarLevelAssetData.h"
#include "game/levels/ShotCurvesLevelAssetData.h"

namespace Mirovane::Data {

const OrderedMap<LevelType, std::string>& LevelsData::Folders() {
    using enum LevelType;
    static const OrderedMap<LevelType, std::string> folders{{Default, "Default"}, {Bonus, "Bonus"},     {Boss, "Boss"},
                                                            {Mortar, "Mortar"},   {Minigun, "Minigun"}, {ShotCurves, "ShotCurves"}};
    return folders;
}

const OrderedMap<LevelType, const TypeInfo*>& LevelsData::LevelAssetDataTypes() {
    static const OrderedMap<LevelType, const TypeInfo*> types{
        {LevelType::Default, &TypeOf<DefaultLevelAssetData>()}, {LevelType::Bonus, &TypeOf<BonusLevelAssetData>()},
        {LevelType::Boss, &TypeOf<BossLevelAssetData>()},       {LevelType::Mortar, &TypeOf<MortarLevelAssetData>()},
        {LevelType::Minigun, &TypeOf<MinigunLevelAssetData>()}, {LevelType::ShotCurves, &TypeOf<ShotCurvesLevelAssetData>()}};
    return types;
}

ILevelData* LevelsData::Get(LevelType levelType, int levelIndex) const {
    const std::vector<std::string>& paths = levelsAssetDataPaths.at(levelType);
    // Must come before the modulo below, which would divide by zero.
    if (paths.empty()) throw DivideByZeroError("There are no levels of type " + EnumName(levelType));
    const int count = static_cast<int>(paths.size());
    // The remainder of a negative number is negative in C++, so the count is added and the
    // remainder taken again: with 5 paths, index 7 gives 2 and -1 gives 4.
    const std::string& path = paths.at(static_cast<size_t>((levelIndex % count + count) % count));
    auto* asset = Resources::Load<Asset>(path);
    if (!asset) return nullptr;
    // Compares the exact class, so even a class derived from the expected one is rejected.
    if (&TypeOfObject(*asset) != LevelAssetDataTypes().at(levelType))
        throw InvalidCastError(path + " is not a level of type " + EnumName(levelType));
    return dynamic_cast<ILevelData*>(asset);
}

}  // namespace Mirovane::Data
