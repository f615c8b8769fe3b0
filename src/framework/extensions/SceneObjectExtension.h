#pragma once
#include "engine/render/Renderer.h"

namespace Modules::General {

class SceneObjectExtension {
public:
    using SceneObject = Engine::SceneObject;

    /// Returns the cached component; finds or adds it first if necessary.
    template <class T>
    static T* GetRequiredComponent(SceneObject& go, Engine::Ref<T>& component) {
        if (!component) component = go.GetComponent<T>();
        if (!component) component = go.AddComponent<T>();
        return component;
    }
    template <class T>
    static bool TryGetComponentInChildren(const SceneObject& go, T*& component) {
        component = go.GetComponentInChildren<T>();
        return component != nullptr;
    }

    // These include inactive objects.
    template <class T>
    static T* FindComponentInChildren(const SceneObject* go) {
        return go ? go->GetComponentInChildren<T>(true) : nullptr;
    }
    /// At most one per object.
    template <class T>
    static void FindComponentsInChildren(const SceneObject& go, std::vector<T*>& list) {
        if (T* own = go.GetComponent<T>()) list.push_back(own);
        for (const Engine::Transform* child : go.GetTransform().Children()) FindComponentsInChildren(child->Owner(), list);
    }
    template <class T>
    static T* FindComponentInParent(const SceneObject* go) {
        return go ? go->GetComponentInParent<T>(true) : nullptr;
    }

    /// Starts at the parent; active objects only.
    template <class T>
    static T* GetComponentOnlyInParent(const SceneObject& go) {
        const Engine::Transform* parent = go.GetTransform().Parent();
        return parent ? parent->Owner().GetComponentInParent<T>() : nullptr;
    }
    static Engine::Component* GetComponentOnlyInParent(const SceneObject& go, const Engine::TypeInfo& type);

    static void SetLayerRecursively(SceneObject* go, int layer) {
        if (go) go->SetLayerRecursively(layer);
    }
    static void SetSortingLayerRecursively(SceneObject* go, int newLayer, std::optional<int> newOrder = std::nullopt);

    /// For editors only: always empty in the game.
    template <class T>
    static std::vector<T*> GetAllObjectsInScene() {
        return {};
    }
    static std::vector<Engine::Object*> GetAllObjectsInScene(const Engine::TypeInfo&) { return {}; }

    /// Draws the object's meshes with an offset, rotation and scale, without adding anything to the scene. The
    /// object may be a template.
    static void Render(Engine::DrawList& list, const SceneObject& go, const Engine::Vector3& position, const Engine::Quaternion& rotation,
                       const Engine::Vector3& scale = Engine::Vector3(1));
    /// If set, replaces the shader of everything that Render draws.
    inline static std::string replaceShader;
};

}  // namespace Modules::General
