/*
 * Turns enum values, item ids and paths into templates, sprites and new scene objects. The
 * services share AssetServiceBase, whose protected helpers create an object under a parent and can
 * hand back one of its components. AssetServices holds one service of each kind by value and gives
 * out references through IAssetServices, so these stay valid as long as that object lives.
 * Templates without a service go through Create or CreateComplete, which throw for a missing
 * template instead of returning null.
 */
#pragma once
#include <unordered_map>

#include "engine/resources/Resources.h"
#include "engine/ui/Sprite.h"
#include "game/base/InventoryItem.h"
#include "game/base/JudgeTypes.h"
#include "game/base/LevelTypes.h"
#include "game/base/ScreenTypes.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Modules::Meta {
// The services only return pointers to these types or take references to them, so a declaration is
// enough here. Code that uses the result has to include the full definition.
class ProgressMapItem;
struct ItemGroupVfxAnchor;
// A scoped enum declared without a type is stored as an int and can be passed by value before its
// values are known. The definition must keep that type, or it conflicts with this declaration.
enum class ItemGroupVfxType;
enum class ItemUnlockType;
}  // namespace Modules::Meta
namespace Mirovane::FunFair {
class FunFairController;
}
namespace Mirovane::Gui {
class MetaShopView;
}
namespace Mirovane::Lobby {
class LobbyFunFairController;
class LobbyRoomController;
}  // namespace Mirovane::Lobby
namespace Mirovane::PowerMeter {
class PowerMeterRoomController;
}

namespace Mirovane {
class Cannon;
class CannonAngle;
class FunFairVariantCell;
class GrindablesRack;
class Grinder;
class LevelController;
class Spline;

// Combined with the level type in ProgressMapAssetService::LoadItem, so the look of a map item can
// depend on both.
enum class ProgressMapItemState { None, Incomplete, Current, Complete };
// The names are repeated by hand, so a new state has to be added here as well as in the enum.
REFLECT_ENUM(ProgressMapItemState, None, Incomplete, Current, Complete)

enum class AnnouncerEmotionType {
    None,
    // The numbers follow from the order: Negative_00 is 1, Positive_00 is 4 and Positive_04 is 8.
    // Another negative emotion after Negative_02 would move all the positive ones up by one.
    Negative_00,
    Negative_01,
    Negative_02,
    Positive_00,
    Positive_01,
    Positive_02,
    Positive_03,
    Positive_04
};
REFLECT_ENUM(AnnouncerEmotionType, None, Negative_00, Negative_01, Negative_02, Positive_00, Positive_01, Positive_02, Positive_03,
             Positive_04)
}  // namespace Mirovane

namespace Hc::Services::Assets {

/// Loaded templates by path. Currently unused: no service is given a pool, since the resource cache keeps templates.
class PrefabPool {
public:
    std::pair<bool, SceneObject*> TryGet(const std::string& path) const;
    // Emplace keeps an existing entry: adding a second template under the same path returns false
    // and leaves the first one in place.
    bool TryAdd(const std::string& path, SceneObject* prefab) { return pool.emplace(path, prefab).second; }
    void UnloadAll();

private:
    std::unordered_map<std::string, Ref<SceneObject>> pool;
};

/// Finds the templates and icons for the game's enum values.
class AssetServiceBase {
public:
    // Both roots end in a slash, so a relative path can be appended directly.
    static inline const std::string PrefabsRoot = "Prefabs/";
    static inline const std::string TexturesRoot = "Textures/";

