/*
 * Turns a template document that builds on others into one plain document. Resolve reads the
 * template named by "extends" through Extended, which comes back to Resolve for that file, and
 * then Merge lays the current document on top; children go the same way. Guard catches mistakes
 * around single parts and logs them under the last entry of `files`, so that stack must match the
 * file being read. Lookups return pointers into the merged document, which adding to or erasing
 * from its lists can invalidate.
 */
#include "engine/resources/TemplateResolver.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/Text.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

// Three box colliders get "Engine.BoxCollider", "Engine.BoxCollider#2" and "Engine.BoxCollider#3".
// The numbers aren't stored but counted anew for each lookup, so removing the first one renames
// those after it.
std::string ComponentKeys::Next(const Json& component) {
    const auto name = component.value("class", "");
    const int number = ++seen[name];
    return number == 1 ? name : name + "#" + std::to_string(number);
}

namespace {

const std::set<std::string> objectFields = {"name", "active", "layer", "position", "rotation", "scale", "rect"};

Json ReadDocument(const std::string& path) {
    const auto file = Resources::FindFile(path);
    if (!file) throw FormatError("There is no such file");
    return ParseJson(Files::ReadText(*file).value());
}

Json* FindChild(Json& object, const std::string& name) {
    if (object.contains("children"))
        for (Json& child : object["children"])
            if (child.value("name", "") == name) return &child;
    return nullptr;
}

Json* FindObject(Json& root, const std::string& path) {
    Json* at = &root;
    size_t begin = 0;
    // For "Body/Wheel", the first round takes "Body" and moves `begin` to 5, the second takes
    // "Wheel" and moves it to 11, past the end. An empty path skips the loop and gives the root.
    while (at && begin < path.size()) {
        const size_t end = std::min(path.find('/', begin), path.size());
        at = FindChild(*at, path.substr(begin, end - begin));
        begin = end + 1;
    }
    return at;
}

/// Finds the component whose key, "Class" or "Class#2", the text starts with. `rest` is the text after it.
Json* FindComponent(Json& object, const std::string& text, std::string& rest) {
    ComponentKeys keys;
    Json* best = nullptr;
    size_t length = 0;
    if (!object.contains("components")) return nullptr;
    for (Json& component : object["components"]) {
        const std::string key = keys.Next(component);
        const bool matches = text.starts_with(key) && (text.size() == key.size() || text[key.size()] == '.');
        // Class names contain dots themselves, so the longest matching key wins.
        // "Engine.BoxCollider" doesn't match "Engine.BoxCollider#2.size", because the key must be
        // followed by a dot or the end.
        if (matches && key.size() >= length) {
            best = &component;
            length = key.size();
        }
    }
    if (best) rest = text.size() > length ? text.substr(length + 1) : "";
    return best;
}

std::pair<std::string, std::string> SplitObjectPath(const std::string& text) {
    const size_t slash = text.rfind('/');
    return slash == std::string::npos ? std::pair(std::string(), text) : std::pair(text.substr(0, slash), text.substr(slash + 1));
}

/// Finds the component or object that a key of "set" starts with. `members` is the rest: a field, and perhaps its members.
Json* FindFieldOwner(Json& root, const std::string& text, std::string& members) {
    const auto [objectPath, rest] = SplitObjectPath(text);
    if (Json* object = FindObject(root, objectPath))
        if (Json* component = FindComponent(*object, rest, members)) return component;

    // Otherwise it must be one of the object's own fields. Names of objects may contain dots, too.
    const auto startsWithObjectField = [&members] { return objectFields.contains(members.substr(0, members.find('.'))); };
    // Tries each dot as the end of the object's path. In "Mk.2.active", the first leaves
    // "2.active", which starts with no object field; the second leaves "active", so the object is
    // "Mk.2". "rect.anchorMin" passes no dot and falls through to the root's own "rect".
    for (size_t dot = text.find('.'); dot != std::string::npos; dot = text.find('.', dot + 1)) {
        members = text.substr(dot + 1);
        if (!startsWithObjectField()) continue;
        if (Json* object = FindObject(root, text.substr(0, dot))) return object;
    }
    members = text;
    return startsWithObjectField() ? &root : nullptr;
}

/// Finds a component's field, like "Wheel/Engine.MeshRenderer.material", or an object's, like "Wheel.active".
Json* FindField(Json& root, const std::string& text) {
    std::string members;
    Json* at = FindFieldOwner(root, text, members);
    if (!at || members.empty()) return nullptr;
    for (const std::string& member : Split(members, '.')) {
        if (at->is_array()) {
            const std::optional<int> index = ParseInt(member);
            if (!index || *index < 0 || *index >= std::ssize(*at)) return nullptr;
            at = &(*at)[static_cast<size_t>(*index)];
        } else {
            // Creates a missing member as null, so "set" can also give a component a field that
            // its template left out. An array index, in contrast, must exist already.
            at = &(*at)[member];
        }
    }
    return at;
}

/// Adds the root of a template to RootsAbove of all components.
void MarkRoots(Json& object, int depth = 0) {
    if (object.contains("components"))
        for (Json& component : object["components"]) {
            Json& roots = component[TemplateResolver::RootsAbove];
            // A component in "Wheel" of template A gets [1] when A is extended. If B has a child
            // that extends A, extending B makes it [1, 2]. If B extends A as a whole, both roots
            // are the same object, and the check keeps it at [1].
            if (roots.empty() || roots.back() != depth) roots.push_back(depth);
        }
    if (object.contains("children"))
        for (Json& child : object["children"]) MarkRoots(child, depth + 1);
}

void SetOwnField(Json& base, const std::string& key, const Json& value) {
    if (!objectFields.contains(key)) throw FormatError(": an object template has no such field");
    // Only "rect" is merged member by member: a change with just "sizeDelta" keeps the inherited
    // anchors. Other fields, such as "position", are replaced whole.
    if (key == "rect" && value.is_object() && base.contains(key)) base[key].update(value);
    else base[key] = value;
}

void SetField(Json& base, const std::string& path, const Json& value) {
    Json* field = FindField(base, path);
    if (!field) throw FormatError(": there is no such component or field to set");
    *field = value;
}

/// The child's own name and transform, without its contents: all that remains if its template can't be read.
Json WithoutContents(const Json& child) {
    Json result = Json::object();
    for (const std::string& field : objectFields)
        if (child.contains(field)) result[field] = child[field];
    return result;
}

}  // namespace

