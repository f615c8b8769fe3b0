/*
 * Runs one card of the shop from the offer until it is opened. Init stores the item and the
 * callback and picks the mode: a price above 0 is paid in tickets, otherwise a video is needed. A
 * tap leads to OpenForMoney or to the video button, whose result arrives later as an event. Both
 * ways give the item, show the card as opened and then call onOpen.
 */
#include "game/shop/MetaShopRewardSlot.h"

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/MetaEvents.h"
#include "game/gui/MoneyFormat.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane {

// OnEnable subscribes through gameEventService, so the services have to be fetched here.
void MetaShopRewardSlot::OnWake() {
    currencyService = &ServicesHub::Instance().CurrencyService();
    gameEventService = &ServicesHub::Instance().GameEventService();
}

void MetaShopRewardSlot::OnEnable() {
    Listen(priceButton->Click, &MetaShopRewardSlot::OpenForMoney);
    Listen(commonButton->Click, &MetaShopRewardSlot::CommonButton_OnClick);
    Listen(rewardVideoButton->OnRewardedVideoButtonShow, &MetaShopRewardSlot::RewardVideoButton_OnRewardedVideoButtonShow);
    Listen(gameEventService->CurrencyEvents().MoneyChanged, &MetaShopRewardSlot::CurrencyEvents_MoneyChanged);
}

int MetaShopRewardSlot::Money() const { return currencyService->GetMoney(); }

void MetaShopRewardSlot::Init(const SlotInfo& slotInfo, const Delegate<void(MetaShopRewardSlot&)>& onOpenSlot) {
    rewardItem = slotInfo.rewardItem;
    onOpen = onOpenSlot;
    ShowOffer(slotInfo.IsAds() ? Mode::Ads : Mode::Price, RewardedVideoPlacement);
    // A price of 25 gives Mode::Price and the label for 25; a price of 0 gives Mode::Ads and no
    // label.
    if (!slotInfo.IsAds()) ShowPrice(slotInfo.price, MoneyFormat::GetString(slotInfo.price));
    UpdateRewardView();
}

void MetaShopRewardSlot::UpdateRewardView() {
    const bool isTickets = Data::RewardItemExtension::IsTicketsReward(rewardItem);
    ShowReward(isTickets);
    if (isTickets) textTicketsReward->text = MoneyFormat::GetString(rewardItem->RewardAmount());
    else rewardImage->sprite = rewardItem->GetIcon();
}

void MetaShopRewardSlot::CurrencyEvents_MoneyChanged(int, int) {
    // The subscription starts in OnEnable, but the item is null until Init, so earlier changes of
    // the balance are ignored.
    if (rewardItem && currentMode == Mode::Price && !isOpened) UpdatePriceLabels();
}

void MetaShopRewardSlot::CommonButton_OnClick() {
    if (isOpened || !CanBeOpened()) return;
    if (currentMode == Mode::Ads) rewardVideoButton->PerformClick();
    else OpenForMoney();
}

// First the item, then the payment, within one frame: if the item can't be given, nothing is paid.
void MetaShopRewardSlot::OpenForMoney() {
    if (currentMode != Mode::Price) throw InvalidOperationError();
    // TryGive must stay last in this condition, because it already hands over the item.
    if (isOpened || !CanBeOpened() || !rewardItem->TryGive()) return;
    ShowOpened();
    currencyService->SpendMoney(price);
    onOpen(*this);
}

void MetaShopRewardSlot::RewardVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    // Any other result leaves the card closed, and a second success has no effect on an opened
    // one.
    if (result != AdActionResultType::Success || isOpened) return;
    rewardItem->TryGive();
    gameEventService->MetaShopEvents().SucceedRewardedVideo({RewardedVideoPlacement, rewardItem->GetRewardName()});
    ShowOpened();
    onOpen(*this);
}

}  // namespace Mirovane
