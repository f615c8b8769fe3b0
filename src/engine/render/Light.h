#pragma once
#include "engine/base/Color.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// The sun: one a scene, shining along its forward axis, with a soft shadow.
class Light : public Component {
public:
    Color color = Color::Hex(0xFFF1D6);
    float strength = 0.95f;
    float shadowStrength = 0.82f;  // how much of the sun a shadow takes away

    static Light* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(Light, Component, color, strength, shadowStrength)
};

}  // namespace Engine
