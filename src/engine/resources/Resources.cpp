/*
 * Turns a path into a cached object. Load asks LoadAny, which finds the file, lets Create make the
 * object, caches it, and only then fills in its fields, because reading them can load further
 * files that refer back to this one. Create prefers what ReadAhead has prepared, then the readers
 * by extension and compiled files, and parses JSON last. Readers and converters are registered in
 * lists by static objects; the folders, the loaded objects and the incomplete templates share one
 * cache.
 */
#include "engine/resources/Resources.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/resources/Baking.h"
#include "engine/resources/ReadAhead.h"
#include "engine/resources/TemplateReader.h"
#include "engine/resources/TemplateResolver.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

// Being transparent, it lets the cache be searched with a string_view, without making a string for
// each lookup.
struct PathHash {
    using is_transparent = void;
    size_t operator()(std::string_view path) const { return std::hash<std::string_view>()(path); }
};

struct Cache {
    std::vector<std::filesystem::path> folders;
    std::unordered_map<std::string, std::unique_ptr<Object>, PathHash, std::equal_to<>> loaded;  // null: doesn't exist
    // Templates whose resolver reported errors; what could be resolved of them may be loaded all
    // the same.
    std::set<std::string, std::less<>> incomplete;
};
Cache& GetCache() {
    static auto* cache = new Cache();
    return *cache;
}

using ReadFunction = std::unique_ptr<Asset> (*)(const std::filesystem::path&);
// Created on first use, since static objects in other source files may register before this file's
// own statics are initialized.
std::vector<std::pair<std::string, ReadFunction>>& Readers() {  // by extension
    static auto* readers = new std::vector<std::pair<std::string, ReadFunction>>();
    return *readers;
}

std::vector<std::pair<TypeGetter, Object* (*)(Object&)>>& Converters() {  // by type wanted
    static auto* converters = new std::vector<std::pair<TypeGetter, Object* (*)(Object&)>>();
    return *converters;
}

}  // namespace

std::string DescribeContentError(std::string_view path, std::string_view location, const std::exception& error) {
    std::string_view text = error.what();
    if (const auto* engineError = dynamic_cast<const Error*>(&error)) text = engineError->Message();
    // Errors from reading a value start with a member's name, or with a colon if they are about the value itself.
    const bool needsDot = !location.empty() && !text.starts_with(':') && !text.starts_with('[');
    // With the location "Door/" and the text "color: wrong", the result ends in "Door.color:
    // wrong". A text like "[2]: wrong" follows the location without a dot, and ": wrong" without a
    // location becomes "wrong".
    if (location.ends_with('/')) location.remove_suffix(1);
    return fmt::format("{}: {}{}{}", path, location, needsDot ? "." : "",
                       location.empty() && text.starts_with(": ") ? text.substr(2) : text);
}

void LogContentError(std::string_view path, std::string_view location, const std::exception& error) {
    Log::Error("{}", DescribeContentError(path, location, error));
}

void ReadFields(const Json& fields, ValueRef value, const ReferenceResolver& resolve, std::string_view path, std::string_view location) {
    for (const auto& [field, content] : fields.items()) {
        try {
            // An object with just this field keeps an exception from skipping the fields after it.
            Json part = Json::object();
            part[field] = content;
            ReadJson(part, value, resolve);
        } catch (const std::exception& error) {
            LogContentError(path, location, error);
        }
    }
}

Resources::Reader::Reader(std::string extension, std::unique_ptr<Asset> (*read)(const std::filesystem::path&)) {
    Readers().emplace_back(std::move(extension), read);
}

Resources::Converter::Converter(TypeGetter wanted, Object* (*convert)(Object&)) { Converters().emplace_back(wanted, convert); }

void Resources::SetFolders(std::vector<std::filesystem::path> folders) {
    // The same path may lead to another file in the new folders, and one that was missing may
    // exist there.
    UnloadAll();
    GetCache().folders = std::move(folders);
}

const std::vector<std::filesystem::path>& Resources::Folders() { return GetCache().folders; }

// The extension counts before the folder: a .json file in the last folder wins over a .png file in
// the first. Readers follow in the order of their registration.
std::optional<std::filesystem::path> Resources::FindFile(std::string_view path) {
    const auto find = [&](const std::string& extension) -> std::optional<std::filesystem::path> {
        for (const std::filesystem::path& folder : GetCache().folders) {
            // Appends the extension instead of replacing one, so "Door.v2" becomes "Door.v2.json".
            std::filesystem::path file = folder / (std::string(path) + extension);
            std::error_code ignored;
            if (std::filesystem::is_regular_file(file, ignored)) return file;
        }
        return std::nullopt;
    };
    // Assets created in code have an empty path; Copy relies on getting no file for them.
    if (path.empty()) return std::nullopt;
    if (auto file = find(".json")) return file;
    for (const auto& [extension, read] : Readers())
        if (auto file = find(extension)) return file;
    return std::nullopt;
}

std::vector<std::string> Resources::List(std::string_view folder) {
    // The set sorts the paths and merges those found in several folders or with several
    // extensions.
    std::set<std::string> paths;
    for (const std::filesystem::path& root : GetCache().folders) {
        std::error_code ignored;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(root / folder, ignored))
            if (entry.is_regular_file()) paths.insert(entry.path().lexically_relative(root).replace_extension().generic_string());
    }
    return {paths.begin(), paths.end()};
}

// A file whose extension has a reader is left to it, even if the result is null. Others, such as
// .json files, can only come from a compiled file for the same path.
std::unique_ptr<Asset> Resources::ReadFile(const std::filesystem::path& file, const std::string& path) {
    for (const auto& [extension, read] : Readers())
        if (file.extension() == extension) return read(file);
    return Baking::LoadCompiled(path);
}

