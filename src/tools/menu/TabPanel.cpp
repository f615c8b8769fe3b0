#include "tools/menu/TabPanel.h"

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"

namespace UaMenu::V2::Tabs {

using namespace Engine;

void TabPanel::OnLateUpdate() {
    ShapeRows();
    ShowThumb();
    ShowHover();
}

/// All visible rows, including nested ones; a heading between two tables gives an empty entry.
std::vector<TabPanel::Row> TabPanel::FindRows() const {
    std::vector<Row> found;
    const auto collect = [&](const auto& self, Transform* parent) -> void {
        for (Transform* child : parent->Children()) {
            if (!child->Owner().IsActive()) continue;
            auto* image = child->Owner().GetComponent<Image>();
            const bool isRow =
                image && (image->sprite == middle || image->sprite == top || image->sprite == bottom || image->sprite == single);
            if (isRow) found.push_back({image, image->color});
            else if (child->Owner().GetComponent<LayoutGroup>()) self(self, child);
            else found.push_back({});
        }
    };
    collect(collect, container);
    return found;
}

static Label* NameOf(const Image& row) {
    Transform* label = row.GetTransform().Find("Label");
    return label ? label->Owner().GetComponent<Label>() : nullptr;
}

void TabPanel::ShapeRows() {
    std::vector<Row> now = FindRows();
    const auto isSame = [](const Row& a, const Row& b) { return a.ground.Life() == b.ground.Life(); };
    if (std::equal(now.begin(), now.end(), rows.begin(), rows.end(), isSame)) return;
    rows = std::move(now);
    for (size_t i = 0; i < rows.size(); ++i) {
        Image* row = rows[i].ground;
        if (!row) continue;
        const Image* before = i > 0 ? rows[i - 1].ground.Get() : nullptr;
        const bool isLast = i + 1 == rows.size() || !rows[i + 1].ground;
        row->sprite = before ? (isLast ? bottom : middle) : isLast ? single : top;

        Label* name = NameOf(*row);
        const Label* nameBefore = before ? NameOf(*before) : nullptr;
        const bool belongsToIt = name && nameBefore && !name->text.empty() && name->text == nameBefore->text;
        if (Transform* line = row->GetTransform().Find("Line")) line->Owner().SetActive(before && !belongsToIt);
        if (name) name->color = name->color.WithAlpha(belongsToIt ? 0.6f : 1);
    }
}

void TabPanel::ShowThumb() {
    const float height = static_cast<RectTransform&>(*container).Rect().height;
    const float window = static_cast<RectTransform&>(GetTransform()).Rect().height;
    thumb->Owner().SetActive(height > window);
    if (height <= window) return;
    const float length = std::max(window * window / height, 60.0f);
    thumb->SetSizeDelta({thumb->SizeDelta().x, length});
    thumb->SetAnchoredPosition({thumb->AnchoredPosition().x, -(window - length) * (1 - Clamp01(scrollView->VerticalPosition()))});
}

void TabPanel::ShowHover() {
    const Graphic* hit = Canvas::HitTest(Input::PointerPosition());
    const auto isUnder = [&](const Row& row) { return row.ground && hit && hit->GetTransform().IsChildOf(&row.ground->GetTransform()); };
    const auto under = std::find_if(rows.begin(), rows.end(), isUnder);
    Image* now = under != rows.end() ? under->ground.Get() : nullptr;
    if (now == hovered) return;
    constexpr float light = 0.08f;
    for (const Row& row : rows)
        if (row.ground && (row.ground == hovered || row.ground == now))
            row.ground->color = row.ground == now ? Lerp(row.color, White, light).WithAlpha(row.color.a) : row.color;
    hovered = now;
}

}  // namespace UaMenu::V2::Tabs
