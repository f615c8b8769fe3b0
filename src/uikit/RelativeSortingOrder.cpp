/*
 * Puts a renderer into the sorting layer of its screen or popup, at that item's order plus an
 * offset.
 */
#include "uikit/RelativeSortingOrder.h"

#include "uikit/UiPopup.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

void RelativeSortingOrder::Apply(const std::string& layerName, int rootOrder) {
    auto* renderer = GetComponent<Engine::Renderer>();
    if (!renderer) return;
    // An item at 10 with an offset of 1 gives 11.
    renderer->sortingOrder = rootOrder + order;
    renderer->sortingLayer = Engine::SortingLayers::ByName(layerName);
}

void RelativeSortingOrder::OnEnable() {
    if (!isDynamic) return;
    // A popup is looked for only if no parent is a screen.
    UiBaseItem* item = GetComponentInParent<UiScreen>(true);
    if (!item) item = GetComponentInParent<UiPopup>(true);
    if (item) Apply(item->SortingLayerName(), item->SortingOrder());
}

}  // namespace Modules::UiKit
