/*
 * Shows cracks where a shot hits a wall. Each enabled wall hears the WallHit event, but only the
 * wall named in it responds. That wall looks for the exact point with a ray along the shot, then
 * spawns the effect there, turned the way crackDirectionType says.
 */
#include "game/gameplay/shooting/LevelWall.h"

#include "engine/physics/Physics.h"
#include "game/core/Paths.h"
#include "game/core/level/LevelController.h"
#include "game/core/level/LevelService.h"
#include "game/core/services/AssetServices.h"
#include "game/core/services/ServicesHub.h"
#include "game/gameplay/shooting/CannonShot.h"

namespace Mirovane {

void LevelWall::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().ShootEvents().WallHit, &LevelWall::ShootEvents_OnWallHit);
}

void LevelWall::ShootEvents_OnWallHit(const WallHitEventInfo& info) {
    if (info.Wall == this) SpawnHitVfx(GetHitVfxPosition(info.CannonShot->GetTransform()));
}

Vector3 LevelWall::GetHitVfxPosition(const Transform& shot) const {
    const Vector3 position = shot.Position(), direction = shot.Up();
    // The shot may already be inside the wall, so the ray starts 10 units behind it and, being 40
    // long, ends 30 units ahead. It collects all hits because other colliders, even other walls,
    // may lie in between.
    for (const RaycastHit& hit : Physics::RaycastAll(position - direction * 10.0f, direction, 40))
        if (hit.collider->GetComponentInParent<LevelWall>() == this) return hit.point;
    // The ray missed this wall, so the shot's own position has to do.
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
        // None, the default, ends up here.
        default:
            return at.Forward();
    }
}

void LevelWall::SpawnHitVfx(const Vector3& position) const {
    const Vector3 direction = CrackDirection();
    // The effect hangs under the level rather than the wall, so it doesn't take on the wall's
    // scale or rotation.
    Transform* root = &ServicesHub::Instance().LevelService().ActiveLevel()->GetTransform();
    Transform* vfx = Assets::Create<Transform>(Paths::Vfx::WallDestruction, root);
    // The shift of 0.1 along the crack direction keeps the effect from sitting exactly on the hit
    // point.
    vfx->SetPositionAndRotation(position + direction * 0.1f, LookRotation(direction));
    Destroy(&vfx->Owner(), 5);
}

}  // namespace Mirovane
