#pragma once
namespace Engine {

template <class T>
T* SceneObject::GetComponent() const {
    for (const auto& component : components)
        if (component->IsAlive())
            if (T* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetComponents() const {
    std::vector<T*> result;
    for (const auto& component : components)
        if (component->IsAlive())
            if (T* found = dynamic_cast<T*>(component.get())) result.push_back(found);
    return result;
}

template <class T>
T* SceneObject::GetComponentInParent(bool withInactive) const {
    for (const Transform* level = transform; level; level = level->Parent())
        if (withInactive || level->Owner().IsActiveInHierarchy() || level->Owner().IsTemplate())
            if (T* found = level->Owner().GetComponent<T>()) return found;
    return nullptr;
}

template <class T>
T* SceneObject::GetComponentInChildren(bool withInactive) const {
    if (!withInactive && !active) return nullptr;
    if (T* found = GetComponent<T>()) return found;
    for (const Transform* child : transform->Children())
        if (T* found = child->Owner().GetComponentInChildren<T>(withInactive)) return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetComponentsInChildren(bool withInactive) const {
    std::vector<T*> result;
    const auto visit = [&](const auto& self, const SceneObject& object) -> void {
        if (!withInactive && !object.active) return;
        for (T* found : object.GetComponents<T>()) result.push_back(found);
        for (const Transform* child : object.transform->Children()) self(self, child->Owner());
    };
    visit(visit, *this);
    return result;
}

template <class T>
T& SceneObject::RequireComponent() const {
    if (T* found = GetComponent<T>()) return *found;
    throw InvalidOperationError("There is no " + TypeOf<T>().FullName() + " on " + name);
}

template <class T>
T* Component::GetComponent() const {
    return owner->GetComponent<T>();
}
template <class T>
T* Component::GetComponentInParent(bool withInactive) const {
    return owner->GetComponentInParent<T>(withInactive);
}
template <class T>
T* Component::GetComponentInChildren(bool withInactive) const {
    return owner->GetComponentInChildren<T>(withInactive);
}
template <class T>
std::vector<T*> Component::GetComponentsInChildren(bool withInactive) const {
    return owner->GetComponentsInChildren<T>(withInactive);
}

/// The implementation of Instantiate. Only reflected members are copied.
class Instantiation {
public:
    struct Pose {
        Vector3 position;
        Quaternion rotation;
    };
    /// Copies the whole object that the given object or component belongs to; returns its counterpart.
    static Object* Copy(const Object& original, Transform* parent, const Pose* pose);
    /// Copies the reflected members of a component or asset. `map` returns what a reference should refer to in
    /// the copy.
    static void CopyMembers(const TypeInfo& type, void* target, const void* source, const std::function<Object*(Object*)>& map);
};

template <class T>
T* Instantiate(T* original, Transform* parent) {
    if (!original) throw ArgumentNullError("original", "The object to instantiate is null");
    return dynamic_cast<T*>(Instantiation::Copy(*AsObject(original), parent, nullptr));
}

template <class T>
T* Instantiate(T* original, const Vector3& position, const Quaternion& rotation, Transform* parent) {
    if (!original) throw ArgumentNullError("original", "The object to instantiate is null");
    const Instantiation::Pose pose{position, rotation};
    return dynamic_cast<T*>(Instantiation::Copy(*AsObject(original), parent, &pose));
}

}  // namespace Engine
