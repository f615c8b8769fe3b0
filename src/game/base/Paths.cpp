#include "game/base/Paths.h"

#include <map>

#include "framework/extensions/StringExtension.h"
#include "game/base/TargetTypeExtension.h"
#include "meta/IPark.h"

namespace Mirovane::Paths {

namespace {

template <class K>
const std::string& Find(const std::map<K, std::string>& table, K key) {
    const auto found = table.find(key);
    if (found == table.end()) throw KeyNotFoundError("There is no path for " + EnumName(key));
    return found->second;
}

const std::string& TrophyLevelName(int level) {
    static const std::string names[]{"Bronze", "Silver", "Gold"};
    if (level < 1 || level > Trophies::GetMaxLevel()) throw KeyNotFoundError("There are no trophies of level " + std::to_string(level));
    return names[level - 1];
}

}  // namespace

std::string Screens::Get(ScreenType screenType) { return ScreenPrefabsPrefix + EnumName(screenType); }

std::string Screens::GetScreenLocalPrefix(ScreenType screenType) {
    const std::string name = EnumName(screenType);
    return Root + name + "/Gui_Screens_" + name + "_";
}

std::string FunFair::GetVariantCellPath(ItemUnlockType unlockType) { return VariantCell() + "_" + EnumName(unlockType); }

std::string FunFair::GetVariantIconPath(const std::string& itemId, const std::string& variantId) {
    return "Textures/FunFair/Icons/FunFair_Icons_" + itemId + "_" + variantId;
}

const std::string& Grindables::Get(GrindableType grindableType) {
    static const std::map<GrindableType, std::string> paths = [] {
        std::map<GrindableType, std::string> result;
        for (const GrindableType type : EnumValues<GrindableType>()) {
            const std::string name = EnumName(type);
            if (type == GrindableType::None) continue;
            if (name.starts_with("Kitchen")) result[type] = KitchenRoot + name.substr(7) + "_00";
            else if (name.starts_with("Pirates")) result[type] = PiratesRoot + name.substr(7) + "_00";
            else if (name.ends_with("_00") || name.ends_with("_01")) result[type] = CommonRoot + name;
            else result[type] = CommonRoot + name + "_00";
        }
        return result;
    }();
    return Find(paths, grindableType);
}

std::string Levels::Get(EnvironmentType environmentType, const std::string& lighting) {
    const std::string name = EnumName(environmentType);
    for (const std::string& root : {DefaultRoot, BossRoot, BonusRoot, MinigunRoot}) {
        const std::string folder = root.substr(0, root.find('/'));
        if (!name.starts_with(folder)) continue;
        std::string place = Modules::General::StringExtension::PascalToSnakeCase(std::string_view(name).substr(folder.size()));
        if (const size_t digit = place.find_first_of("0123456789"); digit != std::string::npos) place.insert(digit, "_");
        return Root + root + place + (lighting.empty() ? "" : "_" + lighting);
    }
    throw KeyNotFoundError("There is no path for " + name);
}

std::string Lobby::GetUnlockPanelSprite(const std::string& itemId) { return "Textures/Lobby/Items/Lobby_Items_" + itemId; }

std::string Skins::GetCannonSkin(CannonSkinType type) { return "Prefabs/Cannons/Cannons_" + EnumName(type); }
std::string Skins::GetGrinderSkin(GrinderSkinType type) { return "Prefabs/Grinders/Grinders_" + EnumName(type); }

std::string Targets::Get(TargetType targetType) {
    const TargetTypeSet set = TargetTypeExtension::GetTypeSet(targetType);
    if (set == TargetTypeSet::None) throw KeyNotFoundError("There is no set of targets for " + EnumName(targetType));
    return Folder + EnumName(set) + "/Targets_" + EnumName(targetType);
}

std::string Trophies::GetObjectPath(TrophyType trophyType, int level) { return Root + EnumName(trophyType) + "_" + TrophyLevelName(level); }
std::string Trophies::GetIconPath(TrophyType trophyType, int level) {
    return "Textures/Trophy/Trophy_" + EnumName(trophyType) + "_" + TrophyLevelName(level);
}
int Trophies::GetMaxLevel() { return 3; }

std::string Vfx::GetLobbyItemSpawn(const std::string& itemId) {
    return LobbyRoot + "VFX_Lobby_Item_Spawn" + (itemId.empty() ? "" : "_" + itemId);
}

std::string Vfx::Boss::GetBaseTargetPath(TargetType targetType) {
    static const std::map<TargetType, std::string> titles{
        {TargetType::Boss_Phone, "Phone"}, {TargetType::Boss_Diamond, "Diamond"}, {TargetType::Boss_Safe, "Safe"}};
    const std::string& title = Find(titles, targetType);
    return BossFolderRoot + title + "/VFX_Boss_" + title + "_";
}

std::string Vfx::Boss::GetGrindableDecal(TargetType targetType, DecalSize decalSize) {
    switch (decalSize) {
        case DecalSize::Small:
            return GetBaseTargetPath(targetType) + "Decal_S";
        case DecalSize::Medium:
            return GetBaseTargetPath(targetType) + "Decal_M";
        case DecalSize::Large:
            return GetBaseTargetPath(targetType) + "Decal_L";
        case DecalSize::None:
            break;
    }
    throw ArgumentOutOfRangeError("decalSize");
}

std::string Vfx::FunFair::Get(const std::string& shapeName, Modules::Meta::ItemGroupVfxType vfxType) {
    return GetWithSubFolder(EnumName(vfxType), shapeName);
}
std::string Vfx::FunFair::GetWithSubFolder(const std::string& subFolder, const std::string& shapeName) {
    return Root + subFolder + "/VFX_FunFair_" + subFolder + "_" + shapeName;
}

}  // namespace Mirovane::Paths
