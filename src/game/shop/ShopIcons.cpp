/*
 * Registers a build step that renders pictures of skins, grindables, targets, trophies, lobby
 * items and fair objects, and of a fixed table of portraits. The step walks enums, folders and the
 * table, and each template ends in AddIcon. That function gathers the files which the picture
 * depends on and hands them to Baking, together with a function that loads the template and saves
 * its portrait. The static object at the end carries the step, so no other code has to call it by
 * name.
 */
#include <algorithm>
#include <set>

#include "engine/base/Text.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/gui/ItemUnlockObjectFactory.h"

// Icons for rooms and popups, rendered by the build from the real templates.

namespace Mirovane {

namespace {

/// Collects a path's file and all files that it refers to, recursively.
void AddSources(const std::string& path, std::set<std::filesystem::path>& sources) {
    // The failed insert for a file that is already in the set ends the recursion, so templates
    // that refer to each other don't loop forever. Files other than JSON are added but not
    // searched.
    const auto file = Resources::FindFile(path);
    if (!file || !sources.insert(*file).second || file->extension() != ".json") return;
    // Splitting at quotes avoids parsing the JSON: each piece with a slash is tried as a path, and
    // one that matches no file is dropped by the check above. A file that can't be read counts as
    // one without references.
    for (const std::string& name : Split(Files::ReadText(*file).value_or(""), '"'))
        if (name.find('/') != std::string::npos) AddSources(name, sources);
}

/// The angles select the view that shows most of the object.
void AddIcon(Baking& baking, const std::string& icon, const std::string& path, const Vector3& angles, int size = 256) {
    std::set<std::filesystem::path> sources;
    AddSources(path, sources);
    // Without a file for the path there is nothing to draw, so the icon is left out and no error
    // is raised.
    if (sources.empty()) return;
    static const auto shaders = Files::FindFiles(baking.SourceFolder() / "content/Shaders");
    // The code and shaders that shape the picture are inputs just like the template, and so are
    // the angles and sizes in this file. A new source file that affects the look belongs in this
    // list.
    for (const char* file :
         {"game/gui/ItemUnlockObjectFactory.h", "game/shop/ShopIcons.cpp", "engine/render/Graphics.cpp", "engine/render/Painter.cpp"})
        sources.insert(baking.SourceFolder() / "src" / file);
    sources.insert(shaders.begin(), shaders.end());
    // The function holds copies of the path, angles and size, so it stays valid after this call
    // returns; callers often pass temporaries.
    baking.Add(
        icon + ".png", {sources.begin(), sources.end()},
        [path, angles, size](const std::filesystem::path& file) {
            // The template's file was found above, so null here means that it is unreadable, not
            // absent.
            auto* object = Resources::Load<SceneObject>(path);
            if (!object) throw FormatError(path + " cannot be read");
            Graphics::SavePortrait(*object, file, size, angles);
        },
        true);
}

template <class T>
void AddIcons(Baking& baking, std::string (*getPath)(T), Vector3 (*getAngles)(T)) {
    for (const T type : EnumValues<T>(EnumOrder::DeclaredDistinct))
        if (type != T::None) AddIcon(baking, Hc::Services::Assets::ShopAssetService::IconPath(type), getPath(type), getAngles(type));
}

/// One icon for each template in a folder.
void AddFairIcons(Baking& baking, const std::string& folder, const std::string& icons) {
    // Only the last part of the path is kept: a template "Prefabs/FunFair/Items/Duck" would get
    // the icon "Textures/FunFair/Icons/FunFair_Icons_Duck".
    for (const std::string& path : Resources::List(folder)) AddIcon(baking, icons + path.substr(path.rfind('/') + 1), path, {24, 16, 0});
}

/// Slanted, and upright even if it is ground upside down.
Vector3 GetGrindableAngles(GrindableType type) {
    // 218 is 38 + 180, a further half turn for the types listed as upside down.
    return {12, 20, std::ranges::count(Gui::ItemUnlockObjectFactory::UpsideDownGrindables, type) == 0 ? 38 : 218};
}

/// Icons for popups and rooms, with their size in pixels.
const struct {
    const char *icon, *path;
    int size;
    Vector3 angles;
} portraits[]{
    {"Textures/BossIntro/BossIntro_Boss_Diamond", "Prefabs/Targets/Boss/Targets_Boss_Diamond", 760, {4, 0, 0}},
    {"Textures/BossIntro/BossIntro_Boss_Phone", "Prefabs/Targets/Boss/Targets_Boss_Phone", 760, {4, 14, 0}},
    {"Textures/BossIntro/BossIntro_Boss_Safe", "Prefabs/Targets/Boss/Targets_Boss_Safe", 760, {4, 14, 0}},
    {"Textures/Popups/Carton", "Prefabs/Gui/Popups/Parts/Carton", 640, {20, 20, 0}},
    {"Textures/Popups/Cloud", "Prefabs/Gui/Popups/Parts/Cloud", 640, {4, -14, 0}},
    {"Textures/Popups/Gear", "Prefabs/Gui/Popups/Parts/Gear", 640, {8, 16, 0}},
    {"Textures/Popups/Lock", "Prefabs/Gui/Popups/Parts/Lock", 640, {6, -16, -5}},
    {"Textures/Popups/Log", "Prefabs/Gui/Popups/Parts/Log", 640, {14, 16, 0}},
    {"Textures/Popups/Mascot", "Prefabs/Gui/Popups/Parts/Mascot", 640, {8, 14, 8}},
    {"Textures/Popups/Paper", "Prefabs/Gui/Popups/Parts/Paper", 640, {4, 16, 4}},
    {"Textures/Popups/Piggy", "Prefabs/Gui/Popups/Parts/Piggy", 640, {8, -10, 0}},
    {"Textures/Prizes/ChestFull", "Prefabs/Gui/Prizes/Portrait_Chest", 512, {18, -24, 0}},
    {"Textures/Prizes/Seller", "Prefabs/Gui/Prizes/Portrait_Seller", 768, {6, -16, 0}},
    {"Textures/Prizes/Ticket", "Prefabs/Gui/Prizes/Ticket", 512, {6, 14, 0}},
};

const Baking::Step baking([](Baking& baking) {
    AddIcons<CannonSkinType>(baking, &Paths::Skins::GetCannonSkin, [](CannonSkinType) { return Vector3(16, 222, 0); });
    AddIcons<GrinderSkinType>(baking, &Paths::Skins::GetGrinderSkin, [](GrinderSkinType) { return Vector3(18, 28, 0); });
    AddIcons<GrindableType>(baking, &Paths::Grindables::Get, &GetGrindableAngles);
    AddIcons<TargetType>(baking, &Paths::Targets::Get, [](TargetType) { return Vector3(14, 28, 0); });
    // The test for None stands in the inner loop's condition, so that loop ends before its first
    // pass. Levels start at 1 and include the maximum.
    for (const TrophyType trophy : EnumValues<TrophyType>(EnumOrder::DeclaredDistinct))
        for (int level = 1; trophy != TrophyType::None && level <= Paths::Trophies::GetMaxLevel(); ++level)
            AddIcon(baking, Paths::Trophies::GetIconPath(trophy, level), Paths::Trophies::GetObjectPath(trophy, level), {10, 16, 0});
    // The icon keeps the template's path below "Prefabs/", so "Prefabs/Lobby/Items/Rug" becomes
    // "Textures/Lobby/Items/Rug". Names that end in "Rug" are tilted by 58 instead of 14, as a
    // flat object shows little from the side.
    for (const std::string& path : Resources::List("Prefabs/Lobby/Items"))
        AddIcon(baking, "Textures/" + path.substr(std::string("Prefabs/").size()), path,
                path.ends_with("Rug") ? Vector3(58, 12, 0) : Vector3(14, 22, 0));
    for (const auto& [icon, path, size, angles] : portraits) AddIcon(baking, icon, path, angles, size);
    AddFairIcons(baking, "Prefabs/FunFair/Items", "Textures/FunFair/Icons/FunFair_Icons_");
    AddFairIcons(baking, "Prefabs/FunFair/Decor", "Textures/FunFair/Decor/FunFair_Decor_");
});

}  // namespace

}  // namespace Mirovane
