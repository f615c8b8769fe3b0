/*
 * Keeps a rectangle's size and local position in step with its anchors, pivot, anchored position
 * and sizeDelta. Setters that affect the size or the pivot end in Refresh, which works from the
 * parent's current size and then passes the change down to the children.
 */
#include "engine/scene/RectTransform.h"

namespace Engine {

Vector2 RectTransform::AnchorPoint() const {
    const auto* parent = dynamic_cast<const RectTransform*>(Parent());
    if (!parent) return {0, 0};
    const Engine::Rect area = parent->Rect();
    // A parent of 200 x 100 with a centred pivot starts at (-100, -50); with both anchors at (1,
    // 1) the result is its corner (100, 50).
    return area.Min() + area.Size() * (anchorMin + (anchorMax - anchorMin) * pivot);
}

void RectTransform::Refresh() {
    const auto* parent = dynamic_cast<const RectTransform*>(Parent());
    const Vector2 before = size;
    // With a parent 200 wide, anchors from 0.25 to 0.75 and a sizeDelta of 20, the width is 200 *
    // 0.5 + 20 = 120.
    size = (parent ? parent->size * (anchorMax - anchorMin) : Vector2(0)) + sizeDelta;
    const Vector2 position = AnchorPoint() + anchoredPosition;
    // The override would recompute anchoredPosition from the result, so the base version is
    // called.
    Transform::SetLocalPosition({position.x, position.y, localPosition.z});
    // Children depend on the size and the pivot.
    for (Transform* child : Children()) child->OnParentRectChanged();
    if (size != before) Resized.Raise();
}

void RectTransform::SetAnchors(const Vector2& min, const Vector2& max) {
    if (anchorMin == min && anchorMax == max) return;
    anchorMin = min;
    anchorMax = max;
    Refresh();
}

void RectTransform::SetPivot(const Vector2& value) {
    if (pivot == value) return;
    pivot = value;
    Refresh();
}

void RectTransform::SetAnchoredPosition(const Vector2& value) {
    if (anchoredPosition == value) return;
    anchoredPosition = value;
    const Vector2 position = AnchorPoint() + anchoredPosition;
    Transform::SetLocalPosition({position.x, position.y, localPosition.z});
}

void RectTransform::SetSizeDelta(const Vector2& value) {
    if (sizeDelta == value) return;
    sizeDelta = value;
    Refresh();
}

void RectTransform::SetOffsets(const Vector2& min, const Vector2& max) {
    sizeDelta = max - min;
    // Offsets of 10 and -10 give a sizeDelta of -20 and, with a pivot of 0.5, a position of 10 -
    // 10 = 0.
    anchoredPosition = min + sizeDelta * pivot;
    Refresh();
}

void RectTransform::FillParent() {
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    SetOffsets({0, 0}, {0, 0});
}

void RectTransform::SetLocalPosition(const Vector3& position) {
    anchoredPosition = Vector2(position) - AnchorPoint();
    Transform::SetLocalPosition(position);
}

}  // namespace Engine
