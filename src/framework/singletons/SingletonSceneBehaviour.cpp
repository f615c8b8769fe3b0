/*
 * Provides the common parent of singletons created on demand, looking for an object of that name
 * before creating one.
 */
#include "framework/singletons/SingletonSceneBehaviour.h"

#include "engine/scene/Scene.h"

namespace Modules::General {

Engine::Transform& AutocreateRoot() {
    static constexpr const char* Name = "AutoSingletons";
    static Engine::Ref<Engine::SceneObject> root;
    if (!root) root = Engine::Scene::Find(Name);
    if (!root) root = Engine::SceneObject::Create(Name);
    return root->GetTransform();
}

}  // namespace Modules::General
