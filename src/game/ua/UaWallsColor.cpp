/*
 * Forces a selected colour onto the material of a wall and gives the material its own colour back
 * later. Walls with the same material share one MaterialOverride, which they own jointly. Events
 * set or clear the forced colour, and OnLateUpdate applies it again in case something else has
 * recoloured the material.
 */
#include "game/ua/UaWallsColor.h"

#include "game/ServicesHub.h"

namespace Mirovane {

/// Recolours a material, which several walls may share, and restores it when the last of them is disabled.
struct UaWallsColor::MaterialOverride {
    explicit MaterialOverride(Material* material) : material(material) {}
    ~MaterialOverride() { Set(std::nullopt); }
    void Set(const std::optional<Color>& color) {
        if (!material) return;
        // A colour other than the forced one was set by someone else, so it becomes the one to
        // restore. If green is forced and a colour scheme sets blue, blue is remembered and green
        // applied again; clearing the override then yields blue. On the first call nothing is
        // forced, which differs from any colour, so the initial one is stored.
        if (material->GetColor() != forced) original = material->GetColor();
        forced = color;
        material->SetColor(forced.value_or(original));
    }
    const Ref<Material> material;
    std::optional<Color> forced;
    Color original;  // what it would be otherwise; colour schemes can change it meanwhile
};

void UaWallsColor::OnEnable() {
    // Weak pointers let the last wall to be disabled destroy the override, whose destructor
    // restores the colour. Shared ones would keep it alive here. An expired entry is replaced when
    // a wall is next enabled.
    static std::unordered_map<const Material*, std::weak_ptr<MaterialOverride>> overrides;
    Material* material = targetRenderer->SharedMaterial();
    if (!material) return;
    materialOverride = overrides[material].lock();
    if (!materialOverride) overrides[material] = materialOverride = std::make_shared<MaterialOverride>(material);
    Listen(ServicesHub::Instance().UaService().Colors().OnUpdated, &UaWallsColor::Colors_OnUpdated);
    Colors_OnUpdated(ServicesHub::Instance().UaService().Colors());
}

void UaWallsColor::OnDisable() { materialOverride = nullptr; }

bool UaWallsColor::IsForced() const { return materialOverride && materialOverride->forced; }

void UaWallsColor::OnLateUpdate() {
    if (IsForced()) materialOverride->Set(materialOverride->forced);
}

void UaWallsColor::Colors_OnUpdated(IColors& colors) {
    Color color;
    const bool isForced = colors.TryGetUaWallsColor(color);
    if (materialOverride) materialOverride->Set(isForced ? std::optional(color) : std::nullopt);
}

}  // namespace Mirovane
