#pragma once
#include "engine/base/Color.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// The sun, one per scene, shining along its forward axis and casting a soft shadow.
class Light : public Component {
public:
    Color color = Color::Hex(0xFFF1D6);
    float strength = 0.95f;
    float shadowStrength = 0.82f;  // share of sunlight that a shadow blocks

    static Light* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(Light, Component, color, strength, shadowStrength)
};

}  // namespace Engine