template <class F>
bool TemplateResolver::Guard(const std::string& location, F&& read) {
    try {
        read();
        return true;
    } catch (const std::exception& error) {
        errors.push_back(DescribeContentError(files.back(), location, error));
        return false;
    }
}

Json TemplateResolver::Resolve(const Json& json) {
    Json read;
    Guard("", [&] { read = Resolve(json, ""); });
    return read;
}

Json TemplateResolver::Resolve(const Json& json, const std::string& location) {
    Json base = json.contains("extends") ? Extended(json["extends"].get<std::string>()) : Json::object();
    Merge(base, json, location);
    return base;
}

Json TemplateResolver::Extended(const std::string& name) {
    // `files` holds only the chain being read now, since each name is popped after its template.
    // Two children may therefore extend the same template, but A extending B extending A ends
    // here.
    if (std::find(files.begin(), files.end(), name) != files.end()) throw FormatError(": \"" + name + "\" extends itself");
    files.push_back(name);
    Json base;
    const bool isRead = Guard("", [&] { base = Resolve(ReadDocument(name), ""); });
    files.pop_back();
    // The cause is already logged under the extended file. This second exception lets the caller's
    // Guard log the place that extends it and drop that part too.
    if (!isRead) throw FormatError(": it extends \"" + name + "\", which cannot be read");
    MarkRoots(base);
    return base;
}

