/*
 * Finds out how large rectangles want to be and places the children of layout groups, one axis per
 * call. Apply is the entry: a fitter resizes its own rectangle, while a group passes its children
 * through Arrange or ArrangeGrid. Arrange gets sizes from ChildSize, which may ask Preferred, and
 * that in turn calls ChildSize for nested groups. Nothing is kept between calls except what is
 * written to the rectangles, so axis 0 has to be applied before axis 1 reads the widths.
 */
#include "engine/ui/Layout.h"

#include "engine/ui/ContentSizeFitter.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutElement.h"

namespace Engine {

namespace {

/// On the left or at the top, where the first child is.
float StartPadding(const LayoutGroup& group, int axis) { return axis == 0 ? group.padding.x : group.padding.w; }
// Padding is stored as left, bottom, right, top, so the opposite side is two entries further.
float TotalPadding(const LayoutGroup& group, int axis) { return group.padding[axis] + group.padding[axis + 2]; }

/// Sets a child's position and size along an axis: from the left for x, from the top for y.
void Place(RectTransform& child, int axis, float start, float size) {
    Vector2 min = child.AnchorMin(), max = child.AnchorMax(), delta = child.SizeDelta(), position = child.AnchoredPosition();
    // With both anchors on the same edge, the size delta is the size itself and the position is a
    // distance from that edge.
    min[axis] = max[axis] = axis == 0 ? 0.0f : 1.0f;
    delta[axis] = size;
    const float pivot = child.Pivot()[axis];
    // The position is that of the pivot, and y points up. With start 10, size 40 and pivot 0.25, x
    // becomes 20 and y becomes -40.
    position[axis] = axis == 0 ? start + size * pivot : -start - size * (1 - pivot);
    child.SetAnchors(min, max);
    child.SetSizeDelta(delta);
    child.SetAnchoredPosition(position);
}

}  // namespace

float Layout::Preferred(const RectTransform& rect, int axis) {
    // The first source that applies wins: an explicit size, then a group's content, then a
    // graphic's own size, then the current size. An explicit 0 counts.
    if (const auto* element = CanvasElement::On<LayoutElement>(rect)) {
        const float preferred = axis == 0 ? element->preferredWidth : element->preferredHeight;
        if (preferred >= 0) return preferred;
    }
    if (const auto* group = CanvasElement::On<LayoutGroup>(rect)) {
        const std::vector<RectTransform*> children = group->Children();
        const int count = static_cast<int>(children.size());
        if (count == 0) return TotalPadding(*group, axis);
        if (group->direction == LayoutGroup::Direction::Grid) {
            // Rows are rounded up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
            const int columns = GridColumns(*group, count), rows = (count + columns - 1) / columns;
            const auto lines = static_cast<float>(axis == 0 ? columns : rows);
            return TotalPadding(*group, axis) + lines * group->cellSize[axis] + (lines - 1) * group->spacing[axis];
        }
        float sum = 0, most = 0;
        for (const RectTransform* child : children) {
            const float size = ChildSize(*group, *child, axis);
            sum += size;
            most = std::max(most, size);
        }
        // True for the width of a row and the height of a column. There the children and gaps add
        // up; across, the largest child decides.
        const bool isMainAxis = (group->direction == LayoutGroup::Direction::Row) == (axis == 0);
        return TotalPadding(*group, axis) + (isMainAxis ? sum + static_cast<float>(count - 1) * group->spacing[axis] : most);
    }
    // A height is measured for the current width, which must therefore be final by now.
    if (const auto* graphic = CanvasElement::On<Graphic>(rect)) return graphic->PreferredSize(axis == 0 ? 0 : rect.Size().x)[axis];
    return rect.Size()[axis];
}

float Layout::ChildSize(const LayoutGroup& group, const RectTransform& child, int axis) {
    const auto* fitter = CanvasElement::On<ContentSizeFitter>(child);
    const bool fits = fitter && (axis == 0 ? fitter->width : fitter->height);
    // Even in a group that leaves sizes alone, a child with a fitter for this axis gets its
    // preferred size.
    return group.sizesChildren || fits ? Preferred(child, axis) : child.Size()[axis];
}

int Layout::GridColumns(const LayoutGroup& group, int count) {
    if (group.columns > 0) return group.columns;
    // The last column has no gap after it, so one spacing is added: three cells of 100 with gaps
    // of 10 fill 320, and (320 + 10) / 110 gives 3.
    const float available = group.Owner().GetRectTransform()->Size().x - TotalPadding(group, 0) + group.spacing.x;
    // The 0.01 keeps a rounding error from costing a column, and the inner maximum prevents a
    // division by zero. The result is at least 1, even without children.
    return std::clamp(static_cast<int>((available + 0.01f) / std::max(group.cellSize.x + group.spacing.x, 1.0f)), 1, std::max(count, 1));
}

void Layout::ArrangeGrid(const LayoutGroup& group, int axis) {
    const std::vector<RectTransform*> children = group.Children();
    const int count = static_cast<int>(children.size()), columns = GridColumns(group, count);
    // Only columns in use are aligned: two children in a grid of five columns are centred as a
    // pair.
    const auto lines = static_cast<float>(axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns);
    const float used = lines * group.cellSize[axis] + (lines - 1) * group.spacing[axis];
    const float remaining = group.Owner().GetRectTransform()->Size()[axis] - TotalPadding(group, axis) - used;
    const Vector2 anchor = AnchorOf(group.alignment);
    const float start = StartPadding(group, axis) + remaining * (axis == 0 ? anchor.x : 1 - anchor.y);
    for (int i = 0; i < count; ++i) {
        const auto line = static_cast<float>(axis == 0 ? i % columns : i / columns);
        Place(*children[static_cast<size_t>(i)], axis, start + line * (group.cellSize[axis] + group.spacing[axis]), group.cellSize[axis]);
    }
}

void Layout::Arrange(const LayoutGroup& group, int axis) {
    const std::vector<RectTransform*> children = group.Children();
    // Also keeps size() - 1 below from wrapping around.
    if (children.empty()) return;
    const float available = group.Owner().GetRectTransform()->Size()[axis] - TotalPadding(group, axis);
    const Vector2 anchor = AnchorOf(group.alignment);
    const float alignment = axis == 0 ? anchor.x : 1 - anchor.y;  // from 0, at the start, to 1
    const bool isMainAxis = (group.direction == LayoutGroup::Direction::Row) == (axis == 0);
    if (!isMainAxis) {
        for (RectTransform* child : children) {
            const float size = group.stretchesAcross ? available : ChildSize(group, *child, axis);
            Place(*child, axis, StartPadding(group, axis) + (available - size) * alignment, size);
        }
        return;
    }
    float remaining = available - static_cast<float>(children.size() - 1) * group.spacing[axis];
    for (const RectTransform* child : children) remaining -= ChildSize(group, *child, axis);
    // Flexible children fill remaining space; if there is too little, text gives way.
    const auto share = [&](const RectTransform& child) {
        // Here the shares are the widths of the labels that can shrink, and remaining is negative:
        // if 40 are missing, labels of 300 and 100 lose 30 and 10.
        if (remaining < 0) {
            const auto* label = axis == 0 && group.sizesChildren ? CanvasElement::On<Label>(child) : nullptr;
            return label && label->minSize > 0 ? ChildSize(group, child, axis) : 0;
        }
        const auto* element = CanvasElement::On<LayoutElement>(child);
        return !element ? 0 : axis == 0 ? element->flexibleWidth : element->flexibleHeight;
    };
    float total = 0;
    for (const RectTransform* child : children) total += share(*child);
    // Shares use up all the remaining space, so alignment only matters when there are none.
    float position = StartPadding(group, axis) + (total > 0 ? 0 : remaining * alignment);
    for (RectTransform* child : children) {
        const float extra = total > 0 ? remaining * share(*child) / total : 0;
        // Labels may have to give up more than their whole width, hence the lower limit.
        const float size = std::max(ChildSize(group, *child, axis) + extra, 0.0f);
        Place(*child, axis, position, size);
        position += size + group.spacing[axis];
    }
}

void Layout::Apply(const CanvasElement& element, int axis) {
    RectTransform* rect = element.Owner().GetRectTransform();
    if (!rect) return;
    if (const auto* fitter = dynamic_cast<const ContentSizeFitter*>(&element)) {
        if (!(axis == 0 ? fitter->width : fitter->height)) return;
        Vector2 size = rect->Size();
        // Unless the fitter shrinks, the current size is the minimum, so the rectangle can only
        // grow.
        size[axis] = std::max(Preferred(*rect, axis), fitter->shrinks ? 0 : size[axis]);
        rect->SetSize(size);
    } else if (const auto* group = dynamic_cast<const LayoutGroup*>(&element)) {
        if (group->direction == LayoutGroup::Direction::Grid) ArrangeGrid(*group, axis);
        else Arrange(*group, axis);
    }
}

}  // namespace Engine
