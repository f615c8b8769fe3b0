#pragma once
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/Math.h"

namespace Engine {

/// Uniforms that have the same value for all materials.
class ShaderGlobals {
public:
    static void SetFloat(std::string_view name, float value);
    static void SetVector(std::string_view name, const Vector4& value);
    static void SetColor(std::string_view name, const Color& value);

    /// The reference stays valid for the whole run, so that compiled shaders can keep it.
    static const Vector4& Value(std::string_view name);
    /// Changes with every modification.
    static unsigned Version();
};

}  // namespace Engine
