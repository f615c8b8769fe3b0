#pragma once
#include <filesystem>

#include "engine/base/Color.h"
#include "engine/resources/Asset.h"

namespace Engine {

/// A file content/Shaders/NAME.glsl: vertex and fragment shader, with the properties that materials can set.
///
///     property color _Color = #FFFFFF      also: float, vector (x y z w), texture (white, black or clear)
///     keywords F_ROUND F_RING              each is #defined if the material enables it
///     #include "Scene.glsl"                from the same folder or content/Shaders; has the common functions
///
///     VARYING vec2 uv;                     passed from the vertex to the fragment shader
///     #ifdef VERTEX
///     void main() { uv = _Uv; gl_Position = ToClip(ToWorld(_Position)); }
///     #else
///     void main() { _Pixel = texture(_MainTex, uv) * _Color; }
///     #endif
///
/// Colours are in sRGB, in properties as well as in the output; use ToLinear and ToSrgb around lighting
/// calculations. Uniforms that aren't properties are set from ShaderGlobals.
class Shader : public Asset {
public:
    enum class Kind { Color, Float, Vector, Texture };
    struct Property {
        std::string name;
        Kind kind;
        Vector4 defaultValue;  // for textures, the colour used if there is none
    };

    std::vector<Property> properties;
    std::vector<std::string> keywords;

    /// Finds a shader by name; null if there is no such file.
    static Shader* Find(std::string_view name);
    const Property* FindProperty(std::string_view name) const;

    /// The source with includes resolved, without version and defines.
    const std::string& Text() const { return text; }
    size_t TextHash() const { return textHash; }
    /// Replaces the file numbers in compiler messages with file names.
    std::string ExplainErrors(std::string_view message) const;
    /// True if it has no main(): objects with this shader aren't drawn.
    bool IsSkipped() const { return isSkipped; }

    void Read(const std::filesystem::path& file);

private:
    void ReadFile(const std::filesystem::path& file);
    void ReadProperty(std::string_view line);

    std::string text;
    size_t textHash = 0;
    std::vector<std::filesystem::path> files;
    bool isSkipped = false;

    REFLECT(Shader, Asset)
};

}  // namespace Engine
