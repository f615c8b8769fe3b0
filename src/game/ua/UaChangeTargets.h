#pragma once
#include "game/targets/TargetDef.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Puts chosen targets in the places of the level's own.
class UaChangeTargets final : public Component {
public:
    void Initialize(const std::vector<Ref<TargetDef>>& targets);

protected:
    void OnEnable() override;

private:
    void ShootingGallery_OnUpdated(IShootingGallery& shootingGallery);
    void Replace(size_t index, TargetType type);

    std::vector<Ref<TargetDef>> targetsBackup;
    std::vector<Ref<SceneObject>> newTargets;  // one place for each target
    REFLECT(UaChangeTargets, Component)
};

}  // namespace Mirovane
