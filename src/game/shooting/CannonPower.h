#pragma once
#include "engine/ui/Graphic.h"
#include "game/base/Game.h"
#include "game/shooting/ICannonBar.h"

namespace Mirovane {

/// Moves from 0 to 1 and back. Displayed by CannonPowerBar.
class CannonPower final : public Component, public ICannonBar {
public:
    static constexpr float Duration = 0.75f;  // seconds from one end to the other

    float Power() const { return power; }
    void Restart() override;
    void Stop() override;

protected:
    void OnDestroy() override { Stop(); }

private:
    void SetPowerTo(float endValue);

    float power = 0;
    REFLECT(CannonPower, Component)
};

}  // namespace Mirovane
