#pragma once
#include "engine/base/Error.h"

namespace Mirovane::Data {

/// Returns the value that belongs to one of a room's three prizes.
template <class T>
const T& Slot(int slotIndex, const T& first, const T& second, const T& third) {
    switch (slotIndex) {
        case 0:
            return first;
        case 1:
            return second;
        case 2:
            return third;
    }
    throw Engine::ArgumentOutOfRangeError("slotIndex");
}

}  // namespace Mirovane::Data
