/*
 * Checks that the game's code, its settings and its content files agree. Some tests build paths
 * from enum values and load what they name, some walk loaded objects through reflection to find
 * unset references or text that names an absent file, and others compare settings with the enums
 * they serve. ContentTest holds the shared helpers, which record non-fatal failures, so that one
 * run can report many gaps. TemplatesTest instead boots the game and wakes one template after
 * another inside the running level, destroying each before the next.
 */
#include <set>

#include "engine/base/Text.h"
#include "engine/cutting/FractureGeometry.h"
#include "engine/physics/Collider.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Sprite.h"
#include "framework/startup/IRegisterable.h"
#include "game/BootedGameTest.h"
#include "game/DataHub.h"
#include "game/base/AssetServices.h"
#include "game/base/LevelTypeExtension.h"
#include "game/base/TargetTypeExtension.h"
#include "game/boss/BossTargetBehaviour.h"
#include "game/camera/CameraData.h"
#include "game/fair/FunFairData.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindablesData.h"
#include "game/gui/ScreenService.h"
#include "game/levels/ILevelData.h"
#include "game/lobby/LobbyData.h"
#include "game/shooting/KeyBoxContainer.h"
#include "game/shooting/KeysProgressController.h"
#include "game/shop/ShopService.h"
#include "game/targets/DefaultTargetBehaviour.h"
#include "game/targets/KeyCollectBehaviour.h"
#include "game/targets/TargetsData.h"

using namespace Engine;
using namespace Mirovane;

namespace {

/// All values except None.
template <class T>
std::vector<T> Values() {
    std::vector<T> values = EnumValues<T>(EnumOrder::DeclaredDistinct);
    // T must have an enumerator called None, or the template doesn't compile for it.
    std::erase(values, T::None);
    return values;
}

/// Calls visit(path, value) for the value itself and everything it contains.
template <class F>
void Visit(const std::string& path, ValueRef value, const F& visit) {
    // The container is reported before its contents, and the visitor can't stop the descent:
    // returning early from visit skips one value, but its members are still walked.
    visit(path, value);
    const TypeInfo& type = *value.type;
    switch (type.kind) {
        case TypeKind::List:
            // The index becomes part of the path, so the icon of the third element of a list
            // "items" in "Data/X" is reported as "Data/X.items[2].icon".
            for (size_t i = 0; i < type.list->count(value.data); ++i)
                Visit(fmt::format("{}[{}]", path, i), {&type.list->element(), type.list->at(value.data, i)}, visit);
            break;
        case TypeKind::Map:
            // Only the values of a map are visited, not its keys. The number in brackets is the
            // position of the entry, not its key.
            for (size_t i = 0; i < type.map->count(value.data); ++i)
                Visit(fmt::format("{}[{}]", path, i), {&type.map->value(), type.map->valueAt(value.data, i)}, visit);
            break;
        case TypeKind::Record:
        case TypeKind::Opaque:
            // The field is read from the owner that ForEachMember passes in, not from value.data.
            // Members without a field accessor are skipped.
            type.ForEachMember(value.data, [&](const Member& member, void* owner) {
                if (member.field) Visit(path + "." + std::string(member.name), {&member.type(), member.field(owner)}, visit);
            });
            break;
        // References end here too: they are visited but not followed into the object they point
        // to. This keeps the walk inside one object and stops it from running in circles between
        // objects that refer to each other.
        default:
            break;
    }
}

}  // namespace

// The helpers here report a missing file themselves and then return null. Callers therefore only
// have to guard against null, and shouldn't report the same file again.
class ContentTest : public EngineTest {
protected:
    using Optional = std::set<std::string_view>;

    /// Loads a template and expects components of these classes on its root. Null if there is no such file.
    SceneObject* ExpectTemplate(const std::string& path, std::initializer_list<const char*> classes = {}) {
        // Find has already recorded a failure if this is null, so the loop below passes for a null
        // object instead of adding one more failure for each class.
        auto* object = Find<SceneObject>(path);
        for (const char* name : classes) {
            // A name that reflection doesn't know gives null and counts as a missing component, so
            // a renamed class fails here until its string is changed too.
            const TypeInfo* type = Types::Find(std::string("Mirovane.") + name);
            EXPECT_TRUE(!object || (type && object->GetComponent(*type))) << path << " has no " << name;
        }
        return object;
    }
    void ExpectSprite(const std::string& path) { Find<Sprite>(path); }

