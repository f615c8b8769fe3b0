/*
 * Runs the steps of a frame over the components and destroys objects in two stages. RunStarts
 * moves newly enabled components into the update lists, which stay sorted by StepsBefore, and the
 * other steps walk such lists. Destroying first runs the callbacks, ends the lives and leaves the
 * memory with SceneState; RunDestroys frees it only after the lists have dropped their pointers.
 * Until then a dead object can still be asked whether it is alive.
 */
#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneState.h"

namespace Engine {

SceneState& SceneState::Get() {
    static auto* state = new SceneState();
    return *state;
}

static const Statics::FirstReset reset{&Scene::Clear};

void StepList::Add(Component& component) {
    // upper_bound puts it behind components of equal rank, so those keep the order in which they
    // were added.
    items.insert(std::upper_bound(items.begin(), items.end(), &component, &Component::StepsBefore), &component);
}

void StepList::AddPending() {
    for (Component* component : pending) Add(*component);
    pending.clear();
}

void StepList::RemoveDestroyed() {
    // Reads the components, so this must run before their memory is freed.
    const auto isDestroyed = [](const Component* component) { return !component->IsAlive(); };
    std::erase_if(items, isDestroyed);
    std::erase_if(pending, isDestroyed);
}

// Returns a copy, so callers can destroy or create roots while going through it.
std::vector<SceneObject*> Scene::Roots() { return SceneState::Get().roots; }
size_t Scene::ObjectCount() { return SceneState::Get().objectCount; }

size_t Scene::ComponentCount() {
    size_t count = 0;
    const auto visit = [&](const auto& self, const SceneObject& object) -> void {
        count += object.Components().size();
        for (const Transform* child : object.GetTransform().Children()) self(self, child->Owner());
    };
    for (const SceneObject* root : SceneState::Get().roots) visit(visit, *root);
    return count;
}

SceneObject* Scene::Find(std::string_view name) {
    const auto search = [&](const auto& self, SceneObject& object) -> SceneObject* {
        if (!object.IsActive()) return nullptr;
        if (object.Name() == name) return &object;
        for (const Transform* child : object.GetTransform().Children())
            if (SceneObject* found = self(self, child->Owner())) return found;
        return nullptr;
    };
    for (SceneObject* root : SceneState::Get().roots)
        if (SceneObject* found = search(search, *root)) return found;
    return nullptr;
}

void Scene::RunStarts() {
    SceneState& state = SceneState::Get();
    while (!state.starts.empty()) {  // OnStart may enable others, which start in the same frame
        std::vector<Component*> round;
        // Taken out first, since OnStart may add to state.starts while this round is walked.
        round.swap(state.starts);
        std::stable_sort(round.begin(), round.end(), &Component::StepsBefore);
        for (Component* component : round) {
            if (component->started || !component->running) continue;  // disabled meanwhile; it starts after the next enable
            // Set before OnStart, so if that disables and enables the component again, a new entry
            // in starts is skipped.
            component->started = true;
            // Inserts into the list that RunUpdates iterates over, so RunStarts must not be called
            // from within an update.
            if (component->type->steps & ComponentSteps::Update) state.updates.Add(*component);
            if (component->type->steps & ComponentSteps::LateUpdate) state.lateUpdates.Add(*component);
            component->Step("start", [&] { component->OnStart(); });
        }
    }
}

void Scene::RunUpdates() {
    // The running flag is tested right before each call, since an earlier update may have disabled
    // the component.
    for (Component* component : SceneState::Get().updates.items)
        if (component->running) component->Step("update", [&] { component->OnUpdate(); });
}

void Scene::RunLateUpdates() {
    for (Component* component : SceneState::Get().lateUpdates.items)
        if (component->running) component->Step("late update", [&] { component->OnLateUpdate(); });
}

void Scene::RunPhysicsSteps() {
    StepList& list = SceneState::Get().physics;
    // New components join before the loop, not during it, which would invalidate its iterators.
    list.AddPending();
    for (Component* component : list.items)
        if (component->running) component->Step("physics step", [&] { component->OnPhysicsStep(); });
}

void Scene::MarkDestroying(Object& object) {
    // The transform is tested before the component because it is one too and would otherwise be
    // accepted.
    if (auto* sceneObject = dynamic_cast<SceneObject*>(&object)) sceneObject->destroying = true;
    else if (dynamic_cast<Transform*>(&object)) throw InvalidOperationError("A transform can only be destroyed with its object");
    else if (auto* component = dynamic_cast<Component*>(&object)) component->destroying = true;
    else throw ArgumentError("Only scene objects and components can be destroyed", "object");
}

void Scene::DestroyComponent(Component& component) {
    if (!component.IsAlive()) return;
    component.StepDestroy();
    if (!component.IsAlive()) return;  // already destroyed by its own OnDisable or OnDestroy
    component.EndLife();
    SceneState::Get().objectsToCompact.push_back(component.owner);  // don't remove it yet: its object may be iterating over its components
}

void Scene::DestroyTree(SceneObject& object) {
    if (!object.IsAlive()) return;
    const auto treeOf = [](SceneObject& top) {  // parents before children
        // The list grows while it is walked, which appends the children of each object level by
        // level.
        std::vector<SceneObject*> tree{&top};
        for (size_t i = 0; i < tree.size(); ++i)
            for (Transform* child : tree[i]->transform->children) tree.push_back(child->owner);
        return tree;
    };
    const std::vector<SceneObject*> original = treeOf(object);
    for (SceneObject* each : original) each->destroying = true;
    if (object.activeInScene) object.Deactivate();

    // OnDestroy may add to the tree; the additions are destroyed as well.
    std::vector<SceneObject*> tree;
    // Repeats until a pass leaves the tree as it was. If OnDestroy adds a fourth object to a tree
    // of three, the second pass covers four and the third check ends the loop, so StepDestroy can
    // be reached more than once per component.
    for (std::vector<SceneObject*> now = treeOf(object); now != tree; now = treeOf(object)) {
        tree = now;
        for (SceneObject* each : tree)
            for (size_t i = 0; i < each->components.size(); ++i) each->components[i]->StepDestroy();
    }

    // From here on it can't be reached any more.
    object.transform->Detach();
    for (SceneObject* each : tree) {
        // A callback may have destroyed this same tree already; handing an object over twice would
        // free it twice.
        if (!each->IsAlive()) continue;
        for (const auto& component : each->components) component->EndLife();
        each->EndLife();
        SceneState::Get().destroyedObjects.emplace_back(each);
    }
    for (SceneObject* each : original) DestroyTree(*each);  // whatever OnDisable or OnDestroy moved out of the tree
}

void Destroy(Object* object, float delay) {
    if (!object || !object->IsAlive()) return;
    SceneState& state = SceneState::Get();
    if (delay > 0) {
        state.delayedDestroys.push_back({object, static_cast<double>(Time::Now()) + static_cast<double>(delay)});
        return;
    }
    Scene::MarkDestroying(*object);
    // An object may be queued twice: DestroyNow ignores it once it is dead.
    state.pendingDestroys.push_back(object);
}

// Runs the callbacks at once, but the memory stays until RunDestroys.
void DestroyNow(Object* object) {
    if (!object || !object->IsAlive()) return;
    Scene::MarkDestroying(*object);
    if (auto* sceneObject = dynamic_cast<SceneObject*>(object)) Scene::DestroyTree(*sceneObject);
    else Scene::DestroyComponent(static_cast<Component&>(*object));
}

void Scene::RunDestroys() {
    SceneState& state = SceneState::Get();
    if (!state.delayedDestroys.empty()) {
        const auto now = static_cast<double>(Time::Now());
        std::vector<Ref<Object>> due;
        std::erase_if(state.delayedDestroys, [&](const SceneState::DelayedDestroy& each) {
            if (each.due > now) return !each.object;
            due.push_back(each.object);
            return true;
        });
        for (Object* object : due) Destroy(object);
    }
    for (size_t i = 0; i < state.pendingDestroys.size(); ++i) DestroyNow(state.pendingDestroys[i]);  // OnDestroy may add more
    state.pendingDestroys.clear();
    if (state.destroyedObjects.empty() && state.objectsToCompact.empty()) return;
    std::erase_if(state.starts, [](const Component* component) { return !component->IsAlive(); });
    state.updates.RemoveDestroyed();
    state.lateUpdates.RemoveDestroyed();
    state.physics.RemoveDestroyed();
    // Declared here so that the destructors run on return, when the step lists no longer refer to
    // the components.
    std::vector<std::unique_ptr<Object>> freed;
    freed.swap(state.destroyedObjects);
    for (SceneObject* object : state.objectsToCompact) {
        if (!object) continue;
        for (auto& component : object->components)
            if (!component->IsAlive()) freed.push_back(std::move(component));
        std::erase(object->components, nullptr);
    }
    state.objectsToCompact.clear();
}

void Scene::Clear() {
    // Takes the first root again and again instead of iterating, because callbacks may add or
    // remove roots.
    SceneState& state = SceneState::Get();
    while (!state.roots.empty()) DestroyTree(*state.roots.front());
    RunDestroys();
    state.starts.clear();
    state.delayedDestroys.clear();
    state.updates.Clear();
    state.lateUpdates.Clear();
    state.physics.Clear();
}

}  // namespace Engine
