#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// All live objects, and the steps of a frame.
class Scene {
public:
    static std::vector<SceneObject*> Roots();
    /// The first active object with that name, at any level.
    static SceneObject* Find(std::string_view name);
    template <class T>
    static std::vector<T*> FindComponents(bool withInactive = false);

    static size_t ObjectCount();
    static size_t ComponentCount();

    /// Destroys everything, including OnDisable and OnDestroy: at exit and between tests. To change scenes, only destroy
    /// what Instantiate returned for the old one: other roots belong to services, which would end with them.
    static void Clear();

    // Called by the frame loop.
    static void RunStarts();
    static void RunUpdates();
    static void RunLateUpdates();
    static void RunPhysicsSteps();
    static void RunDestroys();

private:
    friend class SceneObject;
    friend class Component;
    friend class Transform;
    friend class Instantiation;
    friend void Destroy(Object*, float);
    friend void DestroyNow(Object*);
    static void MarkDestroying(Object& object);
    static void DestroyTree(SceneObject& object);
    static void DestroyComponent(Component& component);
};

template <class T>
std::vector<T*> Scene::FindComponents(bool withInactive) {
    std::vector<T*> result;
    for (SceneObject* root : Roots())
        for (T* found : root->GetComponentsInChildren<T>(withInactive)) result.push_back(found);
    return result;
}

}  // namespace Engine
