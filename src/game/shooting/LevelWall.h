#pragma once
#include "game/base/Game.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

/// Ends every shot that hits it. Must be on the same object as the collider.
class LevelWall final : public Component {
public:
    enum class CrackDirectionType { None = 0, Left = 1, Right = 2, Back = 3, Up = 4 };

protected:
    void OnEnable() override;

private:
    void ShootEvents_OnWallHit(const WallHitEventInfo& info);
    Vector3 GetHitVfxPosition(const Transform& cannonShotTransform) const;
    Vector3 CrackDirection() const;
    void SpawnHitVfx(const Vector3& position) const;

    CrackDirectionType crackDirectionType = CrackDirectionType::None;  // the side facing the player; None: forward
    REFLECT(LevelWall, Component, crackDirectionType)
};
REFLECT_ENUM(LevelWall::CrackDirectionType, None, Left, Right, Back, Up)

}  // namespace Mirovane
