/*
 * Clones a scene object together with its components and everything below it. Copy first builds
 * the bare tree and notes the counterpart of each original, and only then fills in the fields
 * through CopyMembers, which goes through the reflected members of a type and its bases. MapValue
 * makes each shallow field copy independent: references into the copied tree are redirected to the
 * counterparts, those to other objects stay. Parent, layout and pose follow, and activation comes
 * last, so that Wake runs on a finished copy.
 */
#include <unordered_map>

#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneState.h"

namespace Engine {

namespace {

using ObjectMap = std::function<Object*(Object*)>;

/// Whether values of this type can contain references, or own something that copies must not share.
bool NeedsMapping(const TypeInfo& type) {
    static auto* known = new std::unordered_map<const TypeInfo*, bool>();
    const auto [entry, isNew] = known->emplace(&type, false);  // false during the search, since types can be recursive
    if (!isNew) return entry->second;
    bool needs = false;
    switch (type.kind) {
        case TypeKind::Reference:
        case TypeKind::Owned:
            needs = true;
            break;
        case TypeKind::List:
            needs = NeedsMapping(type.list->element());
            break;
        case TypeKind::Map:
            needs = NeedsMapping(type.map->value()) || NeedsMapping(type.map->key());
            break;
        case TypeKind::Optional:
            needs = NeedsMapping(type.optional->element());
            break;
        case TypeKind::Record:
            type.ForEachMember(nullptr, [&](const Member& member, void*) { needs = needs || NeedsMapping(member.type()); });
            break;
        default:
            break;
    }
    // Looks the type up again because the recursive calls above may have added entries, and a
    // rehash invalidates the iterator in entry.
    return (*known)[&type] = needs;
}

/// Makes a shallow copy independent: references are mapped, owned records are copied.
void MapValue(const TypeInfo& type, void* value, const ObjectMap& map) {
    // Ends the walk early for plain data, so a list of a thousand floats costs one lookup rather
    // than a thousand visits.
    if (!NeedsMapping(type)) return;
    switch (type.kind) {
        case TypeKind::Reference:
            if (Object* object = type.reference->get(value)) type.reference->set(value, map(object));
            break;
        case TypeKind::Owned: {
            if (!type.owned->get(value)) break;
            const TypeInfo& valueType = type.owned->runTimeType(value);
            // The value still shares its record with the source here. This second handle keeps
            // that record within reach after create has put a new one of the same run-time type
            // into value; without it there would be nothing to copy from.
            std::shared_ptr<void> original = Any::Make(type).Share();
            type.copy(original.get(), value);
            if (!type.owned->create(value, valueType)) break;  // can't be copied: stays shared
            const auto address = [&](const void* pointer) {
                Object* object = type.owned->object(pointer);
                return object && valueType.fromObject ? valueType.fromObject(object) : type.owned->get(pointer);
            };
            Instantiation::CopyMembers(valueType, address(value), address(original.get()), map);
            break;
        }
        case TypeKind::List:
            for (size_t i = 0; i < type.list->count(value); ++i) MapValue(type.list->element(), type.list->at(value, i), map);
            break;
        case TypeKind::Map:
            for (size_t i = 0; i < type.map->count(value); ++i) {
                MapValue(type.map->key(), const_cast<void*>(type.map->keyAt(value, i)), map);
                MapValue(type.map->value(), type.map->valueAt(value, i), map);
            }
            break;
        case TypeKind::Optional:
            if (void* inner = type.optional->get(value)) MapValue(type.optional->element(), inner, map);
            break;
        case TypeKind::Record:
            type.ForEachMember(value, [&](const Member& member, void* owner) {
                if (member.field) MapValue(member.type(), member.field(owner), map);
            });
            break;
        default:
            break;
    }
}

}  // namespace

// Bases come first, with both addresses adjusted by toBase; without toBase the address stays the
// same.
void Instantiation::CopyMembers(const TypeInfo& type, void* target, const void* source, const ObjectMap& map) {
    if (type.base) {
        void* from = const_cast<void*>(source);
        const bool cast = type.toBase != nullptr;
        CopyMembers(type.base(), cast ? type.toBase(target) : target, cast ? type.toBase(from) : from, map);
    }
    for (const Member& member : type.ownMembers) {
        if (member.field) {
            member.type().copy(member.field(target), member.field(const_cast<void*>(source)));
            // Must follow the copy: only then does the target hold the source's references, which
            // still point to the originals.
            MapValue(member.type(), member.field(target), map);
        } else if (member.CanBeSet()) {
            // A property has no address to work on in place, so its value is mapped in a temporary
            // and the setter sees only the final one.
            const Any value = Any::Make(member.type());
            member.Get(source, value.Data());
            MapValue(member.type(), value.Data(), map);
            member.Set(target, value.Data());
        }
    }
}

// Given a component, this clones its whole object and returns the counterpart of that component,
// not the object.
Object* Instantiation::Copy(const Object& original, Transform* parent, const Pose* pose) {
    const auto* object = dynamic_cast<const SceneObject*>(&original);
    const auto* component = dynamic_cast<const Component*>(&original);
    if (component) object = component->owner;
    if (!object) throw ArgumentError("Only scene objects and components can be instantiated", "original");

    // First all objects and components, then their fields, so that references can be mapped to the copies.
    std::vector<std::pair<const Component*, Component*>> pairs;
    std::unordered_map<const Object*, Object*> copies;
    const auto build = [&](const auto& self, const SceneObject& from, Transform* newParent) -> SceneObject* {
        // The last argument makes the copy a live object even if the original is a template.
        SceneObject* to = SceneObject::Make(from.name, from.GetRectTransform() != nullptr, false);
        to->layer = from.layer;
        to->active = from.active;
        copies[&from] = to;
        for (const auto& each : from.components) {
            // Gets no entry in copies, so references to it keep pointing to the original, and Copy
            // returns null if it was the one asked for.
            if (each->destroying) continue;
            // Make has already created the transform, and an object has only one, so it is paired
            // instead of created again.
            Component* copy = to->transform;
            if (each.get() != from.transform) {
                copy = static_cast<Component*>(each->type->create());
                to->Attach(std::unique_ptr<Component>(copy), *each->type, each->enabled);
            }
            copies[each.get()] = copy;
            pairs.emplace_back(each.get(), copy);
        }
        Transform& transform = *to->transform;
        transform.localPosition = from.transform->localPosition;
        transform.localRotation = from.transform->localRotation;
        transform.localScale = from.transform->localScale;
        if (newParent) {
            transform.parent = newParent;
            newParent->children.push_back(&transform);
        } else {
            SceneState::Get().roots.push_back(to);
        }
        for (const Transform* child : from.transform->children)
            if (!child->owner->destroying) self(self, *child->owner, &transform);
        return to;
    };
    SceneObject* copy = build(build, *object, nullptr);

    // In a tree A with a child B, a reference to B becomes one to the copy of B, while one to a
    // camera elsewhere comes back unchanged.
    const ObjectMap map = [&](Object* each) {
        const auto found = copies.find(each);
        return found == copies.end() ? each : found->second;
    };
    for (const auto& [from, to] : pairs) {
        const TypeInfo& type = *from->type;
        CopyMembers(type, type.fromObject(to), type.fromObject(const_cast<Component*>(from)), map);
    }

    if (parent) copy->transform->SetParent(parent, false);
    // Each updates the rectangles below it, up to the next plain transform.
    for (const auto& [from, to] : pairs)
        if (auto* rect = dynamic_cast<RectTransform*>(to); rect && !dynamic_cast<RectTransform*>(rect->Parent())) rect->Refresh();
    if (pose) copy->transform->SetPositionAndRotation(pose->position, pose->rotation);
    // Without a parent the copy is a root, which counts as having an active parent.
    copy->UpdateActivity(!parent || parent->Owner().IsActiveInHierarchy());
    const auto result = copies.find(&original);
    return result == copies.end() ? nullptr : result->second;
}

}  // namespace Engine
