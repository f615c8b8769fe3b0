#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Makes a stuck shot tremble. Placed between the shot and everything attached to it.
class CannonShotShaker final : public Component {
public:
    static CannonShotShaker* Create(Transform& target);
    Tween Shake();
    void Stop();

protected:
    void OnDestroy() override { Tweens::Kill(this); }

private:
    REFLECT(CannonShotShaker, Component)
};

}  // namespace Mirovane
