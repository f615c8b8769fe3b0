#pragma once
#include "engine/ui/Image.h"
#include "game/base/FunFairEvents.h"

namespace Mirovane {

/// Shows on its image what the fair builds next: the thing that one saves hammers for.
class FunFairGoalIcon final : public Component {
protected:
    void OnEnable() override;

private:
    void Refresh();

    REFLECT(FunFairGoalIcon, Component)
};

}  // namespace Mirovane
