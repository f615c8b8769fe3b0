/*
 * Keeps one tab open and shows its items in a single scroll that is refilled on each change.
 * Clicks and requests to show an item both lead to ChangeTab, which tells listeners before it
 * fills the scroll. Init has to run before CurrentTab is used.
 */
#include "game/shop/ShopTabsHandler.h"

#include <algorithm>

#include "game/ServicesHub.h"

namespace Mirovane {

void ShopTabsHandler::OnWake() { shopService = &ServicesHub::Instance().ShopService(); }

void ShopTabsHandler::Init(const ShopItemPtr& itemToHighlight, InventoryItemType tabToOpen) {
    // The handlers and currentTab keep addresses of elements, so tabsSettings must not be resized
    // after this.
    for (const ShopTabSettings& tab : tabsSettings)
        Listen(tab.buttonHandler->Button()->Click, this, [this, &tab] { TabButton_OnClick(tab); });
    if (!currentTab) {
        if (itemToHighlight) ShowItem(itemToHighlight);
        else ChangeTab(FindTab(tabToOpen == InventoryItemType::None ? initialTabType : tabToOpen));
    }
    UpdateTabsButtons();
}

void ShopTabsHandler::ChangeTab(const ShopTabSettings& tab) {
    // Replaced before the event, because listeners read CurrentTab while handling it.
    const ShopTabSettings* old = std::exchange(currentTab, &tab);
    if (old) old->buttonHandler->SetState(ShopTabButtonState::Inactive);
    tab.buttonHandler->SetState(ShopTabButtonState::Active);
    OnTabChanged.Raise(old, currentTab);
    itemsScroll->Init(shopService->GetItems(tab.itemType));
    UpdateTabsButtons();
}

const ShopTabSettings& ShopTabsHandler::FindTab(InventoryItemType itemType) const {
    const auto tab = std::find_if(tabsSettings.begin(), tabsSettings.end(),
                                  [itemType](const ShopTabSettings& each) { return each.itemType == itemType; });
    if (tab == tabsSettings.end()) throw KeyNotFoundError("There is no tab for " + EnumName(itemType));
    return *tab;
}

void ShopTabsHandler::UpdateTabsButtons() {
    for (const ShopTabSettings& tab : tabsSettings) tab.buttonHandler->UpdateContent(shopService->HasNewItems(tab.itemType));
}

ShopItemView* ShopTabsHandler::ShowItem(const ShopItemPtr& item, const Action& onComplete) {
    const ShopTabSettings& tab = FindTab(item->InventoryItem.ItemType());
    // Compared before ChangeTab, which would make both addresses equal.
    const bool isTabChanged = &tab != currentTab;
    if (isTabChanged) ChangeTab(tab);
    else UpdateTabsButtons();
    return itemsScroll->ShowItem(item, isTabChanged, onComplete);
}

void ShopTabsHandler::TabButton_OnClick(const ShopTabSettings& tab) {
    // Clicking the open tab does nothing, so its scroll isn't filled again.
    if (&tab != currentTab) ChangeTab(tab);
}

}  // namespace Mirovane
