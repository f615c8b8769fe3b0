#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Where a character can hold things.
class CharacterSlots final : public Component {
public:
    Ref<Transform> Hand;

private:
    REFLECT(CharacterSlots, Component, Hand)
};

}  // namespace Mirovane