    // Fails for each reference in the object that is null, unless its field name is listed as
    // optional. Nested records, lists and maps are included through Visit.
    static void CheckReferences(const std::string& path, Object& object, const Optional& optional = {}) {
        // Uses the type of the actual object rather than the static type Object, which is what
        // makes the fields of derived classes visible.
        const TypeInfo& type = TypeOfObject(object);
        Visit(path, {&type, type.fromObject(&object)}, [&](const std::string& field, ValueRef value) {
            // Compares only what follows the last dot: "Prefabs/A: B.activeIcon" gives
            // "activeIcon". Without a dot, rfind returns npos, and adding 1 wraps to 0, so the
            // whole path is compared. Elements of a list end in an index, such as "icons[0]", so
            // the plain name "icons" doesn't exempt them.
            if (optional.contains(std::string_view(field).substr(field.rfind('.') + 1))) return;
            EXPECT_TRUE(value.type->kind != TypeKind::Reference || value.type->reference->get(value.data)) << field << " is not set";
        });
    }

    /// Checks the references of all components whose classes are in that namespace.
    static void CheckTemplates(const std::vector<std::string>& paths, std::string_view namespaceName, const Optional& optional) {
        // The namespace is compared as a prefix, so "Mirovane" also covers nested ones such as
        // "Mirovane.Data". Each path must load as a SceneObject because the result is used at
        // once.
        for (const std::string& path : paths)
            for (Component* component : Resources::Load<SceneObject>(path)->GetComponentsInChildren<Component>(true))
                if (const TypeInfo& type = TypeOfObject(*component); type.namespaceName.starts_with(namespaceName))
                    CheckReferences(path + ": " + type.name, *component, optional);
    }

    // Loads the file as a T and records a failure if that gives null. The failure doesn't end the
    // test, so the caller has to expect null.
    template <class T>
    T* Find(const std::string& path) {
        T* found = Resources::Load<T>(path);
        Expect(path, found != nullptr);
        return found;
    }
    static void Expect(const std::string& path, bool exists) { EXPECT_TRUE(exists) << "There is no " << path; }
};

