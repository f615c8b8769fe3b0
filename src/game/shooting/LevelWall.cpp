/*
 * Answers a hit on a wall with a crack effect at the point of impact. The hit event is shared by
 * all walls, so each one picks out its own hits, looks for the exact point with a raycast, and
 * turns the effect to the configured side.
 */
#include "game/shooting/LevelWall.h"

#include "engine/physics/Physics.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/Paths.h"
#include "game/levels/LevelController.h"
#include "game/levels/LevelService.h"
#include "game/shooting/CannonShot.h"

namespace Mirovane {

void LevelWall::OnEnable() { Listen(ServicesHub::Instance().GameEventService().ShootEvents().WallHit, &LevelWall::ShootEvents_OnWallHit); }

void LevelWall::ShootEvents_OnWallHit(const WallHitEventInfo& info) {
    if (info.Wall == this) SpawnHitVfx(GetHitVfxPosition(info.CannonShot->GetTransform()));
}

Vector3 LevelWall::GetHitVfxPosition(const Transform& shot) const {
    const Vector3 position = shot.Position(), direction = shot.Up();
    // The ray starts 10 units behind the shot and is 40 long, so it covers 30 units ahead. It has
    // to start behind, because the shot may already be inside the wall when the event arrives.
    for (const RaycastHit& hit : Physics::RaycastAll(position - direction * 10.0f, direction, 40))
        if (hit.collider->GetComponentInParent<LevelWall>() == this) return hit.point;
    // If the ray misses this wall, the shot's own position has to do.
    return position;
}

Vector3 LevelWall::CrackDirection() const {
    const Transform& at = GetTransform();
    switch (crackDirectionType) {
        case CrackDirectionType::Left:
            return -at.Right();
        case CrackDirectionType::Right:
            return at.Right();
        case CrackDirectionType::Back:
            return -at.Forward();
        case CrackDirectionType::Up:
            return at.Up();
        default:
            return at.Forward();
    }
}

void LevelWall::SpawnHitVfx(const Vector3& position) const {
    const Vector3 direction = CrackDirection();
    Transform* root = &ServicesHub::Instance().LevelService().ActiveLevel()->GetTransform();
    Transform* vfx = Assets::Create<Transform>(Paths::Vfx::WallDestruction, root);
    // Moved out by 0.1, so that the effect doesn't lie exactly in the wall's surface.
    vfx->SetPositionAndRotation(position + direction * 0.1f, LookRotation(direction));
    Destroy(&vfx->Owner(), 5);
}

}  // namespace Mirovane
