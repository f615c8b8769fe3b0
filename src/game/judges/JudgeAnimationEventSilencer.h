/*
 * Adds only its own reflection entry to the class of the same name in Modules::Meta.
 */
#pragma once
#include "game/base/Game.h"
#include "meta/JudgeAnimationEventSilencer.h"

namespace Mirovane {

class JudgeAnimationEventSilencer final : public Modules::Meta::JudgeAnimationEventSilencer {
    REFLECT(JudgeAnimationEventSilencer, Component)
};

}  // namespace Mirovane
