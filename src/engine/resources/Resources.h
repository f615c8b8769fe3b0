#pragma once
#include <filesystem>

#include "engine/base/Json.h"
#include "engine/resources/Asset.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Loads content by path: files under content/, named without their extension.
///
/// A JSON file with a "class" is an asset of that class, any other JSON
/// file an object template; other extensions have their own readers.
/// Results are cached, so callers may load on every use. There are several
/// folders, searched in order, since the build writes to one of its own.
class Resources {
public:
    /// Null if there is no such file or it holds something else. T is an asset class, SceneObject for a
    /// template, or a component on a template's root.
    template <class T>
    static T* Load(std::string_view path) {
        return dynamic_cast<T*>(Load(path, TypeOf<T>()));
    }
    /// For a type known at run time. For component types, returns the component.
    static Object* Load(std::string_view path, const TypeInfo& type);
    static bool Exists(std::string_view path);
    /// False if part of the template couldn't be read, for callers that can do without it.
    static bool IsComplete(std::string_view path);

    /// Drops an asset from the cache; references to it become null. Also call it after downloading a file that was missing.
    static void Unload(std::string_view path);
    /// A separate copy of an asset, with everything that its file contains.
    static std::shared_ptr<Asset> Copy(const Asset* original);
    /// All paths below a folder, sorted.
    static std::vector<std::string> List(std::string_view folder);

    static void SetFolders(std::vector<std::filesystem::path> folders);
    static const std::vector<std::filesystem::path>& Folders();
    /// The file behind a path, with its extension; nullopt if there is none.
    static std::optional<std::filesystem::path> FindFile(std::string_view path);
    /// Reads a file without the cache, if its contents don't refer to others: a texture, a sound, a compiled
    /// mesh. Null for templates and settings. Thread-safe.
    static std::unique_ptr<Asset> ReadFile(const std::filesystem::path& file, const std::string& path);

    /// A reader for files with this extension, like ".png". Registered by a static object.
    struct Reader {
        Reader(std::string extension, std::unique_ptr<Asset> (*read)(const std::filesystem::path& file));
    };

    /// Converts between asset classes: if a path is loaded as `wanted` but holds something else, `convert` may
    /// return a suitable object, or null. Registered by a static object as well.
    struct Converter {
        Converter(TypeGetter wanted, Object* (*convert)(Object& loaded));
    };

    /// Clears the cache, for tests that change assets.
    static void UnloadAll();

private:
    static Object* LoadAny(std::string_view path);
    static std::unique_ptr<Object> Create(const std::filesystem::path& file, const std::string& path, std::function<void()>& fill);
};

/// An error message with the file and the location in it. An object's location ends with a slash.
std::string DescribeContentError(std::string_view path, std::string_view location, const std::exception& error);
void LogContentError(std::string_view path, std::string_view location, const std::exception& error);

/// Sets the fields of an asset or component one by one; a wrong one is logged and doesn't affect the others.
void ReadFields(const Json& fields, ValueRef value, const ReferenceResolver& resolve, std::string_view path,
                std::string_view location = {});

}  // namespace Engine