// Uses only EXPECT checks, never ASSERT, so a missing file doesn't hide the ones after it.
TEST_F(ContentTest, EveryPathLeadsToUsableFile) {
    using namespace Paths;

    for (const EnvironmentType environment : Values<EnvironmentType>()) {
        const SceneObject* level =
            ExpectTemplate(Levels::Get(environment), {"LevelAnchors", "CannonSkinController", "GrinderSkinController"});
        // Depends on the order of the enumerators: an environment for a new boss must be declared
        // between BossPhone and BossSafe, or its anchors aren't checked.
        if (level && environment >= EnvironmentType::BossPhone && environment <= EnvironmentType::BossSafe)
            ExpectTemplate(Levels::Get(environment), {"BossAnchors"});
    }
    ExpectTemplate(Levels::CannonAngleBar);
    for (const CannonSkinType skin : Values<CannonSkinType>()) ExpectTemplate(Skins::GetCannonSkin(skin), {"Cannon"});
    for (const GrinderSkinType skin : Values<GrinderSkinType>()) {
        const SceneObject* grinder = ExpectTemplate(Skins::GetGrinderSkin(skin), {"Grinder", "GrinderVfx"});
        // The collider is tested apart from the classes above because ExpectTemplate looks names
        // up in the Mirovane namespace and needs an exact class, while any kind of Collider will
        // do here.
        EXPECT_TRUE(grinder && grinder->GetComponent<Collider>()) << EnumName(skin);
    }
    for (const GrindableType type : Values<GrindableType>()) {
        const SceneObject* grindable = ExpectTemplate(Grindables::Get(type));
        if (!grindable) continue;
        // Counts the objects whose names contain the text anywhere, so both "Banana_Base" and
        // "Banana_Base_Old" count for "_Base" and together would fail the check for exactly one.
        const auto countParts = [&](std::string_view name) {
            int count = 0;
            for (const Transform* each : grindable->GetComponentsInChildren<Transform>(true))
                count += each->Owner().Name().find(name) != std::string::npos;
            return count;
        };
        EXPECT_EQ(countParts("_Base"), 1) << EnumName(type);
        EXPECT_EQ(countParts("_Trail"), 1) << EnumName(type);
    }
    for (const TargetType type : Values<TargetType>()) {
        const SceneObject* target = ExpectTemplate(Targets::Get(type));
        if (!target) continue;
        EXPECT_TRUE(target->GetComponentInChildren<Collider>(true)) << EnumName(type);
        // Bosses need their own behaviour and leave the loop here, so the rules below for breaking
        // and collecting don't apply to them.
        if (TargetTypeExtension::GetTypeSet(type) == TargetTypeSet::Boss) {
            EXPECT_TRUE(target->GetComponentInChildren<BossTargetBehaviour>(true)) << EnumName(type);
            continue;
        }
        // It breaks, or is picked up.
        const auto* behaviour = target->GetComponentInChildren<DefaultTargetBehaviour>(true);
        // The fracture geometry must sit on the same object as the DefaultTargetBehaviour, which
        // may be a child. Without that behaviour, the root itself must have a KeyCollectBehaviour.
        EXPECT_TRUE(behaviour ? behaviour->GetComponent<FractureGeometry>() != nullptr
                              : target->GetComponent<KeyCollectBehaviour>() != nullptr)
            << EnumName(type);
        // Comparing two conditions checks both directions: the key box must have the container,
        // and no other target that gets this far may have one.
        EXPECT_EQ(target->GetComponent<KeyBoxContainer>() != nullptr, type == TargetType::Surprise_KeyBox) << EnumName(type);
    }
    ExpectTemplate(Targets::Stick);
    ExpectTemplate(Objects::Rack);

    for (const ScreenType screen : Values<ScreenType>()) {
        const SceneObject* object = ExpectTemplate(Screens::Get(screen));
        EXPECT_TRUE(!object || object->GetComponent<ScreenBase>()) << EnumName(screen);
    }
    for (const std::string& panel :
         {Screens::FadePanel, Screens::NewItemUnlockPanel, Screens::NewTrophyUnlockPanel, Screens::RewardTicketsPanel,
          Screens::LobbyUnlockedPanel(), Screens::LobbyUnlockWelcomePanel(), Toasts::Game})
        ExpectTemplate(panel);
    // The file name is built from the enumerator's name, so renaming a popup in the enum means
    // renaming its file as well.
    for (const PopupType popup : Values<PopupType>()) ExpectTemplate("Prefabs/Gui/Popups/Gui_Popups_" + EnumName(popup));

    ExpectTemplate(Paths::FunFair::Main);
    ExpectTemplate(Paths::FunFair::FreeLookTutorialFinger);
    ExpectTemplate(Paths::FunFair::DecorCell());
    for (const ItemUnlockType type : Values<ItemUnlockType>()) ExpectTemplate(Paths::FunFair::GetVariantCellPath(type));
    for (const Data::ItemData& item : Data::DataHub::Instance().FunFair()->ItemsUnlockOrder())
        for (const Data::ItemVariant& variant : item.Variants())
            ExpectSprite(Paths::FunFair::GetVariantIconPath(item.Id(), variant.VariantId()));
    for (const std::string& path :
         {Lobby::Room, Lobby::FunFair, MetaShop::Main, MetaShop::CameraBackground, std::string("Prefabs/PowerMeter/PowerMeter_Room"),
          std::string("Prefabs/PowerMeter/PowerMeter_CameraBackground"), SupportingCharacters::FatCat, SupportingCharacters::Ball,
          SupportingCharacters::Crow, SupportingCharacters::CrowCounter, SupportingCharacters::CrowGrind, Ua::Cross})
        ExpectTemplate(path);
    auto& assets = ServicesHub::Instance().AssetServices();
    // The asset service decides what to load here. The path passed to Expect only labels the
    // failure, so it has to be kept in step by hand.
    for (const JudgeType judge : Values<JudgeType>()) Expect("Prefabs/Characters/" + EnumName(judge), assets.Judges().LoadJudge(judge));
    for (const JudgeItemType item : Values<JudgeItemType>())
        Expect("Prefabs/Judges/" + EnumName(item), assets.Judges().LoadJudgeItem(item));
    // The failure message names only the level type, so the same label can appear once for each
    // state.
    for (const ProgressMapItemState state : Values<ProgressMapItemState>())
        for (const LevelType type : {LevelType::Default, LevelType::Bonus, LevelType::Boss, LevelType::Minigun})
            Expect("Prefabs/ProgressMap/" + EnumName(type), assets.ProgressMap().LoadItem(type, state));
    for (const TargetType boss : TargetTypeExtension::GetTypesBySet(TargetTypeSet::Boss))
        Expect("Textures/ProgressMap/" + EnumName(boss), assets.ProgressMap().LoadBossIcon(boss));
    // Levels start at 1 and include the maximum: with a maximum of 3, each trophy needs an object
    // and an icon for levels 1, 2 and 3.
    for (const TrophyType trophy : Values<TrophyType>())
        for (int level = 1; level <= Trophies::GetMaxLevel(); ++level) {
            ExpectTemplate(Trophies::GetObjectPath(trophy, level));
            ExpectSprite(Trophies::GetIconPath(trophy, level));
        }

    for (const std::string& path :
         {Vfx::CannonShot, Vfx::GrinderSparks, Vfx::GrinderSmoke, Vfx::ConfettiTargets, Vfx::WallDestruction, Vfx::LobbyNewTrophySpawn,
          Vfx::GetLobbyItemSpawn(), Vfx::Boss::FallDown, Vfx::NewItemUnlock::Trophy, Vfx::NewItemUnlock::Grinder,
          Vfx::NewItemUnlock::Cannon, Vfx::NewItemUnlock::Grindable, Vfx::NewItemUnlock::Target, Vfx::FunFair::LocationUnlock})
        ExpectTemplate(path);
    // Every kind is combined with every shape, which makes 3 x 3 = 9 effects that must exist.
    for (const char* kind : {"Spot", "Switch", "Get"})
        for (const char* shape : {"S", "M", "ShootAlley"}) ExpectTemplate(Vfx::FunFair::GetWithSubFolder(kind, shape));
    for (const TargetType boss : TargetTypeExtension::GetTypesBySet(TargetTypeSet::Boss)) {
        ExpectTemplate(Vfx::Boss::GetGrindableStuck(boss));
        ExpectTemplate(Vfx::Boss::GetDestruction(boss));
        for (const Vfx::Boss::DecalSize size : Values<Vfx::Boss::DecalSize>()) ExpectTemplate(Vfx::Boss::GetGrindableDecal(boss, size));
        ExpectSprite("Textures/BossIntro/BossIntro_" + EnumName(boss));
    }

    ExpectSprite(Common::TextureTickets);
    ExpectSprite(Common::TextureTicketsShadowed);
    for (const AnnouncerEmotionType emotion : Values<AnnouncerEmotionType>())
        EXPECT_TRUE(assets.Announcer().LoadEmotionIcon(emotion)) << EnumName(emotion);
    for (const ShopItemPtr& item : ServicesHub::Instance().ShopService().AllItems())
        ExpectSprite(Hc::Services::Assets::ShopAssetService::IconPath(item->InventoryItem));
}

