#pragma once
#include "game/shop/ShopItemsScroll.h"
#include "game/shop/ShopTabButtonHandler.h"

namespace Mirovane {

struct ShopTabSettings {
    InventoryItemType itemType = InventoryItemType::None;
    Ref<ShopTabButtonHandler> buttonHandler;
    REFLECT_RECORD(ShopTabSettings, itemType, buttonHandler)
};

/// One tab for each kind of thing.
class ShopTabsHandler final : public Component {
public:
    /// From one, none at first, to the other.
    Event<const ShopTabSettings*, const ShopTabSettings*> OnTabChanged;

    /// Opens at the thing if there is one, else at the given tab, or at its own first choice for None.
    void Init(const ShopItemPtr& itemToHighlight, InventoryItemType tabToOpen);
    /// Its tab opens when need be. The cell that shows it, if any.
    ShopItemView* ShowItem(const ShopItemPtr& item, const Action& onComplete = {});
    const ShopTabSettings* CurrentTab() const { return currentTab; }
    void UpdateTabsButtons();

protected:
    void OnWake() override;

private:
    void ChangeTab(const ShopTabSettings& tab);
    const ShopTabSettings& FindTab(InventoryItemType itemType) const;
    void TabButton_OnClick(const ShopTabSettings& tab);

    Ref<ShopItemsScroll> itemsScroll;
    InventoryItemType initialTabType = InventoryItemType::Cannon;
    std::vector<ShopTabSettings> tabsSettings;
    const ShopTabSettings* currentTab = nullptr;
    IShopService* shopService = nullptr;

    REFLECT(ShopTabsHandler, Component, itemsScroll, initialTabType, tabsSettings)
};

}  // namespace Mirovane
