#include "game/boss/GrindablesRack.h"

namespace Mirovane {

Transform* GrindablesRack::GetSlot(int index) const {
    if (index < 0 || index >= slotsUsed) throw ArgumentOutOfRangeError("index");
    return slots.at(static_cast<size_t>(index + (static_cast<int>(slots.size()) - slotsUsed) / 2));
}

}  // namespace Mirovane
