/*
 * Collects reset functions while static objects are constructed, then runs them backwards after
 * the scene's own.
 */
#include "engine/base/Statics.h"

#include <vector>

namespace Engine {

// Created on first use, so static objects in any source file can register.
static std::vector<void (*)()>& Resets() {
    static auto* list = new std::vector<void (*)()>();
    return *list;
}

Statics::Reset::Reset(void (*reset)()) { Resets().push_back(reset); }

static void (*firstReset)() = [] {};
Statics::FirstReset::FirstReset(void (*reset)()) { firstReset = reset; }

void Statics::ResetAll() {
    firstReset();
    for (size_t i = Resets().size(); i-- > 0;) Resets()[i]();
}

}  // namespace Engine
