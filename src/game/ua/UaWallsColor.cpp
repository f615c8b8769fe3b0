#include "game/ua/UaWallsColor.h"

#include "game/ServicesHub.h"

namespace Mirovane {

// Walls share materials: each is recoloured once, and restored when its last user is gone.
struct UaWallsColor::Paint {
    explicit Paint(Material* material) : material(material) {}
    ~Paint() { Show(std::nullopt); }
    void Show(const std::optional<Color>& forced) {
        if (!material) return;
        if (forced && !own) own = material->GetColor();
        if (own) material->SetColor(forced.value_or(*own));
        if (!forced) own.reset();
    }
    const Ref<Material> material;
    std::optional<Color> own;  // original colour, while it is overridden
};

void UaWallsColor::OnEnable() {
    static std::unordered_map<const Material*, std::weak_ptr<Paint>> paints;
    Material* material = targetRenderer->SharedMaterial();
    if (!material) return;
    paint = paints[material].lock();
    if (!paint) paints[material] = paint = std::make_shared<Paint>(material);
    Listen(ServicesHub::Instance().UaService().Colors().OnUpdated, &UaWallsColor::Colors_OnUpdated);
    Colors_OnUpdated(ServicesHub::Instance().UaService().Colors());
}
void UaWallsColor::OnDisable() { paint = nullptr; }
bool UaWallsColor::IsForced() const { return paint && paint->own; }
void UaWallsColor::Colors_OnUpdated(IColors& colors) {
    Color color;
    const bool isForced = colors.TryGetUaWallsColor(color);
    if (paint) paint->Show(isForced ? std::optional(color) : std::nullopt);
}

}  // namespace Mirovane
