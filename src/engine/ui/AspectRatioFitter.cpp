/*
 * Centres a rectangle in its parent and sizes it to a fixed ratio, again whenever the parent is
 * resized.
 */
#include "engine/ui/AspectRatioFitter.h"

namespace Engine {

void AspectRatioFitter::SetRatio(float value) {
    ratio = value;
    Fit();
}

void AspectRatioFitter::OnEnable() {
    if (auto* parent = dynamic_cast<RectTransform*>(GetTransform().Parent())) Listen(parent->Resized, &AspectRatioFitter::Fit);
    Fit();
}

void AspectRatioFitter::Fit() {
    const auto* parent = dynamic_cast<RectTransform*>(GetTransform().Parent());
    RectTransform* rect = Owner().GetRectTransform();
    if (!parent || !rect || ratio <= 0) return;
    const Vector2& available = parent->Size();
    rect->SetAnchors(Vector2(0.5f), Vector2(0.5f));
    rect->SetAnchoredPosition(Vector2(0));
    const bool isNarrow = available.x < available.y * ratio;
    // In a 400 x 400 parent, ratio 2 gives 400 x 200, or 800 x 400 with `covers`, which swaps the
    // side that decides.
    rect->SetSizeDelta(isNarrow != covers ? Vector2(available.x, available.x / ratio) : Vector2(available.y * ratio, available.y));
}

}  // namespace Engine
