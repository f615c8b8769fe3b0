#pragma once
#include "game/shop/ShopItemsScroll.h"
#include "game/shop/ShopTabButtonHandler.h"

namespace Mirovane {

struct ShopTabSettings {
    InventoryItemType itemType = InventoryItemType::None;
    Ref<ShopTabButtonHandler> buttonHandler;
    REFLECT_RECORD(ShopTabSettings, itemType, buttonHandler)
};

/// One tab per type of item.
class ShopTabsHandler final : public Component {
public:
    /// From the previous tab (null at first) to the new one.
    Event<const ShopTabSettings*, const ShopTabSettings*> OnTabChanged;

    /// Opens the tab of the given item. Without an item opens the given tab, or chooses one itself for None.
    void Init(const ShopItemPtr& itemToHighlight, InventoryItemType tabToOpen);
    /// Switches to the item's tab if necessary. Returns its cell, or null.
    ShopItemView* ShowItem(const ShopItemPtr& item, const Action& onComplete = {});
    const ShopTabSettings* CurrentTab() const { return currentTab; }
    void ChangeTab(const ShopTabSettings& tab);
    /// Throws if there is none.
    const ShopTabSettings& FindTab(InventoryItemType itemType) const;
    void UpdateTabsButtons();
    void TabButton_OnClick(const ShopTabSettings& tab);

protected:
    void OnWake() override;

private:
    Ref<ShopItemsScroll> itemsScroll;
    InventoryItemType initialTabType = InventoryItemType::Cannon;
    std::vector<ShopTabSettings> tabsSettings;
    const ShopTabSettings* currentTab = nullptr;
    IShopService* shopService = nullptr;

    REFLECT(ShopTabsHandler, Component, itemsScroll, initialTabType, tabsSettings)
};

}  // namespace Mirovane
