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
    /// False for a template of which a part could not be read, for whoever can do without it rather than with half of it.
    static bool IsWhole(std::string_view path);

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

/// An error with its file and the place in it. That of an object ends with a slash.
std::string DescribeContentError(std::string_view path, std::string_view place, const std::exception& error);
void LogContentError(std::string_view path, std::string_view place, const std::exception& error);

/// Sets the fields of an asset or a component one by one: a wrong one is logged and costs no other.
void ReadFields(const Json& fields, ValueRef value, const ReferenceResolver& resolve, std::string_view path, std::string_view place = {});

}  // namespace Engine
