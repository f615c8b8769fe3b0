/*
 * Declares colour access for materials whose property names are listed in the asset.
 */
#pragma once
#include "tools/devmenu/SchemeAdapter.h"

namespace ColorSchemeEditor {

/// Accesses a material's colours by name.
class MaterialSchemeAdapter final : public SchemeAdapter {
public:
    // The order is the colour index used by all methods, so moving a name assigns existing colour
    // lists differently.
    std::vector<std::string> shaderProperties;
    int ColorsCount() const override { return static_cast<int>(shaderProperties.size()); }
    void SetColor(Engine::Object* target, const Colors& colors) const override;
    std::optional<Colors> GetColor(const Engine::Object* target) const override;
    std::string GetColorFieldNameByIndex(int index) const override;
    REFLECT(MaterialSchemeAdapter, SchemeAdapter, shaderProperties)
};

}  // namespace ColorSchemeEditor
