#pragma once
#include <optional>

#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Fits its rectangle into the part of the screen without notches and rounded corners. With `keepsSize`, only
/// its anchors move: a button in the corner of the screen goes to the corner of the safe area. It is fitted when it is
/// enabled; call Refresh if the safe area changes.
class SafeArea : public CanvasElement {
public:
    void Refresh();
    /// Fits it into another part of the screen, in pixels.
    void ApplySafeArea(const Rect& area);

protected:
    void OnEnable() override;

private:
    bool keepsSize = false;
    std::optional<Vector4> anchors;  // original ones

    REFLECT(SafeArea, CanvasElement, keepsSize)
};

}  // namespace Engine