    explicit AssetServiceBase(PrefabPool* pool = nullptr) : pool(pool) {}
    /// Null if there is no such template.
    SceneObject* LoadPrefab(const std::string& path) const;
    // Static, so unlike LoadPrefab it has no access to the pool.
    static Sprite* LoadSprite(const std::string& path);

protected:
    SceneObject* InstantiatePrefab(const std::string& path, Transform* parent) const;
    template <class T>
    T* InstantiatePrefab(const std::string& path, Transform* parent) const {
        // T occurs only in the return type and can't be deduced, so this call without a template
        // argument picks the overload above instead of calling itself. Its result is dereferenced
        // at once and must not be null.
        return &InstantiatePrefab(path, parent)->template RequireComponent<T>();
    }

private:
    // Not owned: the class has no destructor that deletes it, so a pool that is passed in must
    // outlive the service.
    PrefabPool* pool;
};

/// Instantiates a template that has no service of its own.
template <class T>
T* Create(const std::string& path, Transform* parent) {
    // A null original falls through to the throw, so a wrong path is reported here with its name
    // and not later at the first use of the result.
    if (T* original = Resources::Load<T>(path)) return Instantiate(original, parent);
    throw KeyNotFoundError("There is no template '" + path + "'");
}

/// Like Create, but throws if part of the template can't be read, since an incomplete room might have no exit.
template <class T>
T* CreateComplete(const std::string& path, Transform* parent) {
    // A path that loads nothing passes this check on purpose, so that Create reports it as a
    // missing template. FormatError is left for templates that load but have gaps. As the check
    // comes before Create, no copy has been made when it throws.
    if (Resources::Load<T>(path) && !Resources::IsComplete(path)) throw FormatError("A part of '" + path + "' cannot be read");
    return Create<T>(path, parent);
}

// Neither method takes a parent, so placing the judge and its item in a scene is left to the
// caller.
class JudgeAssetService : public AssetServiceBase {
public:
    SceneObject* LoadJudge(Mirovane::JudgeType type) const;
    SceneObject* LoadJudgeItem(Mirovane::JudgeItemType type) const;
};

class ProgressMapAssetService : public AssetServiceBase {
public:
    Modules::Meta::ProgressMapItem* LoadItem(Mirovane::LevelType type, Mirovane::ProgressMapItemState state) const;
    // Boss icons are chosen by target type, but bonus icons by environment.
    Sprite* LoadBossIcon(Mirovane::TargetType boss) const;
    Sprite* LoadBonusIcon(Mirovane::EnvironmentType environment) const;
};

class PopupAssetService : public AssetServiceBase {
public:
    SceneObject* Load(Mirovane::PopupType type) const;
};

class BossAssetService : public AssetServiceBase {
public:
    // Static, so the path can be had without a service and without loading the icon.
    static std::string IntroIconPath(Mirovane::TargetType boss);
    Sprite* LoadIntroIcon(Mirovane::TargetType boss) const;
    // Takes no boss type, so the rack can't be chosen by boss here.
    Mirovane::GrindablesRack* InstantiateRack(Transform* parent) const;
};

class AnnouncerAssetService : public AssetServiceBase {
public:
    Sprite* LoadEmotionIcon(Mirovane::AnnouncerEmotionType type) const;
};

class LobbyAssetService : public AssetServiceBase {
public:
    Mirovane::Lobby::LobbyRoomController* InstantiateRoom(Transform* parent) const;
    // Item ids are plain strings, so the compiler can't catch a misspelt one as it would an enum
    // value.
    Sprite* LoadUnlockPanelSprite(const std::string& itemId) const;
    /// Uses the common effect if the item has none of its own.
    SceneObject* CreateSpawnVfx(Transform* parent, const std::string& itemId) const;
    // Returns the lobby's own controller type, not the FunFairController that
    // FunFairAssetService::InstantiateFunFair returns.
    Mirovane::Lobby::LobbyFunFairController* InstantiateFunFair(Transform* parent) const;
};

class ShopAssetService : public AssetServiceBase {
public:
    // InventoryItem converts implicitly from its four enums, so a CannonSkinType or a TargetType
    // can be passed here directly.
    Sprite* LoadIcon(const Mirovane::InventoryItem& item) const;
    Sprite* LoadCannonIcon(Mirovane::CannonSkinType type) const;
    Sprite* LoadGrindableIcon(Mirovane::GrindableType type) const;
    Sprite* LoadGrinderIcon(Mirovane::GrinderSkinType type) const;
    Sprite* LoadTargetIcon(Mirovane::TargetType type) const;
    /// Used both for generating and for loading icons.
    static std::string IconPath(const Mirovane::InventoryItem& item);
};

class GrinderAssetService : public AssetServiceBase {
public:
    Mirovane::Grinder* InstantiateGrinder(Mirovane::GrinderSkinType type, Transform* parent) const;
};

class CannonAssetService : public AssetServiceBase {
public:
    Mirovane::Cannon* InstantiateCannon(Mirovane::CannonSkinType type, Transform* parent) const;
};

class GrindableAssetService : public AssetServiceBase {
public:
    // Returns the whole object, while the grinder and cannon services return a component. The
    // caller has to look up the components it needs.
    SceneObject* InstantiateGrindable(Mirovane::GrindableType type, Transform* parent) const;
};

class TargetAssetService : public AssetServiceBase {
public:
    SceneObject* InstantiateTarget(Mirovane::TargetType type, Transform* parent) const;
};

class LevelAssetService : public AssetServiceBase {
public:
    /// Adds a LevelController to the new level, but doesn't initialise it.
    Mirovane::LevelController* InstantiateLevel(Mirovane::EnvironmentType environment, Transform* parent,
                                                const std::string& lighting = {}) const;
    // The caller names the curve by path, as there is no enum for curves.
    Mirovane::Spline* InstantiateShotCurve(const std::string& path, Transform* parent) const;
    Mirovane::CannonAngle* InstantiateCannonAngleBar(Transform* parent) const;
};

class FunFairAssetService : public AssetServiceBase {
public:
    Mirovane::FunFair::FunFairController* InstantiateFunFair(Transform* parent) const;
    Sprite* LoadItemVariantSprite(const std::string& itemId, const std::string& variantId) const;
    // Takes no parent: the anchor is all that this method is told about the place of the effect.
    SceneObject* InstantiateItemGroupVfx(const Modules::Meta::ItemGroupVfxAnchor& anchor, Modules::Meta::ItemGroupVfxType vfxType) const;
    SceneObject* InstantiateLocationUnlockVfx(Transform* parent) const;
    Mirovane::FunFairVariantCell* InstantiateVariantCell(Modules::Meta::ItemUnlockType unlockType, Transform* parent) const;
    Transform* InstantiateFreeLookTutorialFinger(Transform* parent) const;
};

class MetaShopAssetService : public AssetServiceBase {
public:
    Mirovane::Gui::MetaShopView* InstantiateMetaShopView(Transform* parent) const;
    // Unlike the view, the background gets no parent, so it isn't tied to the view by this call.
    SceneObject* InstantiateMetaShopCameraBackground() const;
};

class PowerMeterAssetService : public AssetServiceBase {
public:
    Mirovane::PowerMeter::PowerMeterRoomController* InstantiatePowerMeter(Transform* parent) const;
    SceneObject* InstantiateCameraBackground() const;
};

}  // namespace Hc::Services::Assets

