/*
 * Turns the game's types and item names into resource paths, and loads or instantiates what lies
 * there. A method finds its path in a local table, from an enum name or through Paths, then hands
 * it to the common base, which looks in the optional pool before loading a template. Loading can
 * yield null, which the caller has to handle, whereas instantiating throws if the template is
 * missing. Some methods also add controllers to the new object, so those needn't be part of the
 * template.
 */
#include "game/base/AssetServices.h"

#include "engine/resources/Resources.h"
#include "game/base/Paths.h"
#include "game/boss/GrindablesRack.h"
#include "game/fair/FunFairController.h"
#include "game/fair/FunFairVariantCell.h"
#include "game/grinding/Grinder.h"
#include "game/levels/LevelController.h"
#include "game/lobby/LobbyFunFairController.h"
#include "game/lobby/LobbyRoomController.h"
#include "game/powermeter/PowerMeterRoomController.h"
#include "game/shooting/Cannon.h"
#include "game/shooting/CannonAngle.h"
#include "game/shooting/Spline.h"
#include "game/shop/MetaShopView.h"
#include "game/sound/SoundCues.h"
#include "meta/ItemGroupVfx.h"
#include "meta/ProgressMapItem.h"

namespace Hc::Services::Assets {

using namespace Mirovane;

// The flag tells a missing entry from one that holds null, which the pointer alone couldn't do.
std::pair<bool, SceneObject*> PrefabPool::TryGet(const std::string& path) const {
    const auto found = pool.find(path);
    return found == pool.end() ? std::pair<bool, SceneObject*>(false, nullptr) : std::pair<bool, SceneObject*>(true, found->second);
}

void PrefabPool::UnloadAll() {
    // The paths are needed for unloading, so the pool can be cleared only after this loop. Left
    // uncleared, it would go on handing out templates that were unloaded. Pointers obtained
    // earlier from LoadPrefab mustn't be used any more either.
    for (auto& [path, prefab] : pool) Resources::Unload(path);
    pool.clear();
}

SceneObject* AssetServiceBase::LoadPrefab(const std::string& path) const {
    // The pool is optional; without one, a call goes straight to the resources.
    if (pool)
        if (const auto [found, prefab] = pool->TryGet(path); found) return prefab;
    auto* prefab = Resources::Load<SceneObject>(path);
    // A failed load isn't stored, so the next call for the same path tries again and the pool
    // receives no null from here.
    if (pool && prefab) pool->TryAdd(path, prefab);
    return prefab;
}

// The pool holds scene objects, so sprites bypass it.
Sprite* AssetServiceBase::LoadSprite(const std::string& path) { return Resources::Load<Sprite>(path); }

SceneObject* AssetServiceBase::InstantiatePrefab(const std::string& path, Transform* parent) const {
    SceneObject* prefab = LoadPrefab(path);
    // Methods that go through here therefore get an existing template, and the message names the
    // path that failed.
    if (!prefab) throw KeyNotFoundError("There is no template '" + path + "'");
    return Instantiate(prefab, parent);
}

SceneObject* JudgeAssetService::LoadJudge(JudgeType type) const {
    // Built once, on the first call. The file names can't be derived from the enum because cooks
    // and pirates carry the name of their theme: Cook_01 leads to
    // "Characters/Characters_Kitchen_cook_01". A new judge needs a row here.
    static const OrderedMap<JudgeType, std::string> names{{JudgeType::Bee, "bee"},
                                                          {JudgeType::Elf, "elf"},
                                                          {JudgeType::Engineer, "engineer"},
                                                          {JudgeType::Girlcap, "girlcap"},
                                                          {JudgeType::Scout, "scout"},
                                                          {JudgeType::Jester, "jester"},
                                                          {JudgeType::King, "king"},
                                                          {JudgeType::Magician, "magician"},
                                                          {JudgeType::Rabbit, "rabbit"},
                                                          {JudgeType::Santa, "santa"},
                                                          {JudgeType::Viking, "viking"},
                                                          {JudgeType::Witch, "witch"},
                                                          {JudgeType::Cook_00, "Kitchen_cook_00"},
                                                          {JudgeType::Cook_01, "Kitchen_cook_01"},
                                                          {JudgeType::Cook_02, "Kitchen_cook_02"},
                                                          {JudgeType::Pirate_00, "Pirates_pirate_00"},
                                                          {JudgeType::Pirate_01, "Pirates_pirate_01"},
                                                          {JudgeType::Pirate_02, "Pirates_pirate_02"},
                                                          {JudgeType::Pirate_03, "Pirates_pirate_03"}};
    return LoadPrefab(PrefabsRoot + "Characters/Characters_" + names.at(type));
}

SceneObject* JudgeAssetService::LoadJudgeItem(JudgeItemType type) const {
    // As with the judges, themed items have a prefix and a number, so KitchenPan leads to
    // "Judges/Items/Judges_Items_Kitchen_pan_00".
    static const OrderedMap<JudgeItemType, std::string> names{{JudgeItemType::ScoreTable, "score_table"},
                                                              {JudgeItemType::Chicken, "chicken"},
                                                              {JudgeItemType::Fish, "fish"},
                                                              {JudgeItemType::ToiletPaper, "toilet_paper"},
                                                              {JudgeItemType::KitchenPan, "Kitchen_pan_00"},
                                                              {JudgeItemType::KitchenSticks, "Kitchen_sticks_00"},
                                                              {JudgeItemType::PiratesBottle, "Pirates_bottle_00"},
                                                              {JudgeItemType::PiratesHook, "Pirates_hook_00"},
                                                              {JudgeItemType::PiratesParrot, "Pirates_parrot_00"},
                                                              {JudgeItemType::PiratesSword, "Pirates_sword_00"}};
    return LoadPrefab(PrefabsRoot + "Judges/Items/Judges_Items_" + names.at(type));
}

// On the map, minigun levels look like bonus levels.
static const std::string& MapName(LevelType type) {
    // Static also because a reference to one of its strings is returned, which has to outlive the
    // call.
    static const OrderedMap<LevelType, std::string> names{
        {LevelType::Default, "Default"}, {LevelType::Bonus, "Bonuses"}, {LevelType::Boss, "Bosses"}, {LevelType::Minigun, "Bonuses"}};
    return names.at(type);
}

Modules::Meta::ProgressMapItem* ProgressMapAssetService::LoadItem(LevelType type, ProgressMapItemState state) const {
    static const OrderedMap<ProgressMapItemState, std::string> names{{ProgressMapItemState::Incomplete, "incomplete"},
                                                                     {ProgressMapItemState::Current, "current"},
                                                                     {ProgressMapItemState::Complete, "complete"}};
    // Combines two tables: a current minigun level gives "ProgressMap_Items_Bonuses_current", the
    // same template as a current bonus level.
    SceneObject* prefab = LoadPrefab(PrefabsRoot + "ProgressMap/Items/ProgressMap_Items_" + MapName(type) + "_" + names.at(state));
    // A missing template gives null here and doesn't throw, because it's loaded and not
    // instantiated.
    return prefab ? prefab->GetComponent<Modules::Meta::ProgressMapItem>() : nullptr;
}

Sprite* ProgressMapAssetService::LoadBossIcon(TargetType boss) const {
    // Covers three bosses; a further one needs a row here and a matching picture. Boss_Safe gives
    // "ProgressMap_Icons_Bosses_safe".
    static const OrderedMap<TargetType, std::string> names{
        {TargetType::Boss_Phone, "phone"}, {TargetType::Boss_Diamond, "diamond"}, {TargetType::Boss_Safe, "safe"}};
    return LoadSprite(TexturesRoot + "ProgressMap/Icons/ProgressMap_Icons_" + MapName(LevelType::Boss) + "_" + names.at(boss));
}

Sprite* ProgressMapAssetService::LoadBonusIcon(EnvironmentType environment) const {
    // Several environments share a picture: the three isles have one, and MinigunKitchen uses that
    // of BonusKitchen. This fits MapName, which puts minigun levels under the bonus ones.
    static const OrderedMap<EnvironmentType, std::string> names{
        {EnvironmentType::DefaultBlue, "pirate"}, {EnvironmentType::BonusPirates, "pirate"}, {EnvironmentType::BonusKitchen, "food"},
        {EnvironmentType::BonusIsles, "isles"},   {EnvironmentType::BonusIsles02, "isles"},  {EnvironmentType::BonusIsles03, "isles"},
        {EnvironmentType::MinigunKitchen, "food"}};
    return LoadSprite(TexturesRoot + "ProgressMap/Icons/ProgressMap_Icons_" + MapName(LevelType::Bonus) + "_" + names.at(environment));
}

// Returns the template itself, so the caller has to instantiate it. Settings is the one popup with
// a row, and another type needs its own before it can be loaded.
SceneObject* PopupAssetService::Load(PopupType type) const {
    static const OrderedMap<PopupType, std::string> names{{PopupType::Settings, "Settings"}};
    return LoadPrefab(PrefabsRoot + "Gui/Popups/Gui_Popups_" + names.at(type));
}

// Uses the enum's own name, unlike the map icons: Boss_Phone gives "BossIntro_Boss_Phone" here but
// "phone" there. Renaming the enum value means renaming the picture.
std::string BossAssetService::IntroIconPath(TargetType boss) { return TexturesRoot + "BossIntro/BossIntro_" + EnumName(boss); }
Sprite* BossAssetService::LoadIntroIcon(TargetType boss) const { return LoadSprite(IntroIconPath(boss)); }
GrindablesRack* BossAssetService::InstantiateRack(Transform* parent) const {
    return InstantiatePrefab<GrindablesRack>(Paths::Objects::Rack, parent);
}

Sprite* AnnouncerAssetService::LoadEmotionIcon(AnnouncerEmotionType type) const {
    // Checked first, as None would otherwise be turned into the path of a picture like any other
    // emotion.
    if (type == AnnouncerEmotionType::None) throw KeyNotFoundError("There is no icon for the emotion None");
    std::string name = EnumName(type);
    // The pictures' names start with a small letter. Only the first letter is changed, so a name
    // like VeryGood would become veryGood.
    name[0] = static_cast<char>(std::tolower(name[0]));
    return LoadSprite(TexturesRoot + "Announcer/Announcer_" + name);
}

Lobby::LobbyRoomController* LobbyAssetService::InstantiateRoom(Transform* parent) const {
    return InstantiatePrefab<Lobby::LobbyRoomController>(Paths::Lobby::Room, parent);
}
Sprite* LobbyAssetService::LoadUnlockPanelSprite(const std::string& itemId) const {
    return LoadSprite(Paths::Lobby::GetUnlockPanelSprite(itemId));
}
SceneObject* LobbyAssetService::CreateSpawnVfx(Transform* parent, const std::string& itemId) const {
    // An effect of the item's own is optional, so it's loaded with LoadPrefab, which can return
    // null. InstantiatePrefab would throw instead of leaving room for the general effect.
    SceneObject* prefab = LoadPrefab(Paths::Vfx::GetLobbyItemSpawn(itemId));
    // The general effect is required: if it's missing too, this throws.
    return prefab ? Instantiate(prefab, parent) : InstantiatePrefab(Paths::Vfx::GetLobbyItemSpawn(), parent);
}
Lobby::LobbyFunFairController* LobbyAssetService::InstantiateFunFair(Transform* parent) const {
    return InstantiatePrefab<Lobby::LobbyFunFairController>(Paths::Lobby::FunFair, parent);
}

// Icons are named after their templates. Only these three have no number.
static std::string GrindableIconName(GrindableType type) {
    using T = GrindableType;
    // For these the name comes from the enum, as in "Grindables_Broom". A new type without a
    // number in its icon's name has to be added to this condition.
    if (type == T::Broom || type == T::Lipstick || type == T::Extinguisher) return "Grindables_" + EnumName(type);
    const std::string& path = Paths::Grindables::Get(type);
    // Keeps what follows the last slash, so "A/B/Name_01" gives "Name_01". Without a slash rfind
    // returns npos, and adding 1 wraps it to 0, which keeps the whole path.
    return path.substr(path.rfind('/') + 1);
}

std::string ShopAssetService::IconPath(const InventoryItem& item) {
    const std::string root = TexturesRoot + "Shop/Shop_Icons_";
    switch (item.ItemType()) {
        case InventoryItemType::Cannon:
            return root + "Cannons_" + item.ValueName();
        case InventoryItemType::Grindable:
            // Adds no category, unlike the other cases, because the icon's name already begins
            // with it, as in "Shop_Icons_Grindables_Broom".
            return root + GrindableIconName(item.AsGrindable());
        case InventoryItemType::Grinder:
            return root + "Grinders_" + item.ValueName();
        case InventoryItemType::Target:
            return root + "Targets_" + item.ValueName();
        default:
            // Other kinds of items have no icon in the shop, so asking for one is an error of the
            // caller.
            throw InvalidOperationError();
    }
}
Sprite* ShopAssetService::LoadIcon(const InventoryItem& item) const { return LoadSprite(IconPath(item)); }
// This and the next three go through LoadIcon, so IconPath remains the one place that decides how
// icons are named.
Sprite* ShopAssetService::LoadCannonIcon(CannonSkinType type) const { return LoadIcon(type); }
Sprite* ShopAssetService::LoadGrindableIcon(GrindableType type) const { return LoadIcon(type); }
Sprite* ShopAssetService::LoadGrinderIcon(GrinderSkinType type) const { return LoadIcon(type); }
Sprite* ShopAssetService::LoadTargetIcon(TargetType type) const { return LoadIcon(type); }

Grinder* GrinderAssetService::InstantiateGrinder(GrinderSkinType type, Transform* parent) const {
    // The typed form returns the component asked for and not the scene object, so the template is
    // expected to contain it.
    return InstantiatePrefab<Grinder>(Paths::Skins::GetGrinderSkin(type), parent);
}
Cannon* CannonAssetService::InstantiateCannon(CannonSkinType type, Transform* parent) const {
    return InstantiatePrefab<Cannon>(Paths::Skins::GetCannonSkin(type), parent);
}
SceneObject* GrindableAssetService::InstantiateGrindable(GrindableType type, Transform* parent) const {
    return InstantiatePrefab(Paths::Grindables::Get(type), parent);
}
SceneObject* TargetAssetService::InstantiateTarget(TargetType type, Transform* parent) const {
    return InstantiatePrefab(Paths::Targets::Get(type), parent);
}

LevelController* LevelAssetService::InstantiateLevel(EnvironmentType environment, Transform* parent, const std::string& lighting) const {
    // The controller is added here, so a level's template needn't have one. InstantiatePrefab
    // throws for a missing level, so the call on its result never meets null. The lighting takes
    // part in choosing the template and isn't applied afterwards.
    return InstantiatePrefab(Paths::Levels::Get(environment, lighting), parent)->AddComponent<LevelController>();
}
// The caller supplies the path here, as a shot curve isn't tied to an enum value.
Spline* LevelAssetService::InstantiateShotCurve(const std::string& path, Transform* parent) const {
    return InstantiatePrefab<Spline>(path, parent);
}
CannonAngle* LevelAssetService::InstantiateCannonAngleBar(Transform* parent) const {
    return InstantiatePrefab<CannonAngle>(Paths::Levels::CannonAngleBar, parent);
}

FunFair::FunFairController* FunFairAssetService::InstantiateFunFair(Transform* parent) const {
    return InstantiatePrefab<FunFair::FunFairController>(Paths::FunFair::Main, parent);
}
Sprite* FunFairAssetService::LoadItemVariantSprite(const std::string& itemId, const std::string& variantId) const {
    return LoadSprite(Paths::FunFair::GetVariantIconPath(itemId, variantId));
}
SceneObject* FunFairAssetService::InstantiateItemGroupVfx(const Modules::Meta::ItemGroupVfxAnchor& anchor,
                                                          Modules::Meta::ItemGroupVfxType vfxType) const {
    // The anchor holds its shape as text, which has to match a value of the enum. Unknown text
    // ends in the exception below, and the optional is read only after that check.
    const std::optional<ItemGroupVfxShape> shape = ParseEnum<ItemGroupVfxShape>(anchor.shape);
    if (!shape) throw KeyNotFoundError("There is no shape " + anchor.shape);
    // The anchor's own transform becomes the parent, so the effect appears where the anchor is
    // placed and no separate parent is needed.
    return InstantiatePrefab(Paths::Vfx::FunFair::Get(*shape, vfxType), anchor.anchor);
}
SceneObject* FunFairAssetService::InstantiateLocationUnlockVfx(Transform* parent) const {
    return InstantiatePrefab(Paths::Vfx::FunFair::LocationUnlock, parent);
}
FunFairVariantCell* FunFairAssetService::InstantiateVariantCell(ItemUnlockType unlockType, Transform* parent) const {
    return InstantiatePrefab<FunFairVariantCell>(Paths::FunFair::GetVariantCellPath(unlockType), parent);
}
Transform* FunFairAssetService::InstantiateFreeLookTutorialFinger(Transform* parent) const {
    // Hands out the new object's transform, from which the object itself can still be reached.
    return &InstantiatePrefab(Paths::FunFair::FreeLookTutorialFinger, parent)->GetTransform();
}

Gui::MetaShopView* MetaShopAssetService::InstantiateMetaShopView(Transform* parent) const {
    auto* view = CreateComplete<Gui::MetaShopView>(Paths::MetaShop::Main, parent);
    // Attached to the view's own object, so it can be added only once the view exists.
    view->Owner().AddComponent<MetaShopCameraController>();
    return view;
}
SceneObject* MetaShopAssetService::InstantiateMetaShopCameraBackground() const {
    // Has no parent, so it isn't part of the view's hierarchy, and the caller has to keep the
    // pointer to manage it.
    return InstantiatePrefab(Paths::MetaShop::CameraBackground, nullptr);
}
PowerMeter::PowerMeterRoomController* PowerMeterAssetService::InstantiatePowerMeter(Transform* parent) const {
    auto* room = InstantiatePrefab<PowerMeter::PowerMeterRoomController>(PrefabsRoot + "PowerMeter/PowerMeter_Room", parent);
    // The camera and sound controllers join the room on the same object, and the camera's is added
    // first. A room instantiated in another way would lack both.
    room->Owner().AddComponent<PowerMeterCameraController>();
    room->Owner().AddComponent<PowerMeterSoundsController>();
    return room;
}
SceneObject* PowerMeterAssetService::InstantiateCameraBackground() const {
    // Created without a parent, like the meta shop's background, and so kept apart from the room.
    return InstantiatePrefab(PrefabsRoot + "PowerMeter/PowerMeter_CameraBackground", nullptr);
}

}  // namespace Hc::Services::Assets
