#pragma once
#include "engine/ui/CanvasElement.h"

namespace Engine {

enum class Alignment { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight };
REFLECT_ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight)

/// As a place in a rectangle, from (0, 0), lower left, to (1, 1).
inline Vector2 PlaceOf(Alignment alignment) {
    const int index = static_cast<int>(alignment);
    return {static_cast<float>(index % 3) / 2, static_cast<float>(2 - index / 3) / 2};
}

/// What a rectangle asks of the layout it lies in. Below 0: whatever its content likes.
class LayoutElement : public CanvasElement {
public:
    float preferredWidth = -1;
    float preferredHeight = -1;
    float flexibleWidth = 0;  // its share of the room that is left
    float flexibleHeight = 0;
    bool ignoresLayout = false;

    uint64_t SizeState() const override {
        return StateHash::Of(preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoresLayout);
    }

    REFLECT(LayoutElement, CanvasElement, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoresLayout)
};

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

/// Gives its own rectangle the size that its content prefers: text, picture or layout.
class ContentSizeFitter : public CanvasElement {
public:
    bool width = true;
    bool height = true;

    uint64_t SizeState() const override { return StateHash::Of(width, height); }

    REFLECT(ContentSizeFitter, CanvasElement, width, height)
};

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
