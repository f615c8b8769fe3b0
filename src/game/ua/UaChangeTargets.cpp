/*
 * Swaps a level's targets for ones of the chosen types and shows the originals again once the
 * choice is cleared. Initialize records the originals, makes an empty replacement slot for each
 * and runs the update handler once; later changes arrive through the subscription made in
 * OnEnable. Replace fills a slot, which tells the next update what to destroy.
 */
#include "game/ua/UaChangeTargets.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/levels/LevelAnchors.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void UaChangeTargets::Initialize(const std::vector<Ref<TargetDef>>& targets) {
    targetsBackup = targets;
    // Has to be as long as targetsBackup, because the handler uses one index for both.
    newTargets.assign(targets.size(), {});
    ShootingGallery_OnUpdated(ServicesHub::Instance().UaService().ShootingGallery());
}

void UaChangeTargets::OnEnable() {
    Listen(ServicesHub::Instance().UaService().ShootingGallery().OnUpdated, &UaChangeTargets::ShootingGallery_OnUpdated);
}

void UaChangeTargets::ShootingGallery_OnUpdated(IShootingGallery& shootingGallery) {
    for (size_t i = 0; i < targetsBackup.size(); ++i) {
        TargetType type = TargetType::None;
        const bool isReplaced = shootingGallery.TryGetUaTarget(static_cast<int>(i), type);
        // Nothing was replaced here and nothing will be, so the original's active state is left
        // alone.
        if (!isReplaced && !newTargets[i]) continue;
        if (newTargets[i]) Destroy(newTargets[i].Get());
        newTargets[i] = nullptr;
        if (targetsBackup[i]) targetsBackup[i]->Owner().SetActive(!isReplaced);
        if (isReplaced) Replace(i, type);
    }
}

void UaChangeTargets::Replace(size_t index, TargetType type) {
    TargetDef* original = targetsBackup[index];
    // Without the original there is no position or data to copy, so the slot stays empty.
    if (!original) return;
    ServicesHub& hub = ServicesHub::Instance();
    LevelAnchors& anchors = *LevelControllerExtension::GetAnchors(*hub.LevelService().ActiveLevel());
    SceneObject* target = hub.AssetServices().Target().InstantiateTarget(type, anchors.TargetsRoot());
    target->GetTransform().SetLocalPosition(original->GetTransform().LocalPosition());
    target->AddComponent<TargetDef>()->Initialize(original->Index(), type, original->Health(), original->IsFinish(),
                                                  original->DistanceFromStart(), original->LevelColor());
    newTargets[index] = target;
}

}  // namespace Mirovane
