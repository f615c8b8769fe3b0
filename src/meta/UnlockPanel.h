/*
 * Fades a panel of variant cells in and out and keeps at most one cell selected. Derived classes
 * fill it through Add, which subscribes the panel to the cell's clicks; a click leads to
 * SelectCell, which updates all cells and then asks the derived class for a preview.
 * DisposeVariantCells undoes Add. It has to run before the panel is filled anew, since Add only
 * appends.
 */
#pragma once
#include "engine/ui/UiTweens.h"

namespace Modules::Meta {

using namespace Engine;

/// Lets the player choose a new item's variant. A tap previews it in the park immediately. `Panel` is the derived
/// class, `Cell` that of its variants.
template <class Panel, class Cell>
class UnlockPanel : public Component {
public:
    Event<Panel*> Finished;

    void Show() {
        // Stops a fade-out that is still running, whose completion would deactivate the panel
        // again.
        Tweens::Kill(canvasGroup);
        canvasGroup->interactable = true;
        Owner().SetActive(true);
        canvasGroup->alpha = 0;
        Tweens::Fade(canvasGroup, 1, 0.3f);
    }
    void Hide(bool isAnimated) {
        Tweens::Kill(canvasGroup);
        canvasGroup->interactable = false;
        const auto deactivate = [this] { Owner().SetActive(false); };
        if (isAnimated) {
            Tweens::Fade(canvasGroup, 0, 0.3f).OnComplete(this, deactivate);
            return;
        }
        canvasGroup->alpha = 0;
        deactivate();
    }
    void SelectCell(Cell* cellToSelect) {
        if (cellToSelect == selectedCell) return;
        // There is no previous cell on the first selection, and a cell paid for with money has no
        // video button.
        if (auto* video = selectedCell ? selectedCell->GetRewardedVideoButton() : nullptr) {
            video->StopRewardRequest();
            video->Initialize(Panel::RewardedVideoPlacement);
        }
        selectedCell = cellToSelect;
        for (const Ref<Cell>& cell : variantCells) cell->SetSelected(cell == selectedCell);
        PreviewSelectedVariant();
    }
    void DisposeVariantCells() {
        // The member is emptied before the loop, so code called from here already finds no cells.
        for (const Ref<Cell>& cell : std::exchange(variantCells, {})) {
            if (!cell) continue;
            cell->SelectClick.Remove(this, &UnlockPanel::SelectCell);
            cell->Dispose();
            Destroy(&cell->Owner());
        }
        selectedCell = nullptr;
    }

protected:
    void OnDestroy() override {
        if (canvasGroup) Tweens::Kill(canvasGroup);
        DisposeVariantCells();
    }
    void Add(Cell* cell) {
        cell->SelectClick.Add(this, &UnlockPanel::SelectCell);
        // The new cell counts for the scale: a fourth gives 3 / 4 = 0.75, while one to three stay
        // at 1.
        variantCells.emplace_back(cell);
        // Three fit side by side; more become smaller.
        variantCellsRoot->SetLocalScale(std::min(1.0f, 3.0f / static_cast<float>(variantCells.size())));
    }
    virtual void PreviewSelectedVariant() = 0;

    Ref<CanvasGroup> canvasGroup;
    Ref<Transform> variantCellsRoot;
    std::string itemId;
    Ref<Cell> selectedCell;

private:
    std::vector<Ref<Cell>> variantCells;
};

}  // namespace Modules::Meta
