#include <set>

#include "engine/base/Text.h"
#include "engine/render/Screen.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "game/core/Paths.h"
#include "game/core/services/AssetServices.h"

// The shop shows the very things that it sells: their icons are drawn from their templates by the build.

namespace Mirovane {

namespace {

/// The file of a path and all those that it names, at any depth.
void AddSources(const std::string& path, std::set<std::filesystem::path>& sources) {
    const auto file = Resources::FindFile(path);
    if (!file || !sources.insert(*file).second || file->extension() != ".json") return;
    for (const std::string& name : Split(Files::ReadText(*file).value_or(""), '"'))
        if (name.find('/') != std::string::npos) AddSources(name, sources);
}

/// The angles turn the camera to where a thing shows most of itself.
template <class T>
void AddIcons(Baking& baking, std::string (*getPath)(T), Vector3 (*getAngles)(T)) {
    for (const T type : EnumValues<T>(EnumOrder::DeclaredDistinct)) {
        if (type == T::None) continue;
        const std::string path = getPath(type);
        std::set<std::filesystem::path> sources;
        AddSources(path, sources);
        if (sources.empty()) continue;
        for (const char* file : {"game/meta/ShopIcons.cpp", "engine/render/Graphics.cpp", "engine/render/Painter.cpp"})
            sources.insert(baking.SourceFolder() / "src" / file);
        baking.Add(
            Hc::Services::Assets::ShopAssetService::IconPath(type) + ".png", {sources.begin(), sources.end()},
            [path, angles = getAngles(type)](const std::filesystem::path& file) {
                Graphics::SavePortrait(*Resources::Load<SceneObject>(path), file, 256, angles);
            },
            true);
    }
}

/// Slanted, with that end up that is up in a shop: some things are ground from below.
Vector3 GetGrindableAngles(GrindableType type) {
    using T = GrindableType;
    static const std::set<T> isGroundFromBelow{T::Bolt, T::Bomb, T::Candle, T::Extinguisher, T::Flashlight, T::Oscar, T::Pencil, T::Pin};
    return {12, 20, isGroundFromBelow.contains(type) ? 218 : 38};
}

const Baking::Step baking([](Baking& baking) {
    AddIcons<CannonSkinType>(baking, &Paths::Skins::GetCannonSkin, [](CannonSkinType) { return Vector3(16, 222, 0); });
    AddIcons<GrinderSkinType>(baking, &Paths::Skins::GetGrinderSkin, [](GrinderSkinType) { return Vector3(18, 28, 0); });
    AddIcons<GrindableType>(baking, [](GrindableType type) { return Paths::Grindables::Get(type); }, &GetGrindableAngles);
    AddIcons<TargetType>(baking, &Paths::Targets::Get, [](TargetType) { return Vector3(14, 28, 0); });
});

}  // namespace

}  // namespace Mirovane
