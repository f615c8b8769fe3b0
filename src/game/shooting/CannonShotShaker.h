#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Lets what has got stuck tremble. It stands between the shot and all that the shot carries.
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
