#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

/// A light running along a row of bulbs.
class LightBulbsController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Ref<Transform>> bulbHalos;
    REFLECT(LightBulbsController, Component)
};

}  // namespace Modules::Meta
