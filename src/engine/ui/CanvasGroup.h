#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Fades or disables everything on its object and below, or lets touches pass through it. The opacities of
/// nested groups are multiplied.
class CanvasGroup : public CanvasElement {
public:
    float alpha = 1;
    bool interactable = true;  // false: controls ignore clicks
    bool blocksInput = true;   // false: touches pass through
    bool ignoresParents = false;

    /// Combines all groups on and above an object.
    static bool IsInteractable(const SceneObject& object);
    static float AlphaOf(const SceneObject& object);

    REFLECT(CanvasGroup, CanvasElement, alpha, interactable, blocksInput, ignoresParents)
};

}  // namespace Engine
