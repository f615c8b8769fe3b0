#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Asks for an advertisement before and after the nine chests, and when the player wants no more keys.
class InterstitialNineChestsScreen final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    REFLECT(InterstitialNineChestsScreen, Component)
};

}  // namespace Mirovane
