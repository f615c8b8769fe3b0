/*
 * Selects the parts whose names end in "_star" under starsParent, for the base class to show and
 * hide with the item.
 */
#pragma once
#include "game/lobby/CounterItemConverter.h"

namespace Mirovane::Lobby {

class CounterStarsItemConverter final : public CounterItemConverter {
protected:
    Transform& Parent() const override { return *starsParent; }
    std::string_view Suffix() const override { return "_star"; }

private:
    Ref<Transform> starsParent;
    REFLECT(CounterStarsItemConverter, CounterItemConverter, starsParent)
};

}  // namespace Mirovane::Lobby
