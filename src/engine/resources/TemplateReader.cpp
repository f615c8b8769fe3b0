/*
 * Builds the object tree of a resolved template in two passes. The first creates objects and
 * components depth-first, sets each object's own fields and notes the fields of each component.
 * The second, run by the caller through `fill`, sets those component fields, when references can
 * find any object in the tree. Errors in single fields or components are logged with their
 * location, and the rest is still built.
 */
#include "engine/resources/TemplateReader.h"

#include <nlohmann/json.hpp>

#include "engine/resources/TemplateResolver.h"
#include "engine/scene/Layers.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

/// Creates the objects and components of a document. Their fields are set at the end, when all can refer to each other.
class TemplateReader::Builder {
public:
    explicit Builder(const std::string& path) : path(path) {}

    std::unique_ptr<SceneObject> BuildRoot(const Json& json) {
        // The root is named after the last part of the path: "Prefabs/Door" gives "Door", and so
        // does "Door", as npos + 1 is 0. Its location is empty, so those of its children start
        // with their own names.
        std::unique_ptr<SceneObject> object = Build(json, path.substr(path.rfind('/') + 1), "");
        root = &object->GetTransform();
        return object;
    }

    // The tree must still exist, since the pending entries hold plain pointers into it.
    void FillComponents() const {
        for (const Pending& each : pending) {
            const auto find = [this, &each](const TypeInfo& target, const std::string& text) { return Find(target, text, each.roots); };
            const TypeInfo& type = each.component->Type();
            ReadFields(each.fields, {&type, type.fromObject(each.component)}, ReferenceResolver(find), path, each.location);
        }
    }

private:
    // A component that has been created but whose fields aren't set yet.
    struct Pending {
        Component* component;
        std::string location;
        Json fields;
        std::vector<const Transform*> roots;  // where the paths in its references can start, besides the root of the whole tree
    };

    template <class F>
    void Guard(const std::string& location, F&& read) const {
        try {
            read();
        } catch (const std::exception& error) {
            LogContentError(path, location, error);
        }
    }

    std::unique_ptr<SceneObject> Build(const Json& json, const std::string& defaultName, const std::string& location) {
        // Whether there is a "rect" has to be known on creation; ReadOwnFields later reads it into
        // the RectTransform under the same condition.
        std::unique_ptr<SceneObject> object(SceneObject::Make(json.value("name", defaultName), json.contains("rect"), true));
        Transform& transform = *object->transform;
        ReadOwnFields(*object, json, location);
        // Pushed before the components are added, so that an object counts as the nearest of its
        // own ancestors.
        ancestors.push_back(&transform);
        if (json.contains("components")) {
            ComponentKeys keys;
            for (const Json& component : json["components"]) {
                const std::string key = location + keys.Next(component);
                Guard(key, [&] { AddComponent(*object, component, key); });
            }
        }
        if (json.contains("children"))
            for (const Json& child : json["children"]) {
                // Locations grow with the depth: a child "Handle" of "Door/" gets "Door/Handle/".
                // The links below make the child part of the tree, so the unique_ptr gives it up.
                SceneObject* added = Build(child, "Object", location + child.value("name", "Object") + "/").release();
                added->transform->parent = &transform;
                transform.children.push_back(added->transform);
            }
        ancestors.pop_back();
        return object;
    }

    // Fields that are absent keep the values the object was created with.
    void ReadOwnFields(SceneObject& object, const Json& json, const std::string& location) const {
        Transform& transform = *object.transform;
        const auto read = [&](const char* field, auto&& take) {
            if (json.contains(field)) Guard(location + field, [&] { take(json[field]); });
        };
        read("active", [&](const Json& value) { ReadJson(value, object.active); });
        read("layer", [&](const Json& value) {
            object.layer = value.is_number() ? value.get<int>() : Layers::ByName(value.get<std::string>());
            if (object.layer < 0 || object.layer > 31) throw FormatError(": there is no such layer");
        });
        read("position", [&](const Json& value) {
            // Read into a copy, so that a value that can't be read doesn't reach the transform.
            Vector3 position = transform.localPosition;
            ReadJson(value, position);
            transform.SetLocalPosition(position);
        });
        read("scale", [&](const Json& value) { ReadJson(value, transform.localScale); });
        read("rotation", [&](const Json& value) {
            Vector3 angles;
            ReadJson(value, angles);
            transform.localRotation = Euler(angles);
        });
        read("rect", [&](const Json& value) { ReadJson(value, *object.GetRectTransform()); });
    }

    void AddComponent(SceneObject& object, const Json& component, const std::string& location) {
        const TypeInfo* type = Types::Find(component.value("class", ""));
        // The colon at the start makes DescribeContentError append the text to the location
        // without a dot.
        if (!type || !type->IsA(TypeOf<Component>())) throw FormatError(": there is no such component class");
        bool enabled = true;
        // Read before the component is added, since AddComponent needs it. A wrong value is
        // logged, and the component stays enabled.
        if (component.contains("enabled")) Guard(location + ".enabled", [&] { ReadJson(component["enabled"], enabled); });
        std::vector<const Transform*> roots;
        // Levels count upwards from this object and must be less than the number of ancestors.
        // With House, Door and Handle on the stack, 0 is Handle and 2 is House.
        if (component.contains(TemplateResolver::RootsAbove))
            for (const Json& levels : component[TemplateResolver::RootsAbove]) roots.push_back(*(ancestors.rbegin() + levels.get<int>()));
        Component* added = object.AddComponent(*type, enabled);
        Json fields = component;
        // These are consumed here and aren't fields of the component.
        for (const char* field : {"class", "enabled", TemplateResolver::RootsAbove}) fields.erase(field);
        pending.push_back({added, location, std::move(fields), std::move(roots)});
    }

    // A text with "@" and any reference to an asset is a content path. Everything else is a path
    // in the tree, tried from each of the roots in order and finally from the root of the whole
    // tree.
    Object* Find(const TypeInfo& target, const std::string& text, const std::vector<const Transform*>& roots) const {
        if (text.starts_with('@')) return Resources::Load(std::string_view(text).substr(1), target);
        if (target.IsA(TypeOf<Asset>())) return Resources::Load(text, target);
        for (const Transform* from : roots)
            if (Object* found = FindBelow(*from, target, text)) return found;
        return FindBelow(*root, target, text);
    }

    static Object* FindBelow(const Transform& from, const TypeInfo& target, const std::string& text) {
        const Transform* found = from.Find(text);
        if (!found) return nullptr;
        if (target.IsA(TypeOf<SceneObject>())) return &found->Owner();
        // Null if the object lacks the component, in which case Find goes on with the next root.
        return found->Owner().GetComponent(target);
    }

    std::string path;
    const Transform* root = nullptr;
    std::vector<const Transform*> ancestors;  // from the root to the object being built
    std::vector<Pending> pending;
};

std::unique_ptr<SceneObject> TemplateReader::Build(const Json& resolved, const std::string& path, std::function<void()>& fill) {
    // Shared with `fill`, which keeps the pending fields alive after this method returns.
    const auto builder = std::make_shared<Builder>(path);
    std::unique_ptr<SceneObject> root = builder->BuildRoot(resolved);
    fill = [builder] { builder->FillComponents(); };
    return root;
}

}  // namespace Engine
