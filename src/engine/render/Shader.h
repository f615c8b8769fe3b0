#pragma once
#include <filesystem>

#include "engine/base/Color.h"
#include "engine/resources/Asset.h"

namespace Engine {

/// A file content/Shaders/NAME.glsl: both stages of a shader and the values it offers to materials.
///
///     property color _Color = #FFFFFF      also: float, vector (x y z w), texture (white, black or clear)
///     keywords F_STRIPES F_RINGS           each becomes a #define while it is on
///     #include "Scene.glsl"                beside it or in content/Shaders: the camera, the light, places
///
///     BETWEEN vec2 uv;                     handed from the vertex to the pixel
///     #ifdef VERTEX
///     void main() { uv = _Uv; gl_Position = ToScreen(ToWorld(_Position)); }
///     #else
///     void main() { _Pixel = texture(_MainTex, uv) * _Color; }
///     #endif
///
/// Colours arrive in sRGB, as in JSON, and pixels are written in sRGB; convert with ToLight and FromLight where
/// light is added up. Any other uniform is a ShaderGlobals value.
class Shader : public Asset {
public:
    enum class Kind { Color, Float, Vector, Texture };
    struct Property {
        std::string name;
        Kind kind;
        Vector4 defaultValue;  // default value; for textures the colour used without one
    };

    std::vector<Property> properties;
    std::vector<std::string> keywords;

    /// Finds a shader by name; null if there is no such file.
    static Shader* Find(std::string_view name);
    const Property* FindProperty(std::string_view name) const;

    /// The source with includes resolved, without version and defines.
    const std::string& Text() const { return text; }
    size_t TextHash() const { return textHash; }
    /// Replaces file numbers in a compiler message by file names.
    std::string ExplainErrors(std::string_view message) const;
    /// True if it draws nothing at all.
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
