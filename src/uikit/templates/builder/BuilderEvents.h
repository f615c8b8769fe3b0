#pragma once
#include "meta/ParkEvents.h"

namespace Modules::UiKit::Builder {

/// How the parts of a builder hear of each other: those of every park, and when the builder comes and goes.
class BuilderEvents final : public Meta::ParkEvents {
public:
    GAME_EVENT(BuilderShowed, ShowBuilder)
    GAME_EVENT(OnExit, Exit)
};

class BuilderDecorEvents final : public Meta::ParkDecorEvents {};

}  // namespace Modules::UiKit::Builder
