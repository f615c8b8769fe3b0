#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Light that runs along a row of bulbs.
class LightBulbsController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Ref<Transform>> bulbHalos;
    REFLECT(LightBulbsController, Component)
};

}  // namespace Mirovane::Lobby
