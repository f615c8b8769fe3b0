#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// Sits next to a judge's animator, so that the methods called by the clips always exist.
class JudgeAnimationEventSilencer : public Engine::Component {
public:
    void BestEnd() {}
    void GoodEnd() {}
    void BadEnd() {}

private:
    REFLECT_METHODS(BestEnd, GoodEnd, BadEnd)
};

}  // namespace Modules::Meta
