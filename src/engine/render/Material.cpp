/*
 * Stores a material's own values by name and falls back to the defaults that its shader declares.
 * The setters raise the version only if something really changed, so setting the same value every
 * frame doesn't count as a modification. Code that writes to the public fields directly leaves the
 * version as it is.
 */
#include "engine/render/Material.h"

#include "engine/render/Shader.h"
#include "engine/resources/Resources.h"

namespace Engine {

namespace {

/// The shader's default for a value that the material doesn't set.
const Shader::Property* DefaultOf(const Material& material, std::string_view name) {
    const Shader* shader = Shader::Find(material.shader);
    return shader ? shader->FindProperty(name) : nullptr;
}

template <class V, class W>
void Set(OrderedMap<std::string, V>& values, std::string_view name, const W& value, unsigned& version) {
    // A name that is new here counts as a change even if its value equals the shader's default.
    if (V* known = values.Find(name)) {
        if (*known == value) return;
        *known = value;
    } else {
        values[std::string(name)] = value;
    }
    ++version;
}

}  // namespace

// The material's own value wins, then the shader's default with x, y, z, w read as r, g, b, a. An
// unknown shader or name gives white.
Color Material::GetColor(std::string_view name) const {
    if (const Engine::Color* value = colors.Find(name)) return *value;
    if (const auto* property = DefaultOf(*this, name))
        return {property->defaultValue.x, property->defaultValue.y, property->defaultValue.z, property->defaultValue.w};
    return White;
}

void Material::SetColor(std::string_view name, const Engine::Color& value) { Set(colors, name, value, version); }

// A float's default is kept in the x of the property's vector; an unknown name gives 0.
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
    // Erasing removes duplicates too, and an absent keyword leaves the version alone.
    if (std::erase(keywords, keyword) != 0) ++version;
}

void Material::OnLoaded() {
    const Shader* own = Shader::Find(shader);
    // Without a shader there is nothing to check the names against, so this is the one error
    // reported.
    if (!own) return LogContentError(Path(), "shader", FormatError(": there is no shader " + shader));
    const auto report = [&](const char* field, const std::string& name) {
        LogContentError(Path(), field, FormatError(fmt::format(": the shader {} has no {}", shader, name)));
    };
    const auto check = [&](const char* field, const auto& values) {
        for (const auto& [name, value] : values)
            if (!own->FindProperty(name)) report(field, name);
    };
    check("colors", colors);
    check("floats", floats);
    check("vectors", vectors);
    check("textures", textures);
    for (const std::string& keyword : keywords)
        if (std::find(own->keywords.begin(), own->keywords.end(), keyword) == own->keywords.end()) report("keywords", keyword);
}

// The textures themselves are shared with the original, not duplicated. The version isn't copied
// and starts at 1 again. A field added to the class must be added here, too, or copies lose it.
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
