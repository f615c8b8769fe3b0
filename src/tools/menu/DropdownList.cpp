/*
 * Sizes and places an opened dropdown list within the visible area and scrolls it to the selected
 * option. Fit must run before the scroll position is calculated, since that uses the list's new
 * height. It also runs in each late update, but scrolling is set only on enabling, so the user's
 * scrolling is kept.
 */
#include "tools/menu/DropdownList.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Dropdown.h"

namespace UaMenu::V2 {

using namespace Engine;

void DropdownList::OnEnable() {
    Fit();
    // Scroll to the selected option.
    const auto* dropdown = GetComponentInParent<Dropdown>();
    const float selected = dropdown ? static_cast<float>(dropdown->Value()) * itemHeight : 0;
    const float window = static_cast<const RectTransform&>(GetTransform()).SizeDelta().y - 2 * padding;
    // Centres the option: with 20 items of 60 and a window of 400, option 5 gives 300 - 200 = 100,
    // at most 800. The outer max yields 0 if the items fit, when the upper limit is negative.
    items->SetAnchoredPosition({0, std::max(0.0f, std::min(selected - window / 2, CountItems() * itemHeight - window))});
}

float DropdownList::CountItems() const {
    const auto& children = items->Children();
    // Hidden children and those about to be destroyed take up no row.
    const auto isShown = [](const Transform* each) { return each->Owner().IsActive() && !each->Owner().IsDestroying(); };
    return static_cast<float>(std::count_if(children.begin(), children.end(), isShown));
}

void DropdownList::Fit() {
    auto& list = static_cast<RectTransform&>(GetTransform());
    const auto& control = static_cast<const RectTransform&>(*list.Parent());
    const auto* mask = control.Owner().GetComponentInParent<RectMask>();
    const auto& visibleArea =
        static_cast<const RectTransform&>(mask ? mask->GetTransform() : GetComponentInParent<Canvas>()->Root().GetTransform());
    // Goes through world space, since the mask or canvas may be scaled or placed differently from
    // the control.
    const auto toControl = [&](float y) { return control.InverseTransformPoint(visibleArea.TransformPoint({0, y, 0})).y; };
    const float low = toControl(visibleArea.Rect().Min().y) + margin, high = toControl(visibleArea.Rect().Max().y) - margin;

    const float height = std::min(CountItems() * itemHeight + 2 * padding, high - low);
    // Below the control if possible, else above it, else covering it.
    float top = control.Rect().Min().y - gap;
    // For a control from -30 to 30, a height of 200 and a gap of 6, the list would reach down to
    // -236. If low is -150, its top moves to 236, and if high is 180, the next line lowers it to
    // 180, over the control.
    if (top - height < low) top = control.Rect().Max().y + gap + height;
    top = std::min(top, high);

    list.SetAnchors({0, 0}, {1, 0});
    list.SetPivot({0.5f, 1});
    list.SetSizeDelta({0, height});
    // The anchors are at the control's bottom edge and the pivot is at the list's top, so this is
    // the distance between the two: -6 when it opens below with a gap of 6.
    list.SetAnchoredPosition({0, top - control.Rect().Min().y});
}

}  // namespace UaMenu::V2