/// Common items that the player can't win would never appear.
TEST_F(ContentTest, ShopHasEveryCommonItem) {
    // Items are compared by their text form, which lets targets and grindables share one set.
    std::set<std::string> known;
    for (const ShopItemPtr& item : ServicesHub::Instance().ShopService().AllItems()) known.insert(item->InventoryItem.ToString());
    // Taking an InventoryItem lets the loops below pass either enum, since both convert to it
    // implicitly.
    const auto expect = [&](const InventoryItem& item) {
        EXPECT_TRUE(known.contains(item.ToString())) << "Data/Shop/Data_Shop has no " << item.ToString();
    };
    for (const TargetType type : TargetTypeExtension::GetTypesBySet(TargetTypeSet::Common)) expect(type);
    // Grindables declared before KitchenBanana count as common. A new common one placed after it
    // would escape this check.
    for (const GrindableType type : Values<GrindableType>())
        if (type < GrindableType::KitchenBanana) expect(type);
}

/// Excludes the developer tools, whose classes aren't linked here, and the ready-made screens, which need their own
/// services.
static std::vector<std::string> TemplatesOfTheGame() {
    std::vector<std::string> paths = Resources::List("Prefabs");
    // The closing slash limits this to the two folders: a path such as "Prefabs/ToolsRack" would
    // stay in the list.
    std::erase_if(paths,
                  [](const std::string& path) { return path.starts_with("Prefabs/Tools/") || path.starts_with("Prefabs/Templates/"); });
    return paths;
}

