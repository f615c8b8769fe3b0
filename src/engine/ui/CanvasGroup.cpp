/*
 * Walks from an object up through its ancestors and combines the running groups found there, by a
 * logical and for interactable and by a product for alpha.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/scene/SceneObject.h"

namespace Engine {

template <class F>
static void ForEachGroup(const SceneObject& object, F&& visit) {
    for (const Transform* at = &object.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->Owner().GetComponent<CanvasGroup>();
        if (!group || !group->IsRunning()) continue;
        visit(*group);
        // Checked after the visit, so that a group which ignores its parents still counts itself.
        if (group->ignoresParents) break;
    }
}

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    bool isInteractable = true;
    ForEachGroup(object, [&](const CanvasGroup& group) { isInteractable &= group.interactable; });
    return isInteractable;
}

float CanvasGroup::AlphaOf(const SceneObject& object) {
    float alpha = 1;
    ForEachGroup(object, [&](const CanvasGroup& group) { alpha *= group.alpha; });
    return alpha;
}

}  // namespace Engine
