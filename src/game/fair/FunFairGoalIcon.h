#pragma once
#include "engine/ui/Image.h"
#include "game/base/FunFairEvents.h"

namespace Mirovane {

/// Shows the next item to be built at the fair, which the player saves hammers for.
class FunFairGoalIcon final : public Component {
protected:
    void OnEnable() override;

private:
    void Refresh();

    REFLECT(FunFairGoalIcon, Component)
};

}  // namespace Mirovane
