#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// Stands beside a judge's animator, so that what the clips call always finds somebody.
class JudgeAnimationEventSilencer : public Engine::Component {
public:
    void BestEnd() {}
    void GoodEnd() {}
    void BadEnd() {}

private:
    REFLECT_METHODS(BestEnd, GoodEnd, BadEnd)
};

}  // namespace Modules::Meta
