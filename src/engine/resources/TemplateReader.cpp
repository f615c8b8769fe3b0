#include <algorithm>
#include <fstream>
#include <nlohmann/json.hpp>
#include <set>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Layers.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

namespace {

const std::set<std::string> objectFields = {"name", "active", "layer", "position", "rotation", "scale", "rect"};

Json ReadDocument(const std::string& path) {
    const auto file = Resources::FindFile(path);
    if (!file) throw FormatError("it extends \"" + path + "\", which is not there");
    std::ifstream stream(*file);
    return Json::parse(stream, nullptr, true, true);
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
    while (at && begin < path.size()) {
        const size_t end = std::min(path.find('/', begin), path.size());
        at = FindChild(*at, path.substr(begin, end - begin));
        begin = end + 1;
    }
    return at;
}

/// Names an object's components, handed in one after the other: "Class", then "Class#2".
class ComponentKeys {
public:
    std::string Next(const Json& component) {
        const auto name = component.value("class", "");
        const int number = ++seen[name];
        return number == 1 ? name : name + "#" + std::to_string(number);
    }

private:
    std::unordered_map<std::string, int> seen;
};

/// The component named "Class" or "Class#2" at the start of the text; `rest` is what follows.
Json* FindComponent(Json& object, const std::string& text, std::string& rest) {
    ComponentKeys keys;
    Json* best = nullptr;
    size_t length = 0;
    if (!object.contains("components")) return nullptr;
    for (Json& component : object["components"]) {
        const std::string key = keys.Next(component);
        const bool matches = text.starts_with(key) && (text.size() == key.size() || text[key.size()] == '.');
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

std::vector<std::string> SplitMembers(const std::string& text) {
    std::vector<std::string> parts;
    for (size_t begin = 0; begin <= text.size();) {
        const size_t end = std::min(text.find('.', begin), text.size());
        parts.push_back(text.substr(begin, end - begin));
        begin = end + 1;
    }
    return parts;
}

/// The place of "Wheel/Engine.MeshRenderer.material" or of "Wheel.active".
Json* FindField(Json& root, const std::string& text) {
    const auto [objectPath, field] = SplitObjectPath(text);
    std::string members;
    Json* object = FindObject(root, objectPath);
    Json* at = object ? FindComponent(*object, field, members) : nullptr;
    for (size_t dot = text.find('.'); !at && dot != std::string::npos; dot = text.find('.', dot + 1)) {
        members = text.substr(dot + 1);
        if (objectFields.contains(members.substr(0, members.find('.')))) at = FindObject(root, text.substr(0, dot));
    }
    if (!at && objectFields.contains(text.substr(0, text.find('.')))) {
        at = &root;
        members = text;
    }
    if (!at || members.empty()) return nullptr;
    for (const std::string& member : SplitMembers(members))
        at = at->is_array() ? &at->at(static_cast<size_t>(std::stoul(member))) : &(*at)[member];
    return at;
}

/// How far above a component lies the root that its references start from, when it came out of
/// another template.
constexpr const char* RootAbove = "#rootAbove";

void MarkRoots(Json& object, int depth = 0) {
    if (object.contains("components"))
        for (Json& component : object["components"])
            if (!component.contains(RootAbove)) component[RootAbove] = depth;
    if (object.contains("children"))
        for (Json& child : object["children"]) MarkRoots(child, depth + 1);
}

/// Puts another class, another component or child, or nothing in the place of one.
void Replace(Json& base, const std::string& place, const Json& value, const std::string& path) {
    const auto [objectPath, name] = SplitObjectPath(place);
    Json* object = FindObject(base, objectPath);
    std::string rest;
    Json* component = object ? FindComponent(*object, name, rest) : nullptr;
    if (!rest.empty()) component = nullptr;
    Json* found = component || !object ? component : FindChild(*object, name);
    if (!found || (value.is_string() && !component)) throw FormatError(place + ": there is no such component or child to replace");
    if (value.is_string()) {
        (*found)["class"] = value;
    } else if (value.is_null()) {
        Json& list = (*object)[component ? "components" : "children"];
        list.erase(list.begin() + (found - &list.front()));
    } else if (component) {
        *found = value;
    } else {
        Json child = TemplateReader::Resolve(value, path);
        child["name"] = name;
        *found = std::move(child);
    }
}

void Merge(Json& base, const Json& change, const std::string& path) {
    static const std::set<std::string> parts = {"components", "children", "extends", "set", "replace"};
    for (const auto& [key, value] : change.items()) {
        if (parts.contains(key)) continue;
        if (!objectFields.contains(key)) throw FormatError(key + ": an object template has no such field");
        if (key == "rect" && value.is_object() && base.contains(key)) base[key].update(value);
        else base[key] = value;
    }
    if (change.contains("components"))
        for (const Json& component : change["components"]) base["components"].push_back(component);
    if (change.contains("children")) {
        for (const Json& child : change["children"]) {
            Json* same = FindChild(base, child.value("name", ""));
            if (same && !child.contains("extends")) Merge(*same, child, path);
            else base["children"].push_back(TemplateReader::Resolve(child, path));
        }
    }
    if (change.contains("replace"))
        for (const auto& [place, value] : change["replace"].items()) Replace(base, place, value, path);
    if (change.contains("set"))
        for (const auto& [place, value] : change["set"].items()) {
            Json* field = FindField(base, place);
            if (!field) throw FormatError(place + ": there is no such component or field to set");
            *field = value;
        }
}

}  // namespace

Json TemplateReader::Resolve(const Json& json, const std::string& path) {
    Json base = Json::object();
    if (json.contains("extends")) {
        static thread_local std::vector<std::string> reading;
        const auto name = json["extends"].get<std::string>();
        if (std::find(reading.begin(), reading.end(), name) != reading.end()) throw FormatError("\"" + name + "\" extends itself");
        reading.push_back(name);
        try {
            base = Resolve(ReadDocument(name), name);
            MarkRoots(base);
        } catch (...) {
            reading.pop_back();
            throw;
        }
        reading.pop_back();
    }
    Merge(base, json, path);
    return base;
}

/// Makes the objects and components of one document. Their fields come last, once all can refer to each other.
class TemplateReader::Builder {
public:
    explicit Builder(const std::string& path) : path(path) {}

    std::unique_ptr<SceneObject> BuildRoot(const Json& json) {
        std::unique_ptr<SceneObject> object = Build(json, path.substr(path.rfind('/') + 1), "");
        root = &object->GetTransform();
        return object;
    }

    void FillComponents() const {
        for (const Pending& each : pending) {
            const auto find = [this, &each](const TypeInfo& target, const std::string& text) { return Find(target, text, each.root); };
            const TypeInfo& type = each.component->Type();
            ReadFields(each.fields, {&type, type.fromObject(each.component)}, ReferenceResolver(find), path, each.place);
        }
    }

private:
    struct Pending {
        Component* component;
        std::string place;
        Json fields;
        const Transform* root;  // none for that of the whole tree
    };

    template <class F>
    void Guard(const std::string& place, F&& read) const {
        try {
            read();
        } catch (const std::exception& error) {
            LogContentError(path, place, error);
        }
    }

    std::unique_ptr<SceneObject> Build(const Json& json, const std::string& usualName, const std::string& place) {
        std::unique_ptr<SceneObject> object(SceneObject::Make(json.value("name", usualName), json.contains("rect"), true));
        Transform& transform = *object->transform;
        ReadOwnFields(*object, json, place);
        line.push_back(&transform);
        if (json.contains("components")) {
            ComponentKeys keys;
            for (const Json& component : json["components"]) {
                const std::string key = place + keys.Next(component);
                Guard(key, [&] { AddComponent(*object, component, key); });
            }
        }
        if (json.contains("children"))
            for (const Json& child : json["children"]) {
                SceneObject* made = Build(child, "Object", place + child.value("name", "Object") + "/").release();
                made->transform->parent = &transform;
                transform.children.push_back(made->transform);
            }
        line.pop_back();
        return object;
    }

    void ReadOwnFields(SceneObject& object, const Json& json, const std::string& place) const {
        Transform& transform = *object.transform;
        const auto read = [&](const char* field, auto&& take) {
            if (json.contains(field)) Guard(place + field, [&] { take(json[field]); });
        };
        read("active", [&](const Json& value) { ReadJson(value, object.active); });
        read("layer", [&](const Json& value) {
            object.layer = value.is_number() ? value.get<int>() : Layers::ByName(value.get<std::string>());
            if (object.layer < 0 || object.layer > 31) throw FormatError(": there is no such layer");
        });
        read("position", [&](const Json& value) { ReadJson(value, transform.localPosition); });
        read("scale", [&](const Json& value) { ReadJson(value, transform.localScale); });
        read("rotation", [&](const Json& value) {
            Vector3 angles;
            ReadJson(value, angles);
            transform.localRotation = Euler(angles);
        });
        read("rect", [&](const Json& value) { ReadJson(value, *object.GetRectTransform()); });
    }

    void AddComponent(SceneObject& object, const Json& component, const std::string& place) {
        const TypeInfo* type = Types::Find(component.value("class", ""));
        if (!type || !type->IsA(TypeOf<Component>())) throw FormatError(": there is no such class of components");
        bool enabled = true;
        if (component.contains("enabled")) Guard(place + ".enabled", [&] { ReadJson(component["enabled"], enabled); });
        const int above = component.value(RootAbove, -1);
        const Transform* start = above < 0 ? nullptr : line[line.size() - 1 - static_cast<size_t>(above)];
        Component* made = object.AddComponent(*type, enabled);
        Json fields = component;
        for (const char* own : {"class", "enabled", RootAbove}) fields.erase(own);
        pending.push_back({made, place, std::move(fields), start});
    }

    Object* Find(const TypeInfo& target, const std::string& text, const Transform* start) const {
        if (text.starts_with('@')) return Resources::Load(std::string_view(text).substr(1), target);
        if (target.IsA(TypeOf<Asset>())) return Resources::Load(text, target);
        const Transform* found = start ? start->Find(text) : nullptr;
        if (!found) found = root->Find(text);
        if (!found) return nullptr;
        if (target.IsA(TypeOf<SceneObject>())) return &found->Owner();
        return found->Owner().GetComponent(target);
    }

    std::string path;
    const Transform* root = nullptr;
    std::vector<const Transform*> line;  // from the root to the object being built
    std::vector<Pending> pending;
};

std::unique_ptr<SceneObject> TemplateReader::Build(const Json& resolved, const std::string& path, std::function<void()>& fill) {
    const auto builder = std::make_shared<Builder>(path);
    std::unique_ptr<SceneObject> root = builder->BuildRoot(resolved);
    fill = [builder] { builder->FillComponents(); };
    return root;
}

}  // namespace Engine
