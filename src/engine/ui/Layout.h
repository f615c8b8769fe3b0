#pragma once
#include "engine/ui/CanvasElement.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

/// Calculates layouts, for one axis at a time: first all widths, since a text's height depends on its width.
class Layout {
public:
    /// The preferred width (axis 0) or height (axis 1).
    static float Preferred(const RectTransform& rect, int axis);
    /// Sets the positions and sizes that the element controls: its own or those of its children.
    static void Apply(const CanvasElement& element, int axis);

private:
    static void Arrange(const LayoutGroup& group, int axis);
    static void ArrangeGrid(const LayoutGroup& group, int axis);
    static float ChildSize(const LayoutGroup& group, const RectTransform& child, int axis);
    static int GridColumns(const LayoutGroup& group, int count);
};

}  // namespace Engine
