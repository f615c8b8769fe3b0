#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

class RectTransform;

/// A named object with a transform, components and children.
///
/// Templates consist of the same objects; they never wake, and Instantiate copies them.
class SceneObject final : public Object {
public:
    /// Creates an active object at the top level or under a parent, with an identity transform.
    static SceneObject* Create(std::string name, Transform* parent = nullptr);
    /// The same with a RectTransform, for user interfaces.
    static SceneObject* CreateRect(std::string name, Transform* parent = nullptr);
    SceneObject(const SceneObject&) = delete;
    SceneObject& operator=(const SceneObject&) = delete;
    ~SceneObject() override;

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    int Layer() const { return layer; }
    void SetLayer(int value) { layer = value; }
    void SetLayerRecursively(int value);

    /// Its own flag. It is only active in the scene if all its parents are active too.
    bool IsActive() const { return active; }
    void SetActive(bool value);
    bool IsActiveInHierarchy() const { return activeInScene; }
    bool IsTemplate() const { return isTemplate; }
    /// Destroyed, but still in memory until the end of the frame.
    bool IsDestroying() const { return destroying; }

    Transform& GetTransform() const { return *transform; }
    RectTransform* GetRectTransform() const;

    template <class T>
    T* AddComponent(bool enabled = true) {
        return static_cast<T*>(AddComponent(TypeOf<T>(), enabled));
    }
    /// By class, as in JSON.
    Component* AddComponent(const TypeInfo& type, bool enabled = true);

    /// T may be a class or an interface.
    template <class T>
    T* GetComponent() const;
    template <class T>
    std::vector<T*> GetComponents() const;
    /// The nearest one, on this object or a parent.
    template <class T>
    T* GetComponentInParent(bool withInactive = false) const;
    /// Depth first, this object included.
    template <class T>
    T* GetComponentInChildren(bool withInactive = false) const;
    template <class T>
    std::vector<T*> GetComponentsInChildren(bool withInactive = false) const;
    /// For a class or interface known only at run time.
    Component* GetComponent(const TypeInfo& type) const;
    /// Like GetComponent, but throws an error naming the class and the object if it is missing.
    template <class T>
    T& RequireComponent() const;

    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

private:
    friend class Component;
    friend class Transform;
    friend class Scene;
    friend class Instantiation;
    friend class TemplateReader;

    explicit SceneObject(std::string name) : name(std::move(name)) {}
    static SceneObject* Make(std::string name, bool withRect, bool isTemplate);
    static SceneObject* AddToScene(SceneObject* object, Transform* parent);
    void Attach(std::unique_ptr<Component> component, const TypeInfo& type, bool enabled);
    void UpdateActivity(bool parentActive);
    void Activate();
    void Deactivate();

    std::string name;
    Transform* transform = nullptr;
    std::vector<std::unique_ptr<Component>> components;  // the transform comes first
    int layer = 0;
    bool active = true;
    bool activeInScene = false;
    bool isTemplate = false;
    bool destroying = false;

    REFLECT(SceneObject, Object)
};

/// Copies a template or a live object with all its children. The copy wakes before the call returns. References
/// within the original point into the copy; others are kept. T may be SceneObject or a component, in which case
/// the copy's component is returned.
template <class T>
T* Instantiate(T* original, Transform* parent = nullptr);
/// With a pose in world space.
template <class T>
T* Instantiate(T* original, const Vector3& position, const Quaternion& rotation, Transform* parent = nullptr);

/// Destroys an object with its children, or a single component, at the end of this frame, or after a delay in scaled
/// seconds. No-op for null and for objects already destroyed.
void Destroy(Object* object, float delay = 0);
/// Runs OnDisable and OnDestroy before it returns. The memory is freed at the end of the frame.
void DestroyNow(Object* object);

}  // namespace Engine

#include "engine/scene/Transform.h"
