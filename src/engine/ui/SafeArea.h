#pragma once
#include <optional>

#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Lays its rectangle over the part of the screen that no notch or rounding covers. What keeps its size
/// moves in there with its anchors: a button in the screen's corner stands in that of the free part.
class SafeArea : public CanvasElement {
public:
    void Apply();

protected:
    void OnEnable() override;

private:
    bool keepsSize = false;
    std::optional<Vector4> anchors;  // before they were moved

    REFLECT(SafeArea, CanvasElement, keepsSize)
};

}  // namespace Engine
