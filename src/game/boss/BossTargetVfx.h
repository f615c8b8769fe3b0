#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/Paths.h"

namespace Mirovane {

/// Dust when the boss lands, sparks and marks where it is hit.
class BossTargetVfx final : public Component {
public:
    /// Size of the mark left by a hit in this zone.
    static Paths::Vfx::Boss::DecalSize GetDecalSize(AimZone zone);
    static Transform* InstantiatePrefab(const std::string& path, Transform* parent);
    /// Creates an effect where the shot's axis hit this boss; returns false if it didn't.
    bool TrySpawnTargetHitVfx(const ShootGrindableHitInfo& info, const std::string& path);

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void BossEvents_OnTargetFallDownEnded();
    void ShootEvents_OnAimFinished(const AimFinishEventInfo& info) { lastAimZone = info.AimZone; }
    void ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info);
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);

    Ref<Transform> fallDownVfxAnchor;
    IGameEventService* gameEventService = nullptr;
    AimZone lastAimZone = AimZone::None;
    REFLECT(BossTargetVfx, Component, fallDownVfxAnchor)
};

}  // namespace Mirovane
