#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Holds what waits for its shot.
class GrindablesRack final : public Component {
public:
    void Initialize(int newSlotsUsed) { slotsUsed = newSlotsUsed; }
    /// Those in use are in the middle of the rack.
    Transform* GetSlot(int index) const;

private:
    std::vector<Ref<Transform>> slots;  // from left to right
    int slotsUsed = 0;
    REFLECT(GrindablesRack, Component, slots)
};

}  // namespace Mirovane