/// All references of the game's components must be set, except for optional ones.
TEST_F(ContentTest, TemplatesHaveAllReferences) {
    const Optional optional{"startCannonPhysicsRoot",
                            "scaleUpIdleData",
                            "scaleDownIdleData",
                            "flyAnimationRoot",
                            "activeIcon",
                            "claimedIcon",
                            "textInfo",    // only rewards in tickets have a number
                            "scoreText",   // most items that judges hold up have no room for a score
                            "iconImage"};  // normal levels have no icon on the map
    // The names apply to every component checked in this call, not to one class, so adding a
    // common field name here also exempts it everywhere else.
    CheckTemplates(TemplatesOfTheGame(), "Mirovane", optional);
}

TEST_F(ContentTest, ReadyMadeScreensHaveAllReferences) {
    const Optional optional{"clip",
                            "soundClip",  // not needed if there is a key
                            "animator",
                            "optionalButtonsRoot",
                            "homeButton",
                            "coinsContinueButton",
                            "coinsFreeCount",
                            "starsFreeCount",
                            "starsRewardedCount",
                            "fillImage",
                            "progressValueLabel",
                            "ProgressData",
                            "temporalItemSprite",
                            "loadingIndicator",
                            "iconIdleAnimation",
                            "shotVfx"};
    // These screens are built from components in the Modules namespace, so they are checked apart
    // from the game's templates, with exceptions of their own.
    CheckTemplates(Resources::List("Prefabs/Templates"), "Modules", optional);
}

// Walks each asset twice: first for references that aren't set, then for text that looks like a
// path.
TEST_F(ContentTest, SettingsReferToExistingFiles) {
    for (const std::string& path : Resources::List("Data")) {
        auto* asset = Resources::Load<Asset>(path);
        // Ends the whole test, because the asset is dereferenced right below.
        ASSERT_TRUE(asset) << path;
        CheckReferences(path, *asset, {"AnimationController", "outputGroup"});  // without a controller, judges don't move
        const TypeInfo& type = TypeOfObject(*asset);
        Visit(path, {&type, type.fromObject(asset)}, [&](const std::string& field, ValueRef value) {
            if (value.type->kind != TypeKind::Text) return;
            const std::string& text = *static_cast<std::string*>(value.data);
            // Text is taken for a path only by how it starts. Data and textures just have to
            // exist, while a path under "Prefabs/" must also load as a SceneObject. Any other text
            // is ignored.
            const bool isAsset = text.starts_with("Data/") || text.starts_with("Textures/");
            EXPECT_TRUE(!isAsset || Resources::Exists(text)) << field << ": " << text;
            if (text.starts_with("Prefabs/")) Find<SceneObject>(text);
        });
    }
}

