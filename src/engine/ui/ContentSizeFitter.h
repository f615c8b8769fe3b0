#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Gives its own rectangle the size that its content prefers: text, picture or layout.
class ContentSizeFitter : public CanvasElement {
public:
    bool width = true;
    bool height = true;

    uint64_t SizeState() const override { return StateHash::Of(width, height); }

    REFLECT(ContentSizeFitter, CanvasElement, width, height)
};

}  // namespace Engine
