#pragma once
#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace Engine {

/// Components that take part in one frame step, in the order of their class's number, then in that
/// of their adding.
class StepList {
public:
    void Add(Component& component);
    /// For steps that may be under way: joins before the next round.
    void AddLater(Component& component) { arriving.push_back(&component); }
    void TakeArrivals();
    void RemoveDestroyed();
    void Clear() { items.clear(), arriving.clear(); }

    std::vector<Component*> items;

private:
    std::vector<Component*> arriving;
};

/// The scene's book-keeping, shared by the files of this folder.
struct SceneState {
    std::vector<SceneObject*> roots;
    size_t objectCount = 0;
    unsigned nextSequence = 0;

    std::vector<Component*> starts;  // enabled, not started yet
    StepList updates, lateUpdates, physics;

    struct Doomed {
        Ref<Object> object;
        double due;
    };
    std::vector<Doomed> doomed;
    std::vector<Ref<Object>> dying;                  // at the end of this frame
    std::vector<std::unique_ptr<Object>> graveyard;  // steps have run, memory is still there
    std::vector<Ref<SceneObject>> litter;            // objects that lost single components

    static SceneState& Get();
};

}  // namespace Engine
