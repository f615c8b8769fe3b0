#pragma once
#include "engine/base/Color.h"
#include "engine/base/Reflect.h"

namespace Engine {

/// The scene's ambient light and fog.
struct Environment {
    Color ambientUp = Color::Hex(0xE0F4FF);
    Color ambientSide = Color::Hex(0xD1D9FB);
    Color ambientDown = Color::Hex(0xB2B2F2);
    float ambientStrength = 0.5f;
    Color fogColor = Color::Hex(0xD3F0FF);
    float fogStart = 40;
    float fogEnd = 160;

    /// Derives ambient light and fog from the colours of sky, horizon and floor.
    static Environment Of(const Color& sky, const Color& horizon, const Color& floor);
    static Environment& Current();

    REFLECT_RECORD(Environment, ambientUp, ambientSide, ambientDown, ambientStrength, fogColor, fogStart, fogEnd)
};

}  // namespace Engine
