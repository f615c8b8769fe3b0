/*
 * Spawns short-lived effects for the boss's landing, hits and destruction, and projects a decal
 * where a shot struck. The last finished aim sets the decal's size, so AimFinished must come
 * before TargetDamaged. Damage and destruction share TrySpawnTargetHitVfx, which filters out other
 * targets and hits without a contact point.
 */
#include "game/boss/BossTargetVfx.h"

#include "engine/physics/Physics.h"
#include "engine/render/Decal.h"
#include "engine/resources/Resources.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossTargetBehaviour.h"
#include "game/levels/LevelService.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

using Paths::Vfx::Boss::DecalSize;

DecalSize BossTargetVfx::GetDecalSize(AimZone zone) {
    switch (zone) {
        case AimZone::Green:
            return DecalSize::Large;
        case AimZone::LightGreen1:
        case AimZone::LightGreen2:
            return DecalSize::Medium;
        // Covers None as well, so a hit before any reported aim leaves a small mark.
        default:
            return DecalSize::Small;
    }
}

void BossTargetVfx::OnWake() { gameEventService = &ServicesHub::Instance().GameEventService(); }

void BossTargetVfx::OnEnable() {
    ShootEvents& shootEvents = gameEventService->ShootEvents();
    Listen(gameEventService->BossEvents().TargetFallDownEnded, &BossTargetVfx::BossEvents_OnTargetFallDownEnded);
    Listen(shootEvents.AimFinished, &BossTargetVfx::ShootEvents_OnAimFinished);
    Listen(shootEvents.TargetDamaged, &BossTargetVfx::ShootEvents_TargetDamaged);
    Listen(shootEvents.TargetDestroyed, &BossTargetVfx::ShootEvents_TargetDestroyed);
}

Transform* BossTargetVfx::InstantiatePrefab(const std::string& path, Transform* parent) { return Assets::Create<Transform>(path, parent); }

bool BossTargetVfx::TrySpawnTargetHitVfx(const ShootGrindableHitInfo& info, const std::string& path) {
    if (info.TargetDef != GetComponentInParent<TargetDef>() || !info.GrindableHit) return false;
    // Parented to the level rather than the boss, so the effect stays at the hit point while the
    // boss moves on.
    Transform* vfx = InstantiatePrefab(path, &ServicesHub::Instance().LevelService().ActiveLevel()->GetTransform());
    vfx->SetPosition(info.GrindableHit->point);
    // The delay is in seconds and removes the whole effect object, not just its transform.
    Destroy(&vfx->Owner(), 3);
    return true;
}

void BossTargetVfx::BossEvents_OnTargetFallDownEnded() {
    // Here the parent is the anchor, so the dust appears at the place set up for it and is removed
    // after 2 seconds.
    Destroy(&InstantiatePrefab(Paths::Vfx::Boss::FallDown, fallDownVfxAnchor)->Owner(), 2);
}

void BossTargetVfx::ShootEvents_TargetDamaged(const ShootGrindableHitInfo& info) {
    if (info.TargetDef != GetComponentInParent<TargetDef>()) return;
    // Returning on failure also protects the code below, which reads GrindableHit without testing
    // it again.
    if (!TrySpawnTargetHitVfx(info, Paths::Vfx::Boss::GetGrindableStuck(info.TargetDef->TargetType()))) return;
    // The path depends on both boss type and zone: after a LightGreen1 aim, the Medium decal of
    // this boss type is loaded.
    auto* decal = Resources::Load<Decal>(Paths::Vfx::Boss::GetGrindableDecal(info.TargetDef->TargetType(), GetDecalSize(lastAimZone)));
    if (!decal) throw KeyNotFoundError("The boss has no marks for hits");
    Decal::Project(*decal, info.TargetDef->GetComponentInChildren<BossTargetBehaviour>()->Owner(), info.GrindableHit->point,
                   info.GrindableHit->normal);
}

void BossTargetVfx::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    if (info.TargetDef != GetComponentInParent<TargetDef>()) return;
    // The result can be ignored because no decal follows: a destroyed boss gets the effect alone.
    TrySpawnTargetHitVfx(info, Paths::Vfx::Boss::GetDestruction(info.TargetDef->TargetType()));
}

}  // namespace Mirovane
