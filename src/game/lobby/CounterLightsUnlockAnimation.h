/*
 * Selects the "_light" parts under lightsParent, which the base class lets pop up once their item
 * is shown after unlocking.
 */
#pragma once
#include "game/lobby/CounterUnlockAnimation.h"

namespace Mirovane::Lobby {

class CounterLightsUnlockAnimation final : public CounterUnlockAnimation {
protected:
    Transform& Parent() const override { return *lightsParent; }
    std::string_view Suffix() const override { return "_light"; }

private:
    Ref<Transform> lightsParent;
    REFLECT(CounterLightsUnlockAnimation, CounterUnlockAnimation, lightsParent)
};

}  // namespace Mirovane::Lobby
