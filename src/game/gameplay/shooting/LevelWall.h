#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// A collider that closes the shooting range: every shot ends at one of these at the latest.
class LevelWall final : public Component {
public:
    /// Which way its cracks look: forward, unless it says otherwise.
    enum class CrackDirectionType { None = 0, Left = 1, Right = 2, Back = 3, Up = 4 };

private:
    CrackDirectionType crackDirectionType = CrackDirectionType::None;
    REFLECT(LevelWall, Component, crackDirectionType)
};
REFLECT_ENUM(LevelWall::CrackDirectionType, None, Left, Right, Back, Up)

}  // namespace Mirovane
