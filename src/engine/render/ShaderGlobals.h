#pragma once
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/Math.h"

namespace Engine {

/// Shader values that are the same for all materials.
class ShaderGlobals {
public:
    static void SetFloat(std::string_view name, float value);
    static void SetVector(std::string_view name, const Vector4& value);
    static void SetColor(std::string_view name, const Color& value);

    // For the renderer: the address of a
    // value, valid for the whole run.
    static const Vector4& Value(std::string_view name);
    static unsigned Version();
};

}  // namespace Engine
