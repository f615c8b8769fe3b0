/*
 * Reads and writes a material's colours in the order of shaderProperties, so colour i belongs to
 * name i; targets of other types are skipped.
 */
#include "tools/devmenu/MaterialSchemeAdapter.h"

#include "engine/render/Material.h"

namespace ColorSchemeEditor {

using namespace Engine;

void MaterialSchemeAdapter::SetColor(Object* target, const Colors& colors) const {
    // The shorter list decides: with three names and two colours, the third property stays as it
    // is.
    if (auto* material = dynamic_cast<Material*>(target))
        for (size_t i = 0; i < std::min(shaderProperties.size(), colors.size()); ++i) material->SetColor(shaderProperties[i], colors[i]);
}

std::optional<Colors> MaterialSchemeAdapter::GetColor(const Object* target) const {
    const auto* material = dynamic_cast<const Material*>(target);
    if (!material) return std::nullopt;
    Colors colors;
    for (const std::string& name : shaderProperties) colors.push_back(material->GetColor(name));
    return colors;
}

std::string MaterialSchemeAdapter::GetColorFieldNameByIndex(int index) const {
    // Invalid indexes, negative ones included, give an empty name.
    return index >= 0 && index < ColorsCount() ? shaderProperties[static_cast<size_t>(index)] : "";
}

}  // namespace ColorSchemeEditor
