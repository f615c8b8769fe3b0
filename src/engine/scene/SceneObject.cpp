/*
 * Creates scene objects, attaches their components and passes activity down the tree. Make builds
 * an object with nothing but its transform; AddToScene makes it a root, moves it below its parent
 * and only then calls UpdateActivity. That compares the wanted state with activeInScene and starts
 * Activate or Deactivate, which run the callbacks of the object's components before going on to
 * its children.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/Log.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneState.h"

namespace Engine {

SceneObject* SceneObject::Make(std::string name, bool withRect, bool isTemplate) {
    auto* object = new SceneObject(std::move(name));
    object->isTemplate = isTemplate;
    // Templates aren't counted, here or in the destructor, so both must see the same isTemplate.
    if (!isTemplate) ++SceneState::Get().objectCount;
    std::unique_ptr<Transform> transform(withRect ? new RectTransform() : new Transform());
    object->transform = transform.get();
    // Attached first, so the transform is at the front of components and is woken before the
    // others.
    object->Attach(std::move(transform), withRect ? TypeOf<RectTransform>() : TypeOf<Transform>(), true);
    return object;
}

SceneObject* SceneObject::Create(std::string name, Transform* parent) { return AddToScene(Make(std::move(name), false, false), parent); }
SceneObject* SceneObject::CreateRect(std::string name, Transform* parent) { return AddToScene(Make(std::move(name), true, false), parent); }

SceneObject* SceneObject::AddToScene(SceneObject* object, Transform* parent) {
    SceneState::Get().roots.push_back(object);
    if (parent) object->transform->SetParent(parent, false);
    object->UpdateActivity(!parent || parent->Owner().IsActiveInHierarchy());
    return object;
}

SceneObject::~SceneObject() {
    if (!isTemplate) {
        --SceneState::Get().objectCount;
        return;
    }
    for (Transform* child : transform->children) delete child->owner;  // templates own their trees; the scene destroys the others
}

void SceneObject::SetLayerRecursively(int value) {
    layer = value;
    for (Transform* child : transform->children) child->owner->SetLayerRecursively(value);
}

RectTransform* SceneObject::GetRectTransform() const { return dynamic_cast<RectTransform*>(transform); }

void SceneObject::Attach(std::unique_ptr<Component> component, const TypeInfo& type, bool enabled) {
    component->owner = this;
    component->type = &type;
    component->enabled = enabled;
    // Grows with each attachment, so it records the order across all objects.
    component->sequence = SceneState::Get().nextSequence++;
    components.push_back(std::move(component));
}

Component* SceneObject::AddComponent(const TypeInfo& type, bool enabled) {
    if (!type.IsA(TypeOf<Component>()) || !type.create)
        throw ArgumentError(type.FullName() + " is not a component that can be created", "type");
    if (type.IsA(TypeOf<Transform>())) throw InvalidOperationError("An object has exactly one transform");
    auto* component = static_cast<Component*>(type.create());
    Attach(std::unique_ptr<Component>(component), type, enabled);
    // On an inactive object the new component isn't woken until Activate.
    if (activeInScene) {
        component->Wake();
        component->ApplyRunning();
    }
    return component;
}

Component* SceneObject::GetComponent(const TypeInfo& type) const {
    // Destroyed components stay in the list until RunDestroys compacts it, hence the test for
    // life.
    for (const auto& component : components)
        if (component->IsAlive() && (component->type->IsA(type) || type.IsInstance(*component))) return component.get();
    return nullptr;
}

void SceneObject::SetActive(bool value) {
    if (active == value) return;
    active = value;
    // A template only stores the flag; its copies take it over.
    if (isTemplate) return;
    const Transform* parent = transform->Parent();
    UpdateActivity(!parent || parent->Owner().activeInScene);
}

void SceneObject::UpdateActivity(bool parentActive) {
    const bool should = active && parentActive && !isTemplate;
    if (should == activeInScene) return;
    if (should) Activate();
    else Deactivate();
}

// Callbacks may change anything: deactivate this object, add components, move children. Destroyed objects stay
// in memory until the end of the frame, so check before each step and continue.
void SceneObject::Activate() {
    // Set before the callbacks, so a component added by one of them is woken by AddComponent at
    // once. The loop below then reaches it again, as it reads the size anew each time.
    activeInScene = true;
    for (size_t i = 0; i < components.size(); ++i) {
        components[i]->Wake();
        if (!activeInScene) return;
        components[i]->ApplyRunning();
        if (!activeInScene) return;
    }
    if (destroying) return;  // by one of its own callbacks; its children needn't start
    // A copy, since callbacks may change the list; each child is therefore checked for its parent
    // again.
    const std::vector<Transform*> children = transform->children;
    for (Transform* child : children) {
        if (child->parent == transform && child->owner->active && !child->owner->activeInScene) child->owner->Activate();
        if (!activeInScene) return;
    }
}

void SceneObject::Deactivate() {
    activeInScene = false;
    for (size_t i = 0; i < components.size(); ++i) {
        // Comes before StepDisable: if OnDisable activates the object again, routines started then
        // are not stopped.
        Routines::StopAllOf(components[i].get());
        components[i]->StepDisable();
        // A callback has activated the object again, so the rest must stay as Activate left it.
        if (activeInScene) return;
    }
    const std::vector<Transform*> children = transform->children;
    for (Transform* child : children) {
        if (child->parent == transform && child->owner->activeInScene) child->owner->Deactivate();
        if (activeInScene) return;
    }
}

}  // namespace Engine
