/*
 * Selects the "_star" parts under starsParent, which the base class lets pop up once their item is
 * shown after unlocking.
 */
#pragma once
#include "game/lobby/CounterUnlockAnimation.h"

namespace Mirovane::Lobby {

class CounterStarsUnlockAnimation final : public CounterUnlockAnimation {
protected:
    Transform& Parent() const override { return *starsParent; }
    std::string_view Suffix() const override { return "_star"; }

private:
    Ref<Transform> starsParent;
    REFLECT(CounterStarsUnlockAnimation, CounterUnlockAnimation, starsParent)
};

}  // namespace Mirovane::Lobby
