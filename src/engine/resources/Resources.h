#pragma once
#include <filesystem>

#include "engine/base/Json.h"
#include "engine/resources/Asset.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// What the game loads by path: files under content/, named without their ending.
///
/// A JSON file with a "class" is an asset of that class, any other JSON file is an object template;
/// other endings have readers of their own. The same path gives the same thing, quickly, so callers
/// may ask on every use. Folders are searched in their order, so that what the build has made
/// (icons, sounds) can stand apart from what people write.
class Resources {
public:
    /// None when there is no such file or when it is something else. T is a class of assets,
    /// SceneObject for a template, or a component on a template's root.
    template <class T>
    static T* Load(std::string_view path) {
        return dynamic_cast<T*>(Load(path, TypeOf<T>()));
    }
    /// The same for a type known at run time. A component's type gives the component.
    static Object* Load(std::string_view path, const TypeInfo& type);
    static bool Exists(std::string_view path);

    /// Forgets one asset; whoever refers to it finds none.
    static void Unload(std::string_view path);
    /// Every path below a folder, in order.
    static std::vector<std::string> List(std::string_view folder);

    static void SetFolders(std::vector<std::filesystem::path> folders);
    static const std::vector<std::filesystem::path>& Folders();
    /// The file behind a path, ending included: none when there is none.
    static std::optional<std::filesystem::path> FindFile(std::string_view path);

    /// A reader for files with this ending, registered by a static object in the reader's own file.
    struct Reader {
        Reader(std::string ending, std::unique_ptr<Asset> (*read)(const std::filesystem::path& file));
    };

    /// Lets one class of assets stand in for another: where a path is asked for as `wanted` and holds
    /// something else, `see` may give what is wanted. Registered by a static object as well.
    struct View {
        View(const TypeInfo& (*wanted)(), Object* (*see)(Object& loaded));
    };

    /// Forgets everything, for tests that change assets.
    static void UnloadAll();

private:
    static Object* LoadAny(std::string_view path);
    static std::unique_ptr<Object> Create(const std::filesystem::path& file, const std::string& path, std::function<void()>& fill);
};

/// Logs an error that names the file and the place in it.
void LogContentError(std::string_view path, std::string_view place, const std::exception& error);

/// Sets the fields of an asset or a component one by one: a wrong one is logged and costs no other.
void ReadFields(const Json& fields, ValueRef value, const ReferenceResolver& resolve, std::string_view path, std::string_view place = {});

/// Reads object templates. What is wrong in one is logged with the file and the field, and costs
/// that field alone.
///
///     { "name": "Wheel", "active": true, "layer": "UI",
///       "position": [0, 1, 0], "rotation": [0, 90, 0], "scale": 1,
///       "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0] },
///       "components": [ { "class": "Engine.BoxCollider", "size": [3, 3, 0.4] } ],
///       "children": [ ... ] }
///
/// "rect" makes it a RectTransform. A reference to an object or component is the path from the root
/// of the file it stands in ("Body/Wheel", "" for the root itself); "@Prefabs/Other" is another template. A reference to an
/// asset is the asset's path.
///
/// "extends" takes another template first, for the whole file or for one child. Then components and
/// children are added (a child of the same name is extended, not added), and "set" changes single
/// fields: { "Wheel/Engine.MeshRenderer.material": "Materials/Red", "Wheel.active": false }.
/// A second component of one class is named Class#2. "replace" puts another class, a whole component or child,
/// or nothing in a place: { "Wheel/Engine.BoxCollider": "Engine.MeshCollider", "Wheel/Spokes": null }.
class TemplateReader {
public:
    /// The document with everything it extends worked in.
    static Json Resolve(const Json& json, const std::string& path);
    /// The tree without its components' fields; `fill` sets them, once others may refer to the tree.
    static std::unique_ptr<SceneObject> Build(const Json& resolved, const std::string& path, std::function<void()>& fill);

private:
    class Builder;
};

}  // namespace Engine
