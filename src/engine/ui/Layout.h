#pragma once
#include "engine/ui/CanvasElement.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

/// Calculates layouts: all widths first, since a text's height depends on its width.
class Layout {
public:
    /// The preferred size along an axis; 0 is x.
    static float Preferred(const RectTransform& rect, int axis);
    /// Positions and sizes everything that the element controls.
    static void Apply(const CanvasElement& element, int axis);

private:
    static void Arrange(const LayoutGroup& group, int axis);
    static void ArrangeGrid(const LayoutGroup& group, int axis);
    static float ChildSize(const LayoutGroup& group, const RectTransform& child, int axis);
    static int GridColumns(const LayoutGroup& group, int count);
};

}  // namespace Engine
