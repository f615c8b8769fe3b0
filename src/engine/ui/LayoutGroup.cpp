/*
 * Selects the children that take part in a group's layout and hashes what that layout depends on,
 * so that a change can be noticed.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/ui/LayoutElement.h"

namespace Engine {

uint64_t LayoutGroup::SizeHash() const {
    uint64_t state = StateHash::Of(direction, padding, spacing, alignment, sizesChildren, stretchesAcross, cellSize, columns);
    if (const RectTransform* rect = Owner().GetRectTransform()) state ^= StateHash::Of(rect->Size());
    // Inactive children are hashed too, along with their active state, so switching one on or off
    // changes the result.
    for (const Transform* child : GetTransform().Children())
        if (const auto* rect = child->Owner().GetRectTransform()) state = StateHash::Of(state, rect->Size(), rect->Owner().IsActive());
    return state;
}

std::vector<RectTransform*> LayoutGroup::Children() const {
    std::vector<RectTransform*> children;
    for (const Transform* child : GetTransform().Children()) {
        RectTransform* rect = child->Owner().GetRectTransform();
        if (!rect || !child->Owner().IsActive()) continue;
        // A child without a LayoutElement takes part; only an explicit ignoresLayout excludes an
        // active one.
        const auto* element = On<LayoutElement>(*rect);
        if (!element || !element->ignoresLayout) children.push_back(rect);
    }
    return children;
}

}  // namespace Engine
