/*
 * Picks a centred run of slots for the number of objects in use; Initialize must come before
 * GetSlot.
 */
#include "game/boss/GrindablesRack.h"

namespace Mirovane {

void GrindablesRack::Initialize(int newSlotsUsed) {
    if (newSlotsUsed < 1 || newSlotsUsed > static_cast<int>(slots.size()))
        throw ArgumentError(fmt::format("A boss level needs 1 to {} objects to grind, not {}", slots.size(), newSlotsUsed));
    slotsUsed = newSlotsUsed;
}

Transform* GrindablesRack::GetSlot(int index) const {
    if (index < 0 || index >= slotsUsed) throw ArgumentOutOfRangeError("index");
    // With 5 slots and 3 used, the offset is 1 and indexes 0 to 2 give slots 1 to 3. An odd
    // remainder leaves the extra free slot on the right.
    return slots.at(static_cast<size_t>(index + (static_cast<int>(slots.size()) - slotsUsed) / 2));
}

}  // namespace Mirovane
