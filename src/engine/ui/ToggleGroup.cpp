/*
 * Searches a group's toggles in order for one that is on, skipping null references.
 */
#include "engine/ui/ToggleGroup.h"

#include "engine/ui/Toggle.h"

namespace Engine {

Toggle* ToggleGroup::Selected() const {
    for (const Ref<Toggle>& toggle : toggles)
        if (toggle && toggle->IsOn()) return toggle;
    return nullptr;
}

}  // namespace Engine
