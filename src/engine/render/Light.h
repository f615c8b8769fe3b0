#pragma once
#include "engine/base/Color.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// The sun: it shines along its forward axis and casts soft shadows. If a scene has several, the latest
/// is used.
class Light : public Component {
public:
    Color color = Color::Hex(0xFFF1D6);
    float strength = 0.95f;
    float shadowStrength = 0.82f;  // share of sunlight that a shadow blocks

    static Light* Current();
    /// The scene's own light, even while a room has another one.
    static Light* First();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(Light, Component, color, strength, shadowStrength)
};

}  // namespace Engine
