#pragma once
#include "engine/scene/Transform.h"

namespace Engine {

/// A transform with a rectangle, laid out relative to its parent's rectangle.
///
/// Anchors are positions in the parent from (0, 0), lower left, to (1, 1). The size is that of the anchor
/// rectangle plus sizeDelta. The pivot, a position within its own rectangle, is placed at anchoredPosition
/// relative to the anchors.
class RectTransform final : public Transform {
public:
    const Vector2& AnchorMin() const { return anchorMin; }
    const Vector2& AnchorMax() const { return anchorMax; }
    void SetAnchors(const Vector2& min, const Vector2& max);
    void SetAnchorMin(const Vector2& value) { SetAnchors(value, anchorMax); }
    void SetAnchorMax(const Vector2& value) { SetAnchors(anchorMin, value); }
    const Vector2& Pivot() const { return pivot; }
    void SetPivot(const Vector2& value);
    const Vector2& AnchoredPosition() const { return anchoredPosition; }
    void SetAnchoredPosition(const Vector2& value);
    const Vector2& SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(const Vector2& value);

    /// Offsets of the corners from the anchors.
    Vector2 OffsetMin() const { return anchoredPosition - sizeDelta * pivot; }
    Vector2 OffsetMax() const { return anchoredPosition + sizeDelta * (Vector2(1) - pivot); }
    void SetOffsets(const Vector2& min, const Vector2& max);
    /// Stretches over the whole parent.
    void FillParent();

    /// Relative to its own pivot.
    Engine::Rect Rect() const { return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y}; }
    const Vector2& Size() const { return size; }
    /// Sets sizeDelta so that the rectangle gets this size.
    void SetSize(const Vector2& value) { SetSizeDelta(sizeDelta + value - size); }

    /// Raised after the size has changed.
    Event<> Resized;

    void SetLocalPosition(const Vector3& position) override;

    /// Updates the layout of itself and everything below, after fields were written directly.
    void Refresh();

    /// Changes whenever a rectangle anywhere is added, removed or moved in the hierarchy, for code that caches
    /// a list of them.
    static unsigned TreeVersion() { return treeVersion; }
    static void TouchTree() { ++treeVersion; }

protected:
    void OnEnable() override { TouchTree(); }
    void OnDisable() override { TouchTree(); }
    void OnParentRectChanged() override { Refresh(); }
    void OnOrderChanged() override { TouchTree(); }

private:
    Vector2 AnchorPoint() const;  // relative to the parent's pivot

    Vector2 anchorMin{0.5f, 0.5f};
    Vector2 anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};
    Vector2 anchoredPosition{0, 0};
    Vector2 sizeDelta{100, 100};
    Vector2 size{100, 100};
    inline static unsigned treeVersion = 1;

    REFLECT(RectTransform, Transform, anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta)
};

}  // namespace Engine
