/*
 * Gives the rest of the game one place to look up where content is stored, with one namespace for
 * each kind. Fixed paths are constants, and paths that depend on an enum or an id come from
 * functions. Constants ending in "/" are folders; those ending in "_" stop inside a file name and
 * need the rest appended. The full paths are written out instead of being joined from their roots,
 * so moving a folder means editing its root and each constant below it.
 */
#pragma once
#include "engine/base/OrderedMap.h"
#include "game/base/LevelTypes.h"
#include "game/base/ScreenTypes.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Modules::Meta {
// A scoped enum declared without a list of values has int as its underlying type, so it can be
// passed by value here without its header. Paths.cpp needs the full definitions to get at the
// names.
enum class ItemGroupVfxType;
enum class ItemUnlockType;
}  // namespace Modules::Meta

namespace Mirovane {

using Modules::Meta::ItemUnlockType;

/// Which of the fun fair's items an effect fits.
enum class ItemGroupVfxShape { None = 0, S = 1, M = 2, ShootAlley = 100 };
// These names end the file names built by Vfx::FunFair, so S asks for an effect whose path ends in
// "_S".
REFLECT_ENUM(ItemGroupVfxShape, None, S, M, ShootAlley)

/// Paths of the game's content, except for those that only AssetServices.cpp uses. Functions that look up a value
/// in a table throw a key-not-found error if it isn't there.
namespace Paths {

namespace Common {
// Being inline, each constant is a single object shared by all files that include this header.
inline const std::string PrefabsRoot = "Prefabs/";
inline const std::string TexturesRoot = "Textures/";
inline const std::string TextureTickets = "Textures/Common/Common_Tickets";
inline const std::string TextureTicketsShadowed = "Textures/Common/Common_Tickets_Shadowed";
// The other paths leave this prefix out: ReadSkin, for example, hands paths that begin with
// "Prefabs/" straight to Resources::Load.
inline const std::string AssetsResourcesRoot = "Assets/Resources/";
}  // namespace Common

namespace Screens {
inline const std::string Root = "Prefabs/Gui/Screens/";
// A screen's own template lies directly in Root, while the templates that belong to it lie in a
// subfolder named after the screen.
inline const std::string ScreenPrefabsPrefix = "Prefabs/Gui/Screens/Gui_Screens_";
inline const std::string FadePanel = "Prefabs/Gui/Common/Gui_Common_FadePanel";
inline const std::string NewItemUnlockPanel = "Prefabs/Gui/Common/Gui_Common_NewItemUnlockPanel";
inline const std::string NewTrophyUnlockPanel = "Prefabs/Gui/Common/Gui_Common_NewTrophyUnlockPanel";
inline const std::string RewardTicketsPanel = "Prefabs/Gui/Common/Gui_Common_RewardTicketsPanel";
std::string Get(ScreenType screenType);
/// For templates used by a single screen.
std::string GetScreenLocalPrefix(ScreenType screenType);
// Built anew on each call: "Prefabs/Gui/Screens/Menu/Gui_Screens_Menu_LobbyUnlockedPanel".
inline std::string LobbyUnlockedPanel() { return GetScreenLocalPrefix(ScreenType::Menu) + "LobbyUnlockedPanel"; }
inline std::string LobbyUnlockWelcomePanel() { return GetScreenLocalPrefix(ScreenType::Menu) + "LobbyUnlockWelcomePanel"; }
}  // namespace Screens

namespace FunFair {
inline const std::string Root = "Prefabs/FunFair/";
inline const std::string Main = "Prefabs/FunFair/FunFair_Main";
inline const std::string FreeLookTutorialFinger = "Prefabs/FunFair/FunFair_FreeLookTutorialFinger";
// Also the base of GetVariantCellPath, which adds "_" and the unlock type's name, so renaming this
// cell renames those variants too.
inline std::string VariantCell() { return Screens::GetScreenLocalPrefix(ScreenType::FunFair) + "VariantCell"; }
inline std::string DecorCell() { return Screens::GetScreenLocalPrefix(ScreenType::FunFair) + "DecorCell"; }
std::string GetVariantCellPath(ItemUnlockType unlockType);
// Joins the two ids with "_" under the icon folder. Neither is checked, so a wrong id only shows
// when the texture is loaded.
std::string GetVariantIconPath(const std::string& itemId, const std::string& variantId);
}  // namespace FunFair

namespace Grindables {
inline const std::string Folder = "Prefabs/Grindables/";
inline const std::string CommonRoot = "Prefabs/Grindables/Grindables_";
inline const std::string KitchenRoot = "Prefabs/Grindables/Kitchen/Grindables_Kitchen_";
inline const std::string PiratesRoot = "Prefabs/Grindables/Pirates/Grindables_Pirates_";
// Has an entry for every grindable except None. Callers get a reference to the shared table, not a
// copy.
const OrderedMap<GrindableType, std::string>& Paths();
// Throws for None, so a caller with a value from outside has to check it first, as ReadSkin does.
inline std::string Get(GrindableType grindableType) { return Paths().at(grindableType); }
}  // namespace Grindables

namespace Levels {
inline const std::string Root = "Prefabs/Levels/";
// This root and the next three are relative to Root. The text before the slash is also the prefix
// that Postfixes looks for in the names of EnvironmentType, so renaming one of these folders means
// renaming the enumerators as well.
inline const std::string DefaultRoot = "Default/Levels_Default_";
inline const std::string BossRoot = "Boss/Levels_Boss_";
inline const std::string BonusRoot = "Bonus/Levels_Bonus_";
inline const std::string MinigunRoot = "Minigun/Levels_Minigun_";
// Unlike the four roots above, this is a full path, and Postfixes does not try it.
inline const std::string ShotCurvesRoot = "Prefabs/Levels/ShotCurves/";
inline const std::string CannonAngleBar = "Prefabs/Levels/Default/Levels_Default_Cannon_Bar_Angle";
/// Paths below Root, like "Bonus/Levels_Bonus_isles_02" for BonusIsles02.
const OrderedMap<EnvironmentType, std::string>& Postfixes();
/// Ends with "_" and the lighting, if there is one.
std::string Get(EnvironmentType environmentType, const std::string& lighting = {});
}  // namespace Levels

namespace Lobby {
inline const std::string Room = "Prefabs/Lobby/Room/Lobby_Room";
inline const std::string FunFair = "Prefabs/Lobby/FunFair/Lobby_FunFair";
// Leads to a texture, whereas the constants above lead to prefabs.
std::string GetUnlockPanelSprite(const std::string& itemId);
}  // namespace Lobby

namespace MetaShop {
inline const std::string Root = "Prefabs/MetaShop/MetaShop_";
inline const std::string Main = "Prefabs/MetaShop/MetaShop_Main";
inline const std::string CameraBackground = "Prefabs/MetaShop/MetaShop_CameraBackground";
}  // namespace MetaShop

namespace Objects {
inline const std::string Root = "Prefabs/Objects/Objects_";
inline const std::string Rack = "Prefabs/Objects/Objects_rack_00";
}  // namespace Objects

namespace Skins {
// ReadSkin receives this function, GetGrinderSkin and Grindables::Get as arguments and calls them
// with the skin alone. A second parameter would break that call even if it had a default value.
std::string GetCannonSkin(CannonSkinType type);
std::string GetGrinderSkin(GrinderSkinType type);
}  // namespace Skins

namespace SupportingCharacters {
inline const std::string FatCat = "Prefabs/Animal/Animal_Cat_Fat";
inline const std::string Ball = "Prefabs/Lobby/Items/Lobby_Items_BallRed";
inline const std::string Crow = "Prefabs/Animal/Animal_Crow";
inline const std::string CrowCounter = "Prefabs/Animal/Animal_Crow_counter";
inline const std::string CrowGrind = "Prefabs/Animal/Animal_Crow_grind";
}  // namespace SupportingCharacters

namespace Targets {
inline const std::string Stick = "Prefabs/Targets/Targets_Stick";
inline const std::string Folder = "Prefabs/Targets/";
inline const std::string CommonRoot = "Prefabs/Targets/Targets_";
// Maps each set except None to its folder and the start of the file name. Get adds the target's
// name.
const OrderedMap<TargetTypeSet, std::string>& SubRoots();
std::string Get(TargetType targetType);
}  // namespace Targets

namespace Toasts {
inline const std::string Root = "Prefabs/Gui/Toasts/Gui_Toasts_";
inline const std::string Game = "Prefabs/Gui/Toasts/Gui_Toasts_game";
}  // namespace Toasts

namespace Trophies {
inline const std::string Root = "Prefabs/Awards/Awards_";
/// The names of the levels, from 1 to GetMaxLevel.
const OrderedMap<int, std::string>& TrophyLevels();
// Throws for a level outside 1 to GetMaxLevel. Boss_Safe at level 3 gives
// "Prefabs/Awards/Awards_Boss_Safe_Gold".
std::string GetObjectPath(TrophyType trophyType, int level);
// Follows the same naming and the same limits under the texture folder:
// "Textures/Trophy/Trophy_Boss_Safe_Gold".
std::string GetIconPath(TrophyType trophyType, int level);
// Counts the entries of TrophyLevels, so a new level there raises the maximum without a change
// here.
int GetMaxLevel();
}  // namespace Trophies

namespace Ua {
inline const std::string Cross = "Prefabs/Ua/Ua_cross";
}

namespace Vfx {
inline const std::string FolderRoot = "Prefabs/VFX/";
// Covers effects directly in FolderRoot; those in subfolders repeat the subfolder's name after
// "VFX_".
inline const std::string CommonRoot = "Prefabs/VFX/VFX_";
inline const std::string LobbyRoot = "Prefabs/VFX/Lobby/";
inline const std::string CannonShot = "Prefabs/VFX/VFX_Cannon_shot";
inline const std::string GrinderPartsRoot = "Prefabs/VFX/Grinder/";
inline const std::string GrinderSparks = "Prefabs/VFX/Grinder/VFX_Grinder_Sparks_00";
inline const std::string GrinderSmoke = "Prefabs/VFX/Grinder/VFX_Grinder_Smoke_00";
inline const std::string ConfettiTargets = "Prefabs/VFX/VFX_Confetti_00";
inline const std::string WallDestruction = "Prefabs/VFX/VFX_Wall_destruction";
inline const std::string LobbyNewTrophySpawn = "Prefabs/VFX/Lobby/VFX_Lobby_NewTrophy_spawn";
/// The effect of a lobby item, or the common one if no id is given.
std::string GetLobbyItemSpawn(const std::string& itemId = {});

namespace Boss {
// None is no usable size: GetGrindableDecal throws for it.
enum class DecalSize { None, Small, Medium, Large };
REFLECT_ENUM(DecalSize, None, Small, Medium, Large)
inline const std::string BossFolderRoot = "Prefabs/VFX/Boss/";
// Contains no boss title, so the same effect serves every boss, unlike those made by the functions
// below.
inline const std::string FallDown = "Prefabs/VFX/Boss/VFX_Boss_fall_down";
const OrderedMap<TargetType, std::string>& Titles();
// Returns an unfinished path for the callers to complete: Boss_Phone gives
// "Prefabs/VFX/Boss/Phone/VFX_Boss_Phone_". Throws for a target without a title.
std::string GetBaseTargetPath(TargetType targetType);
inline std::string GetGrindableStuck(TargetType targetType) { return GetBaseTargetPath(targetType) + "stuck"; }
inline std::string GetDestruction(TargetType targetType) { return GetBaseTargetPath(targetType) + "destruction"; }
// Small, Medium and Large end in "Decal_S", "Decal_M" and "Decal_L".
std::string GetGrindableDecal(TargetType targetType, DecalSize decalSize);
}  // namespace Boss

namespace NewItemUnlock {
inline const std::string Root = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_";
// The kinds of unlocked item are fixed here, so their paths are constants and need no lookup that
// could throw.
inline const std::string Trophy = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_Trophy";
inline const std::string Grinder = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_Grinder";
inline const std::string Cannon = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_Cannon";
inline const std::string Grindable = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_Grindable";
inline const std::string Target = "Prefabs/VFX/NewItemUnlock/VFX_NewItemUnlock_Target";
}  // namespace NewItemUnlock

namespace FunFair {
inline const std::string Root = "Prefabs/VFX/FunFair/";
inline const std::string LocationUnlock = "Prefabs/VFX/FunFair/VFX_FunFair_LocationUnlock";
// Uses the effect type's name as the subfolder. The shape comes first here but last in
// GetWithSubFolder; their types differ, so the compiler catches a mix-up.
std::string Get(ItemGroupVfxShape shape, Modules::Meta::ItemGroupVfxType vfxType);
std::string GetWithSubFolder(const std::string& subFolder, ItemGroupVfxShape shape);
}  // namespace FunFair
}  // namespace Vfx

}  // namespace Paths
}  // namespace Mirovane
