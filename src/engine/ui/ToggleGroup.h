#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

class Toggle;

/// Toggles of which at most one is on.
class ToggleGroup : public CanvasElement {
public:
    bool allowsNone = false;  // the active one can be switched off by the player

    Toggle* Chosen() const;

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> toggles;

    REFLECT(ToggleGroup, CanvasElement, allowsNone)
};

}  // namespace Engine
