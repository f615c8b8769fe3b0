#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Holds finished grindables until they are shot.
class GrindablesRack final : public Component {
public:
    void Initialize(int newSlotsUsed) { slotsUsed = newSlotsUsed; }
    /// Objects are centred on the rack.
    Transform* GetSlot(int index) const;

private:
    std::vector<Ref<Transform>> slots;  // from left to right
    int slotsUsed = 0;
    REFLECT(GrindablesRack, Component, slots)
};

}  // namespace Mirovane
