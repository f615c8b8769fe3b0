/*
 * Builds content paths from enum names and ids, so that code asks for a screen, level, target or
 * effect by value and not by string. Simple paths are joined on each call; those that need a
 * special rule or a restricted set of keys come from tables, which are filled on first use and
 * then only read. Since the enumerator names end up in the paths, they have to match the names of
 * the content. Nothing here checks that the content exists.
 */
#include "game/base/Paths.h"

#include "framework/extensions/StringExtension.h"
#include "game/base/TargetTypeExtension.h"
#include "meta/IPark.h"
#include "meta/ParkItem.h"

namespace Mirovane::Paths {

// Menu gives "Prefabs/Gui/Screens/Gui_Screens_Menu".
std::string Screens::Get(ScreenType screenType) { return ScreenPrefabsPrefix + EnumName(screenType); }

// The name is used twice, as folder and in the file name: Menu gives
// "Prefabs/Gui/Screens/Menu/Gui_Screens_Menu_", to which the caller adds the template's name.
std::string Screens::GetScreenLocalPrefix(ScreenType screenType) {
    const std::string name = EnumName(screenType);
    return Root + name + "/Gui_Screens_" + name + "_";
}

std::string FunFair::GetVariantCellPath(ItemUnlockType unlockType) { return VariantCell() + "_" + EnumName(unlockType); }

std::string FunFair::GetVariantIconPath(const std::string& itemId, const std::string& variantId) {
    return "Textures/FunFair/Icons/FunFair_Icons_" + itemId + "_" + variantId;
}

const OrderedMap<GrindableType, std::string>& Grindables::Paths() {
    // The lambda runs once, on the first call, and the table lives until the program ends, so the
    // returned reference stays valid.
    static const OrderedMap<GrindableType, std::string> paths = [] {
        OrderedMap<GrindableType, std::string> result;
        for (const GrindableType type : EnumValues<GrindableType>()) {
            const std::string name = EnumName(type);
            // None gets no entry, so looking it up throws.
            if (type == GrindableType::None) continue;
            // "Kitchen" and "Pirates" both have seven letters, hence substr(7) in the two
            // branches. The rest of the name follows the themed root, which already contains the
            // word, and "_00" is added.
            if (name.starts_with("Kitchen")) result[type] = KitchenRoot + name.substr(7) + "_00";
            else if (name.starts_with("Pirates")) result[type] = PiratesRoot + name.substr(7) + "_00";
            else if (name.ends_with("_00") || name.ends_with("_01")) result[type] = CommonRoot + name;
            else result[type] = CommonRoot + name + "_00";
        }
        return result;
    }();
    return paths;
}

const OrderedMap<EnvironmentType, std::string>& Levels::Postfixes() {
    static const OrderedMap<EnvironmentType, std::string> postfixes = [] {
        OrderedMap<EnvironmentType, std::string> result;
        for (const EnvironmentType type : EnumValues<EnvironmentType>())
            for (const std::string& root : {DefaultRoot, BossRoot, BonusRoot, MinigunRoot}) {
                // The folder is the part of the root before the slash, such as "Bonus" from
                // "Bonus/Levels_Bonus_".
                const std::string name = EnumName(type), folder = root.substr(0, root.find('/'));
                // No folder name is the beginning of another, so at most one root matches a type.
                // None matches no root and is left out of the table.
                if (!name.starts_with(folder)) continue;
                // For BonusIsles02, cutting off "Bonus" leaves "Isles02", which becomes "isles02"
                // in snake case. The next line puts "_" before the first digit, giving "isles_02".
                // Names without digits, such as BossSafe, are left as "safe".
                std::string place = Modules::General::StringExtension::PascalToSnakeCase(std::string_view(name).substr(folder.size()));
                if (const size_t digit = place.find_first_of("0123456789"); digit != std::string::npos) place.insert(digit, "_");
                result[type] = root + place;
            }
        return result;
    }();
    return postfixes;
}

// BossSafe without lighting gives "Prefabs/Levels/Boss/Levels_Boss_safe".
std::string Levels::Get(EnvironmentType environmentType, const std::string& lighting) {
    return Root + Postfixes().at(environmentType) + (lighting.empty() ? "" : "_" + lighting);
}

std::string Lobby::GetUnlockPanelSprite(const std::string& itemId) { return "Textures/Lobby/Items/Lobby_Items_" + itemId; }

// No table is involved, so even None yields a string. ReadSkin in PlayerDataService.cpp finds out
// whether there is a template behind it.
std::string Skins::GetCannonSkin(CannonSkinType type) { return "Prefabs/Cannons/Cannons_" + EnumName(type); }
std::string Skins::GetGrinderSkin(GrinderSkinType type) { return "Prefabs/Grinders/Grinders_" + EnumName(type); }

const OrderedMap<TargetTypeSet, std::string>& Targets::SubRoots() {
    static const OrderedMap<TargetTypeSet, std::string> subRoots = [] {
        OrderedMap<TargetTypeSet, std::string> result;
        // The set's name becomes the folder, while the file name that follows starts with
        // "Targets_" for all sets.
        for (const TargetTypeSet set : EnumValues<TargetTypeSet>())
            if (set != TargetTypeSet::None) result[set] = Folder + EnumName(set) + "/Targets_";
        return result;
    }();
    return subRoots;
}

// The target's set decides the folder; a target whose set is None has no entry and throws.
std::string Targets::Get(TargetType targetType) {
    return SubRoots().at(TargetTypeExtension::GetTypeSet(targetType)) + EnumName(targetType);
}

const OrderedMap<int, std::string>& Trophies::TrophyLevels() {
    // GetMaxLevel returns the size of this table, so the keys must run from 1 without gaps.
    static const OrderedMap<int, std::string> levels{{1, "Bronze"}, {2, "Silver"}, {3, "Gold"}};
    return levels;
}
std::string Trophies::GetObjectPath(TrophyType trophyType, int level) {
    return Root + EnumName(trophyType) + "_" + TrophyLevels().at(level);
}
std::string Trophies::GetIconPath(TrophyType trophyType, int level) {
    return "Textures/Trophy/Trophy_" + EnumName(trophyType) + "_" + TrophyLevels().at(level);
}
int Trophies::GetMaxLevel() { return static_cast<int>(TrophyLevels().size()); }

std::string Vfx::GetLobbyItemSpawn(const std::string& itemId) {
    return LobbyRoot + "VFX_Lobby_Item_Spawn" + (itemId.empty() ? "" : "_" + itemId);
}

const OrderedMap<TargetType, std::string>& Vfx::Boss::Titles() {
    // Only these three targets have boss effects. Any other type throws in GetBaseTargetPath, and
    // so in the functions built on it.
    static const OrderedMap<TargetType, std::string> titles{
        {TargetType::Boss_Phone, "Phone"}, {TargetType::Boss_Diamond, "Diamond"}, {TargetType::Boss_Safe, "Safe"}};
    return titles;
}

std::string Vfx::Boss::GetBaseTargetPath(TargetType targetType) {
    const std::string& title = Titles().at(targetType);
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
        // None leaves the switch and reaches the throw, as does a number that matches no
        // enumerator. Without a default case, the compiler can warn when a new size is not
        // handled.
        case DecalSize::None:
            break;
    }
    throw ArgumentOutOfRangeError("decalSize");
}

std::string Vfx::FunFair::Get(ItemGroupVfxShape shape, Modules::Meta::ItemGroupVfxType vfxType) {
    return GetWithSubFolder(EnumName(vfxType), shape);
}
// The folder's name is repeated in the file name, so both have to be renamed together.
std::string Vfx::FunFair::GetWithSubFolder(const std::string& subFolder, ItemGroupVfxShape shape) {
    return Root + subFolder + "/VFX_FunFair_" + subFolder + "_" + EnumName(shape);
}

}  // namespace Mirovane::Paths
