#pragma once
#include "engine/render/Texture.h"

namespace Engine {

/// How a surface is drawn: a shader from content/Shaders with its values and keywords.
///
///     { "class": "Engine.Material", "shader": "Lit",
///       "colors": { "_Color": "#8A5434" }, "floats": { "_Gloss": 0.05 }, "keywords": ["F_LIMIT_ZONE"] }
class Material : public Asset {
public:
    /// How it blends with what is already drawn.
    enum class Blend { Opaque, Transparent, Additive };

    std::string shader = "Lit";  // "Unlit/Shader+SkipRender" draws nothing
    Blend blend = Blend::Opaque;
    bool doubleSided = false;
    bool writesDepth = true;  // transparent materials never do
    OrderedMap<std::string, Color> colors;
    OrderedMap<std::string, float> floats;
    OrderedMap<std::string, Vector4> vectors;
    OrderedMap<std::string, Ref<Texture>> textures;
    std::vector<std::string> keywords;

    /// "_Color" is the main colour, "_MainTex" the main texture.
    Engine::Color GetColor(std::string_view name = "_Color") const;
    void SetColor(std::string_view name, const Engine::Color& value);
    void SetColor(const Engine::Color& value) { SetColor("_Color", value); }
    float GetFloat(std::string_view name) const;
    void SetFloat(std::string_view name, float value);
    void SetVector(std::string_view name, const Vector4& value);
    void SetTexture(std::string_view name, Texture* value);
    void SetShader(std::string value);
    /// True if the material sets the value or its shader declares it.
    bool HasProperty(std::string_view name) const;
    bool IsKeywordEnabled(std::string_view keyword) const;
    void EnableKeyword(std::string_view keyword);
    void DisableKeyword(std::string_view keyword);

    /// Returns an independent copy.
    std::shared_ptr<Material> Copy() const;
    /// Changes with every modification, so that the GPU's copy can be updated.
    unsigned Version() const { return version; }

protected:
    /// Reports values and keywords that the shader doesn't know.
    void OnLoaded() override;

private:
    unsigned version = 1;

    REFLECT(Material, Asset, shader, blend, doubleSided, writesDepth, colors, floats, vectors, textures, keywords)
};
REFLECT_ENUM(Material::Blend, Opaque, Transparent, Additive)

}  // namespace Engine
