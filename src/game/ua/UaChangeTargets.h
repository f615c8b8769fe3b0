#pragma once
#include "game/targets/TargetDef.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Replaces a level's targets by selected ones.
class UaChangeTargets final : public Component {
public:
    void Initialize(const std::vector<Ref<TargetDef>>& targets);

protected:
    void OnEnable() override;

private:
    void ShootingGallery_OnUpdated(IShootingGallery& shootingGallery);
    void Replace(size_t index, TargetType type);

    std::vector<Ref<TargetDef>> targetsBackup;
    std::vector<Ref<SceneObject>> newTargets;  // one per target
    REFLECT(UaChangeTargets, Component)
};

}  // namespace Mirovane