TEST_F(ContentTest, SettingsAreComplete) {
    const Data::DataHub& hub = Data::DataHub::Instance();
    EXPECT_TRUE(Data::CameraData::ValidateConfigs(hub.Camera()->AllConfigs()));
    for (const ShootingGalleryCameraMode mode : ShootingGalleryCameraModeExtension::CombinedModes())
        EXPECT_EQ(hub.Camera()->GetFollowDistantlyCombinedConfig(mode).size(), 2u) << EnumName(mode);

    for (const GrindableType type : Values<GrindableType>()) {
        const Data::GrindableAssetData* data = hub.Grindables()->Get(type);
        // Has to be an ASSERT because the next lines use the pointer.
        ASSERT_TRUE(data) << EnumName(type);
        // Catches data that is found under one type but declares another, as after copying an
        // asset without changing its type.
        EXPECT_EQ(data->GrindableType(), type);
        EXPECT_GT(data->VolumeToCut(), 0) << EnumName(type);
    }

    // Collects the whole pool first, because each type below is weighed as a source against all of
    // them, itself included. Bosses aren't part of it.
    std::vector<TargetType> types;
    for (const TargetTypeSet set : {TargetTypeSet::Common, TargetTypeSet::Kitchen, TargetTypeSet::Pirates, TargetTypeSet::Isles,
                                    TargetTypeSet::Isles02, TargetTypeSet::Isles03})
        for (const TargetType type : TargetTypeExtension::GetTypesBySet(set)) types.push_back(type);
    for (const TargetType source : types) EXPECT_GT(hub.Targets()->WeightsTable().GetPoolAbsoluteWeightsSum(source, types), 0);
    // An empty list would let the loop below pass without checking anything.
    EXPECT_FALSE(hub.Targets()->TargetsUnlockedByDefault().empty());
    for (const TargetType type : hub.Targets()->TargetsUnlockedByDefault())
        EXPECT_EQ(TargetTypeExtension::GetTypeSet(type), TargetTypeSet::Common) << EnumName(type);

    for (const LevelType type : Values<LevelType>()) {
        // With no levels of a type the inner loop would pass without a check, so this ends the
        // test instead.
        ASSERT_GT(hub.Levels()->GetCount(type), 0) << EnumName(type);
        for (int i = 0; i < hub.Levels()->GetCount(type); ++i) {
            const Data::CommonLevelData& level = hub.Levels()->Get(type, i)->CommonLevelData();
            // The message counts from 1, so index 0 is reported as level 1. The environment must
            // be set because the paths below are built from it.
            ASSERT_NE(level.GetEnvironmentType(), EnvironmentType::None) << EnumName(type) << " " << i + 1;
            if (LevelTypeExtension::IsBonus(type))
                Expect("Textures/ProgressMap/" + EnumName(level.GetEnvironmentType()),
                       ServicesHub::Instance().AssetServices().ProgressMap().LoadBonusIcon(level.GetEnvironmentType()));
            // Includes the lighting of this level, so it can lead to a different file from the one
            // that the environment alone gives in EveryPathLeadsToUsableFile.
            const std::string path = Paths::Levels::Get(level.GetEnvironmentType(), level.Lighting());
            const SceneObject* place = ExpectTemplate(path);
            // Only levels with judges need a seat. A place that failed to load was already
            // reported by ExpectTemplate and passes here.
            EXPECT_TRUE(!place || !level.Judges() || place->GetTransform().Find("Judges/Seat"))
                << path << " has no object Judges/Seat for its judges. Prefabs/Levels/Scenery/Judges contains some.";
        }
    }
    EXPECT_TRUE(Data::FunFairData::CheckItemsOrderDuplicates(hub.FunFair()->ItemsUnlockOrder()));
    for (const Data::ItemData& item : hub.FunFair()->ItemsUnlockOrder()) {
        EXPECT_TRUE(Data::ItemData::ValidateVariants(item.Variants())) << item.Id();
        // The count is used as a condition, so one variant for hammers is enough and more are
        // allowed.
        EXPECT_TRUE(std::ranges::count(item.Variants(), ItemUnlockType::Hammers, &Data::ItemVariant::UnlockType))
            << item.Id() << " needs a variant for hammers: players who can't watch a video could never leave the fair";
    }
}

// Needs a running game, unlike ContentTest, because its templates are instantiated and live for a
// few frames instead of only being loaded.
class TemplatesTest : public BootedGameTest {};

/// Missing parts are logged when the object wakes, and fail the test.
TEST_F(TemplatesTest, CanBeInstantiatedInLevel) {
    // Must come first: the roots that the templates are attached to below are taken from the
    // running game's manager.
    Boot();
    // Boot stops in the Grinding state, so the lobby data is put into the hub by hand, before any
    // template wakes.
    Data::DataHub::Instance().SetLobby(Resources::Load<Data::LobbyData>("Data/Lobby"));
    for (const std::string& path : TemplatesOfTheGame()) {
        auto* prefab = Resources::Load<SceneObject>(path);
        ASSERT_TRUE(prefab) << path;
        if (prefab->GetComponent<Modules::General::IRegisterable>()) continue;             // registered once by the program
        // The first test looks at the end of the path: "Cannon_Minigun" is skipped, but
        // "Minigun_Icon" isn't.
        if (path.ends_with("Minigun") || path == Paths::Levels::CannonAngleBar) continue;  // these need special levels
        // Adds the path to every failure until the end of this pass, including those from the
        // frames run below, which wouldn't otherwise say which template caused them.
        SCOPED_TRACE(path);
        // An interface element without its own Canvas goes under the GUI root. One that brings a
        // Canvas, or has no RectTransform, goes under the game root.
        const bool isInterface = prefab->GetRectTransform() && !prefab->GetComponent<Canvas>();
        SceneObject* object = Instantiate(prefab, isInterface ? &Manager().GuiRoot()->GetTransform() : Manager().GameRoot());
        RunFrames(2);
        Destroy(object);
        // Runs before the next template is created, so that problems caused by the removal are
        // still reported under this path.
        RunFrames(1);
    }
}
