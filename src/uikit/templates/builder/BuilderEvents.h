#pragma once
#include "meta/ParkEvents.h"

namespace Modules::UiKit::Builder {

/// Events between the parts of a builder: those of every park, plus opening and closing.
class BuilderEvents final : public Meta::ParkEvents {
public:
    GAME_EVENT(BuilderShowed, ShowBuilder)
    GAME_EVENT(OnExit, Exit)
};

class BuilderDecorEvents final : public Meta::ParkDecorEvents {};

}  // namespace Modules::UiKit::Builder
