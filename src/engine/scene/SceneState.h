#pragma once
#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace Engine {

/// The components that take part in one frame step, ordered by their class's StepOrder, then by age.
class StepList {
public:
    void Add(Component& component);
    /// Safe while the step is running: joins before it runs again, which may be in the same frame.
    void AddLater(Component& component) { pending.push_back(&component); }
    void AddPending();
    void RemoveDestroyed();
    void Clear() { items.clear(), pending.clear(); }

    std::vector<Component*> items;

private:
    std::vector<Component*> pending;
};

/// The scene's internal state, shared by the files of this folder.
struct SceneState {
    std::vector<SceneObject*> roots;
    size_t objectCount = 0;
    unsigned nextSequence = 0;

    std::vector<Component*> starts;  // enabled, but not started yet
    StepList updates, lateUpdates, physics;

    struct DelayedDestroy {
        Ref<Object> object;
        double due;
    };
    std::vector<DelayedDestroy> delayedDestroys;
    std::vector<Ref<Object>> pendingDestroys;               // at the end of this frame
    std::vector<std::unique_ptr<Object>> destroyedObjects;  // memory not freed yet
    std::vector<Ref<SceneObject>> objectsToCompact;         // objects that lost single components

    static SceneState& Get();
};

}  // namespace Engine
