#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Arranges its children in a row, column or grid. Inactive children take no space.
class LayoutGroup : public CanvasElement {
public:
    enum class Direction { Row, Column, Grid };

    Direction direction = Direction::Row;
    Vector4 padding{0, 0, 0, 0};  // left, bottom, right, top
    Vector2 spacing{0, 0};
    Alignment alignment = Alignment::MiddleCenter;
    bool sizesChildren = true;     // gives children their preferred size; otherwise they keep their own
    bool stretchesAcross = false;  // children fill the height of a row, or the width of a column
    Vector2 cellSize{100, 100};    // grids only
    int columns = 0;               // grids only; 0: as many as fit

    uint64_t SizeHash() const override;

private:
    friend class Layout;
    std::vector<RectTransform*> Children() const;

    REFLECT(LayoutGroup, CanvasElement, direction, padding, spacing, alignment, sizesChildren, stretchesAcross, cellSize, columns)
};
REFLECT_ENUM(LayoutGroup::Direction, Row, Column, Grid)

}  // namespace Engine
