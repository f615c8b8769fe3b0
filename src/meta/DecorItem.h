#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// One piece of a decoration.
class DecorItem final : public Engine::Component {
public:
    /// "decor_" and its object's name, by which it is remembered.
    std::string GetName() const { return "decor_" + Owner().Name(); }
    void SetActive(bool isActive) { root->SetActive(isActive); }
    /// It grows out of the ground, once the camera is there.
    void Open();

protected:
    void OnDisable() override;
    void OnDestroy() override;

private:
    void Show();
    void SetHeight(float scale);

    Engine::Ref<Engine::SceneObject> root;
    std::vector<Engine::Ref<Engine::ParticleSystem>> showVfx;
    REFLECT(DecorItem, Engine::Component, root, showVfx)
};

}  // namespace Modules::Meta
