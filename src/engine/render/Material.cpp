#include "engine/render/Material.h"

#include "engine/render/Shader.h"

namespace Engine {

namespace {

/// The shader's default for a value that the material doesn't set.
const Shader::Property* DefaultOf(const Material& material, std::string_view name) {
    const Shader* shader = Shader::Find(material.shader);
    return shader ? shader->FindProperty(name) : nullptr;
}

template <class V, class W>
void Set(OrderedMap<std::string, V>& values, std::string_view name, const W& value, unsigned& version) {
    if (V* known = values.Find(name)) {
        if (*known == value) return;
        *known = value;
    } else {
        values[std::string(name)] = value;
    }
    ++version;
}

}  // namespace

Color Material::GetColor(std::string_view name) const {
    if (const Engine::Color* value = colors.Find(name)) return *value;
    if (const auto* property = DefaultOf(*this, name))
        return {property->defaultValue.x, property->defaultValue.y, property->defaultValue.z, property->defaultValue.w};
    return White;
}

void Material::SetColor(std::string_view name, const Engine::Color& value) { Set(colors, name, value, version); }

float Material::GetFloat(std::string_view name) const {
    if (const float* value = floats.Find(name)) return *value;
    const auto* property = DefaultOf(*this, name);
    return property ? property->defaultValue.x : 0;
}

void Material::SetFloat(std::string_view name, float value) { Set(floats, name, value, version); }
void Material::SetVector(std::string_view name, const Vector4& value) { Set(vectors, name, value, version); }
void Material::SetTexture(std::string_view name, Texture* value) { Set(textures, name, Ref<Texture>(value), version); }

void Material::SetShader(std::string value) {
    if (shader == value) return;
    shader = std::move(value);
    ++version;
}

bool Material::HasProperty(std::string_view name) const {
    return colors.Contains(name) || floats.Contains(name) || vectors.Contains(name) || textures.Contains(name) || DefaultOf(*this, name);
}

bool Material::IsKeywordEnabled(std::string_view keyword) const {
    return std::find(keywords.begin(), keywords.end(), keyword) != keywords.end();
}

void Material::EnableKeyword(std::string_view keyword) {
    if (IsKeywordEnabled(keyword)) return;
    keywords.emplace_back(keyword);
    ++version;
}

void Material::DisableKeyword(std::string_view keyword) {
    if (std::erase(keywords, keyword) != 0) ++version;
}

std::shared_ptr<Material> Material::Copy() const {
    auto copy = std::make_shared<Material>();
    copy->SetName(Name());
    copy->shader = shader;
    copy->blend = blend;
    copy->doubleSided = doubleSided;
    copy->writesDepth = writesDepth;
    copy->colors = colors;
    copy->floats = floats;
    copy->vectors = vectors;
    copy->textures = textures;
    copy->keywords = keywords;
    return copy;
}

}  // namespace Engine
