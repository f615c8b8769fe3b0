#pragma once
#include "engine/resources/Resources.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"

namespace Modules::General {

class MotorClassesExtension {
public:
    static void LocalReset(Engine::Transform& transform, float z = 0);
    static void GlobalReset(Engine::Transform& transform, float z = 0);
    /// If a parent's scale is 0 along an axis, the local scale gets very large there.
    static void SetGlobalScale(Engine::Transform& transform, const Engine::Vector3& scale);
    /// RectTransforms only.
    static void FillParent(Engine::Transform& transform);
    static void SafeDestroy(Engine::Object* object) { Engine::Destroy(object); }

    /// Instantiates the template at the path. T is a component, or SceneObject.
    template <class T>
    static T* Instantiate(std::string_view path, Engine::Transform* parent = nullptr) {
        return Engine::Instantiate(Engine::Resources::Load<T>(path), parent);
    }
    /// The first one in the scene; active ones take precedence.
    template <class T>
    static T* GetRootComponent() {
        for (const bool withInactive : {false, true})
            if (const std::vector<T*> found = Engine::Scene::FindComponents<T>(withInactive); !found.empty()) return found.front();
        return nullptr;
    }
};

}  // namespace Modules::General
