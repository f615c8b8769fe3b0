#pragma once
#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace Engine {

/// The components that take part in one frame step,
/// ordered by their class's step order, then by age.
class StepList {
public:
    void Add(Component& component);
    /// Safe while the step is running: joins in the next frame.
    void AddLater(Component& component) { arriving.push_back(&component); }
    void TakeArrivals();
    void RemoveDestroyed();
    void Clear() { items.clear(), arriving.clear(); }

    std::vector<Component*> items;

private:
    std::vector<Component*> arriving;
};

/// The scene's internal state, shared by the files of this folder.
struct SceneState {
    std::vector<SceneObject*> roots;
    size_t objectCount = 0;
    unsigned nextSequence = 0;

    std::vector<Component*> starts;  // enabled, but not started yet
    StepList updates, lateUpdates, physics;

    struct Doomed {
        Ref<Object> object;
        double due;
    };
    std::vector<Doomed> doomed;
    std::vector<Ref<Object>> dying;                  // at the end of this frame
    std::vector<std::unique_ptr<Object>> graveyard;  // destroyed, memory not freed yet
    std::vector<Ref<SceneObject>> litter;            // objects that lost single components

    static SceneState& Get();
};

}  // namespace Engine
