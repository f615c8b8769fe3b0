/*
 * Fills the list of decorations with one cell for each, and shows it when a scroll request
 * arrives. Each update removes the old cells, creates new ones and sorts them at the end.
 */
#include "uikit/templates/builder/BuilderDecorations.h"

#include <algorithm>

#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit::Builder {

void BuilderDecorations::OnEnable() {
    UpdateCells(IBuilderService::Get().DecorService().DecorObjects());
    // The cells are built before this, since SetActive keeps the list hidden while decorObjects is
    // empty.
    Listen(IBuilderService::Get().DecorEvents().DecorScrollRequest, this, [this] { SetActive(true); });
}

void BuilderDecorations::UpdateCells(const std::vector<Ref<DecorObject>>& objects) {
    for (DecorCell* cell : contentRoot->GetComponentsInChildren<DecorCell>()) {
        cell->GetTransform().SetParent(nullptr);  // destroyed at the end of the frame, so exclude it from Sorting
        Destroy(&cell->Owner());
    }
    decorObjects.clear();
    // Read once, so that all cells of this update get the same state.
    const RewardedVideoShowingAdsState state = ShowingAdsState();
    for (const Ref<DecorObject>& object : objects) {
        // Skips empty references and repeated objects, so each decoration gets a single cell.
        if (!object || std::find(decorObjects.begin(), decorObjects.end(), object) != decorObjects.end()) continue;
        Instantiate(decorCell.Get(), contentRoot)->Initialize(object, state);
        decorObjects.push_back(object);
    }
    Sorting();
}

void BuilderDecorations::SetActive(bool isActive) { decorRoot->SetActive(isActive && !decorObjects.empty() && IsAbTestEnabled()); }

}  // namespace Modules::UiKit::Builder
