/*
 * Selects the parts whose names end in "_light" under lightsParent, for the base class to switch
 * on and off with the item.
 */
#pragma once
#include "game/lobby/CounterItemConverter.h"

namespace Mirovane::Lobby {

class CounterLightsItemConverter final : public CounterItemConverter {
protected:
    Transform& Parent() const override { return *lightsParent; }
    std::string_view Suffix() const override { return "_light"; }

private:
    Ref<Transform> lightsParent;
    REFLECT(CounterLightsItemConverter, CounterItemConverter, lightsParent)
};

}  // namespace Mirovane::Lobby
