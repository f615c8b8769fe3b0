#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// For a judge outside of a level: provides the methods that its clips call, which do nothing here.
class JudgeAnimationEventSilencer : public Engine::Component {
public:
    void BestEnd() {}
    void GoodEnd() {}
    void BadEnd() {}

private:
    REFLECT_METHODS(BestEnd, GoodEnd, BadEnd)
};

}  // namespace Modules::Meta
