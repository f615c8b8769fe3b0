/*
 * Connects the shop's widgets to the services behind them: clicks, tab changes and ad results
 * arrive through the listeners set in OnEnable, and UpdateButtons then redraws the purchase area
 * from the services' current state. OnWake has to fetch the service pointers first, and OnStart
 * has to open a tab before anything reads CurrentTab. The balance and the catalogue aren't copied
 * here, so a change to either shows on the purchase button only after another UpdateButtons call.
 */
#include "game/shop/ShopScreen.h"

#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/RewardedVideos.h"
#include "game/sound/SoundCues.h"

namespace Mirovane {

void ShopScreen::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    currencyService = &hub.CurrencyService();
    shopService = &hub.ShopService();
    gameEventService = &hub.GameEventService();
    shopData = Data::DataHub::Instance().Shop();
    ticketsCounter->SetFlyAnimationRoot(&adsButton->GetTransform());
    Owner().AddComponent<ShopSoundsController>();
    adsButton->Initialize(RewardedVideoPlacements::Gallery);
}

void ShopScreen::OnEnable() {
    Listen(adsButton->OnRewardedVideoButtonShow, &ShopScreen::AdsButton_OnRewardedVideoButtonShow);
    Listen(openNewButton->OnClick, &ShopScreen::OpenNewButton_OnClick);
    Listen(closeButton->Click, &ShopScreen::CloseButton_OnClick);
    Listen(tabsHandler->OnTabChanged, &ShopScreen::TabsHandler_OnTabChanged);
}

void ShopScreen::OnStart() {
    adsButtonTicketsLabel->text = fmt::format("{}", shopData->AdReward());
    const std::vector<ShopItemPtr> newItems = shopService->GetItemsToHighlight();
    const std::vector<InventoryItemType> affordable = shopService->GetItemTypesUnlockWithMoneyAvailable();
    // A new item takes precedence over an affordable type. With no new item and both Grindable and
    // Cannon affordable, Grindable opens, as it comes first in the service's list.
    tabsHandler->Init(newItems.empty() ? nullptr : newItems.front(), affordable.empty() ? InventoryItemType::None : affordable.front());
    // Init raises no OnTabChanged if a tab is already open, so the buttons are refreshed here as
    // well.
    UpdateButtons();
}

void ShopScreen::UpdateButtons() {
    const InventoryItemType type = tabsHandler->CurrentTab()->itemType;
    openNewButton->Owner().SetActive(shopService->CanUnlockWithMoney(type));
    openNewButton->SetAvailable(shopService->IsUnlockWithMoneyAvailable(type));
    openNewButton->SetText(fmt::format("{}", shopData->OpenNewTicketsCost()));
    // Only locked items that are among the configured rewards count here.
    const bool isAllOwned = shopService->RewardItemsController().GetLockedCount(type) == 0;
    tooExpensiveRoot->SetActive(!isAllOwned);
    allOwnedRoot->SetActive(isAllOwned);
}

void ShopScreen::AdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    currencyService->EarnMoney(shopData->AdReward());
    UpdateButtons();
    gameEventService->GalleryEvents().ShowAdTickets();
}

// The item and the payment change in the same frame, so that they are always saved together.
void ShopScreen::OpenNewButton_OnClick() {
    const InventoryItemType type = tabsHandler->CurrentTab()->itemType;
    if (newItemUnlockPanel || !shopService->IsUnlockWithMoneyAvailable(type)) return;  // ignores a second click
    // Payment follows a successful unlock, so a null result costs nothing.
    if (const ShopItemPtr item = shopService->TryUnlockRandomItem(type, true)) {
        currencyService->SpendMoney(shopData->OpenNewTicketsCost());
        if (ShopItemView* view = tabsHandler->ShowItem(item)) view->UpdateInfo(item);
        newItemUnlockPanel = Gui::NewItemUnlockPanel::Create(item->InventoryItem);
    }
    UpdateButtons();
}

void ShopScreen::TabsHandler_OnTabChanged(const ShopTabSettings* oldTab, const ShopTabSettings* newTab) {
    // The first tab has no predecessor, so opening it isn't reported as a switch.
    if (oldTab && oldTab != newTab) gameEventService->ShopEvents().SwitchTab();
    UpdateButtons();
}

void ShopScreen::CloseButton_OnClick() {
    adsButton->StopRewardRequest();
    // Without this, the next opening would highlight the same items again.
    shopService->ResetNewItems();
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
}

void ShopScreen::OnDestroy() {
    if (newItemUnlockPanel) Destroy(&newItemUnlockPanel->Owner());
}

}  // namespace Mirovane
