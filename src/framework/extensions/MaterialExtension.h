#pragma once
#include "engine/render/Material.h"

namespace Modules::General {

/// Access to a material's lightmap, which is its _Lightmap texture or, in ambient occlusion materials, _AO.
class MaterialExtension {
public:
    static constexpr std::string_view LIGHTMAP_KEY = "_Lightmap";
    static constexpr std::string_view AO_KEY = "_AO";

    static bool IsAOMaterial(const Engine::Material& mat) { return mat.HasProperty(AO_KEY); }
    static Engine::Texture* GetLightmapTexture(const Engine::Material& mat) {
        const Engine::Ref<Engine::Texture>* texture = mat.textures.Find(KeyOf(mat));
        return texture ? texture->Get() : nullptr;
    }
    /// No-op if the material has neither texture.
    static void SetLightmapTexture(Engine::Material& mat, Engine::Texture* texture) {
        if (mat.HasProperty(KeyOf(mat))) mat.SetTexture(KeyOf(mat), texture);
    }

private:
    static std::string_view KeyOf(const Engine::Material& mat) { return mat.HasProperty(LIGHTMAP_KEY) ? LIGHTMAP_KEY : AO_KEY; }
};

}  // namespace Modules::General