void TemplateResolver::Merge(Json& base, const Json& change, const std::string& location) {
    static const std::set<std::string> parts = {"components", "children", "extends", "set", "replace"};
    for (const auto& [key, value] : change.items())
        if (!parts.contains(key)) Guard(location + key, [&] { SetOwnField(base, key, value); });
    const auto forEach = [&](const char* list, auto&& add) {
        if (!change.contains(list)) return;
        Guard(location + list, [&] {
            // The whole list is checked before the first item is added, so a stray number among
            // the components drops the list instead of leaving half of it.
            const Json& items = change[list];
            if (!items.is_array() || !std::all_of(items.begin(), items.end(), [](const Json& item) { return item.is_object(); }))
                throw FormatError(": a list of objects is expected");
            for (const Json& item : items) add(item);
        });
    };
    forEach("components", [&](const Json& component) { base["components"].push_back(component); });
    Json added = Json::array();  // apart from the others, since children of the same file aren't merged with each other
    forEach("children", [&](const Json& child) { MergeChild(base, added, child, location); });
    for (Json& child : added) base["children"].push_back(std::move(child));
    // Runs after components and children were added, so that paths can name them, and before
    // "set", so that "set" can change the fields of what was just exchanged.
    if (change.contains("replace"))
        for (const auto& [path, value] : change["replace"].items()) Guard(location + path, [&] { Replace(base, path, value, location); });
    if (change.contains("set"))
        for (const auto& [path, value] : change["set"].items()) Guard(location + path, [&] { SetField(base, path, value); });
}

void TemplateResolver::MergeChild(Json& base, Json& added, const Json& child, const std::string& location) {
    const std::string name = child.value("name", ""), childLocation = location + name + "/";
    Json* existing = FindChild(base, name);
    // A child with its own "extends" is added as a new one even if the base has a child of that
    // name; without it, the change is merged in place.
    if (existing && !child.contains("extends")) Merge(*existing, child, childLocation);
    else added.push_back(ReadChild(child, childLocation));
}

/// A child that can't be read becomes an empty object, for code that only needs its position.
Json TemplateResolver::ReadChild(const Json& child, const std::string& location) {
    Json read;
    // Merge guards single fields itself, so a wrong field doesn't cost the child its contents; an
    // unreadable "extends" does.
    if (!Guard(location, [&] { read = Resolve(child, location); })) read = WithoutContents(child);
    return read;
}

/// Handles an entry of "replace". `target` is the path of a component or a child.
void TemplateResolver::Replace(Json& base, const std::string& target, const Json& value, const std::string& location) {
    const auto [objectPath, name] = SplitObjectPath(target);
    Json* object = FindObject(base, objectPath);
    std::string members;
    Json* component = object ? FindComponent(*object, name, members) : nullptr;
    // Text left after the key, as in "Engine.BoxCollider.size", means a field and not a component.
    // The name can then still be that of a child.
    if (!members.empty()) component = nullptr;
    Json* found = component || !object ? component : FindChild(*object, name);
    if (!found || (value.is_string() && !component)) throw FormatError(": there is no such component or child to replace");
    // Changes only the class: the other fields and RootsAbove stay, so inherited references still
    // start at the same roots. Replacing the component by an object drops both.
    if (value.is_string()) {
        (*found)["class"] = value;
    } else if (value.is_null()) {
        // `found` points into this very list, whose elements lie in one block, so its distance
        // from the front is the index to erase: 2 for the third child.
        Json& list = (*object)[component ? "components" : "children"];
        list.erase(list.begin() + (found - &list.front()));
    } else if (component) {
        *found = value;
    } else {
        // Read like any other child, so it may extend a template. It keeps the old name whatever
        // the new value says, so paths to it still work.
        Json child = ReadChild(value, location + target + "/");
        child["name"] = name;
        *found = std::move(child);
    }
}

}  // namespace Engine
