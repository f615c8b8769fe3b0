#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

class Toggle;

/// Toggles of which at most one is on.
class ToggleGroup : public CanvasElement {
public:
    bool allowsNone = false;  // players can switch the selected toggle off

    Toggle* Selected() const;  // null if all are off

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> toggles;

    REFLECT(ToggleGroup, CanvasElement, allowsNone)
};

}  // namespace Engine
