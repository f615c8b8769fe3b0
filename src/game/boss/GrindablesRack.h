#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Holds finished grindables until they are shot.
class GrindablesRack final : public Component {
public:
    /// Throws an argument error for 0, or for more than the rack has slots.
    void Initialize(int newSlotsUsed);
    /// Objects are centred on the rack.
    Transform* GetSlot(int index) const;

private:
    std::vector<Ref<Transform>> slots;  // from left to right
    int slotsUsed = 0;
    REFLECT(GrindablesRack, Component, slots)
};

}  // namespace Mirovane
