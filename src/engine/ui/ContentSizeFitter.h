#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Resizes its rectangle to the preferred size of its text, image or layout.
class ContentSizeFitter : public CanvasElement {
public:
    bool width = true;
    bool height = true;

    uint64_t SizeHash() const override { return StateHash::Of(width, height); }

    REFLECT(ContentSizeFitter, CanvasElement, width, height)
};

}  // namespace Engine
