#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Lays its rectangle over the part of the screen that no notch or rounding covers.
class SafeArea : public CanvasElement {
public:
    void Apply();

protected:
    void OnEnable() override;

    REFLECT(SafeArea, CanvasElement)
};

}  // namespace Engine
