#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/CanvasElement.h"

namespace Engine {

/// Puts its children in a row, a column or a grid. Inactive ones take no room.
class LayoutGroup : public CanvasElement {
public:
    enum class Direction { Row, Column, Grid };

    Direction direction = Direction::Row;
    Vector4 padding{0, 0, 0, 0};  // left, bottom, right, top
    Vector2 spacing{0, 0};
    Alignment alignment = Alignment::MiddleCenter;
    bool sizesChildren = true;     // to what they prefer; else they keep their own size
    bool stretchesAcross = false;  // a row gives its children its height, a column its width
    Vector2 cellSize{100, 100};    // of a grid
    int columns = 0;               // of a grid; 0 for as many as fit

    uint64_t SizeState() const override;

private:
    friend class Layout;
    std::vector<RectTransform*> Children() const;

    REFLECT(LayoutGroup, CanvasElement, direction, padding, spacing, alignment, sizesChildren, stretchesAcross, cellSize, columns)
};
REFLECT_ENUM(LayoutGroup::Direction, Row, Column, Grid)

}  // namespace Engine
