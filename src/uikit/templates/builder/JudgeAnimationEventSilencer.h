/*
 * Reflects the shared silencer under this namespace as an engine component, adding no behaviour.
 */
#pragma once
#include "meta/JudgeAnimationEventSilencer.h"

namespace Modules::UiKit::Builder {

class JudgeAnimationEventSilencer final : public Meta::JudgeAnimationEventSilencer {
    REFLECT(JudgeAnimationEventSilencer, Engine::Component)
};

}  // namespace Modules::UiKit::Builder
