/*
 * Keeps the look of a scrollable list in step with its contents on each late update. It gathers
 * the visible rows, gives each a background by its place in its table, sizes and places the scroll
 * thumb, and lightens the row under the pointer. The row list is shared: UpdateRows renews it and
 * ShowHover searches it, so UpdateRows has to come first.
 */
#include "tools/menu/TabPanel.h"

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"

namespace UaMenu::V2::Tabs {

using namespace Engine;

void TabPanel::OnLateUpdate() {
    UpdateRows();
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
            // UpdateRows assigns only these four sprites, so a row is still recognised after its
            // background changes.
            const bool isRow =
                image && (image->sprite == middle || image->sprite == top || image->sprite == bottom || image->sprite == single);
            // Rows are tested for first, so nothing inside them is searched; layout groups are
            // searched, and whatever else remains breaks the table.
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

void TabPanel::UpdateRows() {
    std::vector<Row> newRows = FindRows();
    // The color is left out, or lightening a hovered row would count as a change.
    const auto isSame = [](const Row& a, const Row& b) { return a.background.Life() == b.background.Life(); };
    if (std::equal(newRows.begin(), newRows.end(), rows.begin(), rows.end(), isSame)) return;
    rows = std::move(newRows);
    for (size_t i = 0; i < rows.size(); ++i) {
        Image* row = rows[i].background;
        if (!row) continue;
        const Image* previous = i > 0 ? rows[i - 1].background.Get() : nullptr;
        const bool isLast = i + 1 == rows.size() || !rows[i + 1].background;
        // Entries A, B, C, gap, D get top, middle, bottom and then single for D.
        row->sprite = previous ? (isLast ? bottom : middle) : isLast ? single : top;

        Label* name = NameOf(*row);
        const Label* previousName = previous ? NameOf(*previous) : nullptr;
        // Two neighbours without a name aren't taken as belonging together.
        const bool continuesPrevious = name && previousName && !name->text.empty() && name->text == previousName->text;
        if (Transform* line = row->GetTransform().Find("Line")) line->Owner().SetActive(previous && !continuesPrevious);
        if (name) name->color = name->color.WithAlpha(continuesPrevious ? 0.6f : 1);
    }
}

void TabPanel::ShowThumb() {
    const float height = static_cast<RectTransform&>(*container).Rect().height;
    const float window = static_cast<RectTransform&>(GetTransform()).Rect().height;
    thumb->Owner().SetActive(height > window);
    if (height <= window) return;
    // A window of 400 over a height of 1000 gives 160; 100 over 400 would give 25 and is raised to
    // 60.
    const float length = std::max(window * window / height, 60.0f);
    thumb->SetSizeDelta({thumb->SizeDelta().x, length});
    // Position 1 puts the thumb at offset 0 and position 0 at the far end: -240 for a window of
    // 400 and a length of 160.
    thumb->SetAnchoredPosition({thumb->AnchoredPosition().x, -(window - length) * (1 - Clamp01(scrollView->VerticalPosition()))});
}

void TabPanel::ShowHover() {
    const Graphic* hit = Canvas::HitTest(Input::PointerPosition());
    const auto isUnder = [&](const Row& row) {
        return row.background && hit && hit->GetTransform().IsChildOf(&row.background->GetTransform());
    };
    const auto found = std::find_if(rows.begin(), rows.end(), isUnder);
    Image* newHovered = found != rows.end() ? found->background.Get() : nullptr;
    if (newHovered == hovered) return;
    constexpr float lightening = 0.08f;
    // One pass restores the row that was left and lightens the new one, keeping its alpha: a
    // channel of 0.5 becomes 0.54.
    for (const Row& row : rows)
        if (row.background && (row.background == hovered || row.background == newHovered))
            row.background->color = row.background == newHovered ? Lerp(row.color, White, lightening).WithAlpha(row.color.a) : row.color;
    hovered = newHovered;
}

}  // namespace UaMenu::V2::Tabs
