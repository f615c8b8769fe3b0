#include "engine/ui/CanvasGroup.h"

#include "engine/scene/SceneObject.h"

namespace Engine {

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    for (const Transform* at = &object.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->Owner().GetComponent<CanvasGroup>();
        if (!group || !group->IsRunning()) continue;
        if (!group->interactable) return false;
        if (group->ignoresParents) break;
    }
    return true;
}

}  // namespace Engine
