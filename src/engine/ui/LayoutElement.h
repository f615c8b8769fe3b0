#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// What a rectangle asks of the layout it lies in. Below 0: whatever its content likes.
class LayoutElement : public CanvasElement {
public:
    float preferredWidth = -1;
    float preferredHeight = -1;
    float flexibleWidth = 0;  // its share of the room that is left
    float flexibleHeight = 0;
    bool ignoresLayout = false;

    uint64_t SizeState() const override {
        return StateHash::Of(preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoresLayout);
    }

    REFLECT(LayoutElement, CanvasElement, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoresLayout)
};

}  // namespace Engine
