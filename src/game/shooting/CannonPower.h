#pragma once
#include "engine/ui/Graphic.h"
#include "game/base/Game.h"
#include "game/shooting/ICannonBar.h"

namespace Mirovane {

/// From 0 to 1 and back. The interface shows it.
class CannonPower final : public Component, public ICannonBar {
public:
    static constexpr float Duration = 0.75f;  // of one sweep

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
