#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The judges, who show their scores after a shot.
class JudgesController final : public Component {
public:
    void Clean() {}
    /// Calls back when they are done.
    void Initialize(Camera*, Delegate<void()> onFinish) { onFinish(); }

private:
    REFLECT(JudgesController, Component)
};

}  // namespace Mirovane
