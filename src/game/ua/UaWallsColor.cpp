#include "game/ua/UaWallsColor.h"

#include "game/ServicesHub.h"

namespace Mirovane {

// Walls share materials: the own colour of each is kept once, until the last of its hooks has gone.
struct UaWallsColor::Backup {
    explicit Backup(Material* material) : material(material), color(material->GetColor()) {}
    ~Backup() {
        if (material) material->SetColor(color);
    }
    const Ref<Material> material;
    const Color color;
};

void UaWallsColor::OnEnable() {
    static std::unordered_map<const Material*, std::weak_ptr<Backup>> backups;
    Material* material = targetRenderer->SharedMaterial();
    if (!material) return;
    backup = backups[material].lock();
    if (!backup) backups[material] = backup = std::make_shared<Backup>(material);
    Listen(ServicesHub::Instance().UaService().Colors().OnUpdated, &UaWallsColor::Colors_OnUpdated);
    Colors_OnUpdated(ServicesHub::Instance().UaService().Colors());
}
void UaWallsColor::OnDisable() { backup = nullptr; }
void UaWallsColor::Colors_OnUpdated(IColors& colors) {
    Color color;
    const bool isForced = colors.TryGetUaWallsColor(color);
    if (backup && backup->material) backup->material->SetColor(isForced ? color : backup->color);
}

}  // namespace Mirovane
