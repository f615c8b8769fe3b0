#pragma once
#include "engine/render/Renderer.h"

namespace Modules::General {

class SceneObjectExtension {
public:
    using SceneObject = Engine::SceneObject;

    /// The component in the reference while it lives, else the object's, else a new one; kept in the
    /// reference.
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

    /// These look at inactive objects too.
    template <class T>
    static T* FindComponentInChildren(const SceneObject* go) {
        return go ? go->GetComponentInChildren<T>(true) : nullptr;
    }
    /// One of each object at most.
    template <class T>
    static void FindComponentsInChildren(const SceneObject& go, std::vector<T*>& list) {
        if (T* own = go.GetComponent<T>()) list.push_back(own);
        for (const Engine::Transform* child : go.GetTransform().Children()) FindComponentsInChildren(child->Owner(), list);
    }
    template <class T>
    static T* FindComponentInParent(const SceneObject* go) {
        return go ? go->GetComponentInParent<T>(true) : nullptr;
    }

    /// From the parent up, over active objects only.
    template <class T>
    static T* GetComponentOnlyInParent(const SceneObject& go) {
        const Engine::Transform* parent = go.GetTransform().Parent();
        return parent ? parent->Owner().GetComponentInParent<T>() : nullptr;
    }
    static Engine::Component* GetComponentOnlyInParent(const SceneObject& go, const Engine::TypeInfo& type);

    static void SetLayerRecursively(SceneObject* go, int layer) {
        if (go) go->SetLayerOfTree(layer);
    }
    static void SetSortingLayerRecursively(SceneObject* go, int newLayer, std::optional<int> newOrder = std::nullopt);

    /// Searching through everything is for editors: the game finds nothing.
    template <class T>
    static std::vector<T*> GetAllObjectsInScene() {
        return {};
    }
    static std::vector<Engine::Object*> GetAllObjectsInScene(const Engine::TypeInfo&) { return {}; }

    /// Draws the object's meshes into this picture, moved by the position and turned and stretched on the
    /// spot. Nothing is made in the scene. The object may be a template.
    static void Render(Engine::DrawList& list, const SceneObject& go, const Engine::Vector3& position, const Engine::Quaternion& rotation,
                       const Engine::Vector3& scale = Engine::Vector3(1));
    /// Draws everything that Render shows, when it is set.
    inline static std::string replaceShader;
};

}  // namespace Modules::General
