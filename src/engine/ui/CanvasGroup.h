#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Fades, switches off or opens to what lies behind everything on its object and below it. Groups
/// inside groups multiply.
class CanvasGroup : public CanvasElement {
public:
    float alpha = 1;
    bool interactable = true;  // off: its buttons do nothing, from this moment on
    bool blocksInput = true;   // off: touches go through it
    bool ignoresParents = false;

    /// What all groups above and on an object say together.
    static bool IsInteractable(const SceneObject& object);
    static float AlphaOf(const SceneObject& object);

    REFLECT(CanvasGroup, CanvasElement, alpha, interactable, blocksInput, ignoresParents)
};

}  // namespace Engine
