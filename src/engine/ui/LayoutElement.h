#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Overrides the size that a rectangle gets in the surrounding layout. A negative preferred size has no effect.
class LayoutElement : public CanvasElement {
public:
    float preferredWidth = -1;
    float preferredHeight = -1;
    float flexibleWidth = 0;  // share of the remaining space
    float flexibleHeight = 0;
    bool ignoresLayout = false;

    uint64_t SizeHash() const override {
        return StateHash::Of(preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoresLayout);
    }

    REFLECT(LayoutElement, CanvasElement, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoresLayout)
};

}  // namespace Engine