std::shared_ptr<Asset> Resources::Copy(const Asset* original) {
    if (!original) throw ArgumentNullError("original", "The asset to copy is null");
    const TypeInfo& type = TypeOfObject(*original);
    std::shared_ptr<Asset> copy;
    // Textures, sounds and meshes consist of more than their members.
    if (const auto file = FindFile(original->Path())) copy = ReadFile(*file, original->Path());
    if (!copy) copy.reset(static_cast<Asset*>(type.create()));
    // Members are copied over what the file gave, so changes made since loading are kept.
    // References go through unchanged: the copy shares the objects that the original refers to.
    Instantiation::CopyMembers(type, type.fromObject(copy.get()), type.fromObject(const_cast<Asset*>(original)),
                               [](Object* object) { return object; });
    return copy;
}

// If the object's fields may refer to other files, `fill` is set to read them, and the caller runs
// it once the object is in the cache. Otherwise `fill` stays empty. The result is null if nothing
// of a template could be resolved.
std::unique_ptr<Object> Resources::Create(const std::filesystem::path& file, const std::string& path, std::function<void()>& fill) {
    if (std::unique_ptr<Asset> preloaded = ReadAhead::Take(path)) return preloaded;
    if (const std::unique_ptr<Json> resolved = ReadAhead::TakeTemplate(path)) return TemplateReader::Build(*resolved, path, fill);
    if (std::unique_ptr<Asset> asset = ReadFile(file, path)) return asset;

    Json json = ParseJson(Files::ReadText(file).value());
    if (!json.is_object()) throw FormatError("An object is expected");
    if (!json.contains("class")) {
        TemplateResolver resolver(path);
        json = resolver.Resolve(json);
        for (const std::string& error : resolver.Errors()) Log::Error("{}", error);
        if (!resolver.Errors().empty()) GetCache().incomplete.insert(path);
        return json.is_null() ? nullptr : TemplateReader::Build(json, path, fill);
    }

    const auto name = json["class"].get<std::string>();
    const TypeInfo* type = Types::Find(name);
    // Types also finds component classes, so the base class has to be checked.
    if (!type || !type->create || !type->IsA(TypeOf<Asset>())) throw FormatError("There is no asset class named " + name);
    std::unique_ptr<Object> object(type->create());
    // It names the type and isn't a field that ReadFields could set.
    json.erase("class");
    // The plain pointer stays valid when LoadAny moves the object into the cache, since only its
    // ownership moves.
    fill = [json = std::move(json), type, path, asset = object.get()] {
        const ReferenceResolver resolve([](const TypeInfo& target, const std::string& text) {
            return Load(text.starts_with('@') ? std::string_view(text).substr(1) : text, target);
        });
        ReadFields(json, {type, type->fromObject(asset)}, resolve, path);
    };
    return object;
}

Object* Resources::LoadAny(std::string_view path) {
    Cache& cache = GetCache();
    // A null entry counts as found, so a missing or broken file isn't searched for and logged on
    // each use.
    if (const auto found = cache.loaded.find(path); found != cache.loaded.end()) return found->second.get();

    const std::string key(path);
    const auto file = FindFile(path);
    if (!file) {
        cache.loaded.emplace(key, nullptr);
        return nullptr;
    }
    try {
        std::function<void()> fill;
        std::unique_ptr<Object> object = Create(*file, key, fill);
        // Null for a template, whose root is a SceneObject; path, name and OnLoaded are for assets
        // only.
        auto* asset = dynamic_cast<Asset*>(object.get());
        if (asset) {
            asset->path = key;
            asset->name = file->stem().string();
        }
        // Add it to the cache before reading its fields, so that two files can refer to each other.
        Object* result = cache.loaded.emplace(key, std::move(object)).first->second.get();
        // A file loaded in here that refers back gets this object while its fields are still
        // incomplete and before OnLoaded has run.
        if (fill) fill();
        if (asset) asset->OnLoaded();
        return result;
    } catch (const std::exception& error) {
        LogContentError(path, "", error);
        // If fill or OnLoaded threw, the object is already in the cache; this destroys it.
        cache.loaded[key] = nullptr;
        return nullptr;
    }
}

// Tries the object itself, then the converters registered for exactly this type, then a component
// on a template's root. A converter that returns null leaves the choice to the next one.
Object* Resources::Load(std::string_view path, const TypeInfo& type) {
    Object* object = LoadAny(path);
    if (!object) return nullptr;
    if (type.IsInstance(*object)) return object;
    for (const auto& [wanted, convert] : Converters())
        if (&wanted() == &type)
            if (Object* converted = convert(*object)) return converted;
    const auto* root = dynamic_cast<const SceneObject*>(object);
    return root ? root->GetComponent(type) : nullptr;
}

bool Resources::Exists(std::string_view path) { return FindFile(path).has_value(); }

// Also true for a path that hasn't been loaded, since Create marks the incomplete ones; ask after
// loading.
bool Resources::IsComplete(std::string_view path) { return !GetCache().incomplete.contains(path); }

void Resources::Unload(std::string_view path) {
    auto& [folders, loaded, incomplete] = GetCache();
    if (const auto found = incomplete.find(path); found != incomplete.end()) incomplete.erase(found);
    if (const auto found = loaded.find(path); found != loaded.end()) loaded.erase(found);  // last, since the path may be its own string
}

void Resources::UnloadAll() {
    GetCache().loaded.clear();
    GetCache().incomplete.clear();
}

}  // namespace Engine
