#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Resizes its rectangle to the preferred size of its text, image or layout.
class ContentSizeFitter : public CanvasElement {
public:
    bool width = true;
    bool height = true;
    bool shrinks = true;  // otherwise it keeps its largest size, so that it doesn't tremble while numbers change

    uint64_t SizeHash() const override { return StateHash::Of(width, height, shrinks); }

    REFLECT(ContentSizeFitter, CanvasElement, width, height, shrinks)
};

}  // namespace Engine
