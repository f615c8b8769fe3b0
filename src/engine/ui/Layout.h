#pragma once
#include "engine/ui/CanvasElement.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

/// How sizes are worked out: widths first, since the height of a text hangs on its width.
class Layout {
public:
    /// What a rectangle would like to have along an axis, 0 for x.
    static float Preferred(const RectTransform& rect, int axis);
    /// Sets sizes and places of everything that the element has a say in.
    static void Apply(const CanvasElement& element, int axis);

private:
    static void Arrange(const LayoutGroup& group, int axis);
    static void ArrangeGrid(const LayoutGroup& group, int axis);
    static float ChildSize(const LayoutGroup& group, const RectTransform& child, int axis);
    static int GridColumns(const LayoutGroup& group, int count);
};

}  // namespace Engine
