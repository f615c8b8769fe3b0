#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// A single piece of a decoration.
class DecorItem final : public Engine::Component {
public:
    /// "decor_" plus the object's name; used as its key in saved data.
    std::string GetName() const { return "decor_" + Owner().Name(); }
    void SetActive(bool isActive) { root->SetActive(isActive); }
    /// Grows out of the ground after a delay, in which the camera moves there.
    void Open();

protected:
    void OnDisable() override;
    void OnDestroy() override;

private:
    void Show();
    void SetHeight(float scale);

    Engine::Ref<Engine::SceneObject> root;
    float height = 1;  // the root's scale in its template
    std::vector<Engine::Ref<Engine::ParticleSystem>> showVfx;
    REFLECT(DecorItem, Engine::Component, root, showVfx)
};

}  // namespace Modules::Meta