namespace Hc::Services {

/// All asset services of the game.
class IAssetServices {
public:
    virtual ~IAssetServices() = default;
    // The accessors return references, so callers need no null check, but they must not keep one
    // longer than the implementation lives.
    virtual Assets::JudgeAssetService& Judges() = 0;
    virtual Assets::ProgressMapAssetService& ProgressMap() = 0;
    virtual Assets::PopupAssetService& Popups() = 0;
    virtual Assets::BossAssetService& Boss() = 0;
    virtual Assets::AnnouncerAssetService& Announcer() = 0;
    virtual Assets::LobbyAssetService& Lobby() = 0;
    virtual Assets::ShopAssetService& Shop() = 0;
    virtual Assets::GrinderAssetService& Grinder() = 0;
    virtual Assets::CannonAssetService& Cannon() = 0;
    virtual Assets::GrindableAssetService& Grindable() = 0;
    virtual Assets::TargetAssetService& Target() = 0;
    virtual Assets::LevelAssetService& Level() = 0;
    virtual Assets::FunFairAssetService& FunFair() = 0;
    virtual Assets::MetaShopAssetService& MetaShop() = 0;
    virtual Assets::PowerMeterAssetService& PowerMeter() = 0;
    virtual void Clean() = 0;
};

class AssetServices final : public Object, public IAssetServices {
public:
    Assets::JudgeAssetService& Judges() override { return judges; }
    Assets::ProgressMapAssetService& ProgressMap() override { return progressMap; }
    Assets::PopupAssetService& Popups() override { return popups; }
    Assets::BossAssetService& Boss() override { return boss; }
    Assets::AnnouncerAssetService& Announcer() override { return announcer; }
    Assets::LobbyAssetService& Lobby() override { return lobby; }
    Assets::ShopAssetService& Shop() override { return shop; }
    Assets::GrinderAssetService& Grinder() override { return grinder; }
    Assets::CannonAssetService& Cannon() override { return cannon; }
    Assets::GrindableAssetService& Grindable() override { return grindable; }
    Assets::TargetAssetService& Target() override { return target; }
    Assets::LevelAssetService& Level() override { return level; }
    Assets::FunFairAssetService& FunFair() override { return funFair; }
    Assets::MetaShopAssetService& MetaShop() override { return metaShop; }
    Assets::PowerMeterAssetService& PowerMeter() override { return powerMeter; }
    // Touches only the pool, so service references that were handed out earlier stay valid.
    void Clean() override { pool.UnloadAll(); }

private:
    // Declared before the services, so it is built first and destroyed last. Keep it there if a
    // service is ever given its address.
    Assets::PrefabPool pool;
    Assets::JudgeAssetService judges;
    Assets::ProgressMapAssetService progressMap;
    Assets::PopupAssetService popups;
    Assets::BossAssetService boss;
    Assets::AnnouncerAssetService announcer;
    Assets::LobbyAssetService lobby;
    Assets::ShopAssetService shop;
    Assets::GrinderAssetService grinder;
    Assets::CannonAssetService cannon;
    Assets::GrindableAssetService grindable;
    Assets::TargetAssetService target;
    Assets::LevelAssetService level;
    Assets::FunFairAssetService funFair;
    Assets::MetaShopAssetService metaShop;
    Assets::PowerMeterAssetService powerMeter;
};

}  // namespace Hc::Services
