#include "game/shop/MetaShopRewardSlot.h"

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/gui/MoneyFormat.h"

namespace Mirovane {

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

void MetaShopRewardSlot::Init(const SlotInfo& slotInfo, const Delegate<void(MetaShopRewardSlot&)>& onOpenSlot) {
    currentMode = slotInfo.IsAds() ? Mode::Ads : Mode::Price;
    rewardItem = slotInfo.rewardItem;
    price = slotInfo.price;
    onOpen = onOpenSlot;
    const bool isAds = currentMode == Mode::Ads;
    priceOpened->SetActive(false);
    adsOpened->SetActive(false);
    for (SceneObject* part : {&priceButton->Owner(), priceButtonRoot.Get(), priceOutline.Get()}) part->SetActive(!isAds);
    for (SceneObject* part : {&rewardVideoButton->Owner(), adsButtonRoot.Get(), adsOutline.Get()}) part->SetActive(isAds);
    if (isAds) {
        notEnoughTicketsRoot->SetActive(false);
        rewardVideoButton->Initialize(RewardedVideoPlacement);
    } else {
        for (Label* label : textPriceLabels) label->text = MoneyFormat::GetString(price);
        UpdatePriceState();
    }
    UpdateRewardView();
}

void MetaShopRewardSlot::UpdateRewardView() {
    const bool isTickets = Data::RewardItemExtension::IsTicketsReward(rewardItem);
    textTicketsReward->Owner().SetActive(isTickets);
    ticketsRoot->SetActive(isTickets);
    inventoryItemRoot->SetActive(!isTickets);
    if (isTickets) textTicketsReward->text = MoneyFormat::GetString(rewardItem->RewardAmount());
    else rewardImage->sprite = rewardItem->GetIcon();
}

void MetaShopRewardSlot::UpdatePriceState() {
    if (currentMode != Mode::Price) throw InvalidOperationError();
    const bool isAffordable = CanBeOpened();
    priceButtonRoot->SetActive(isAffordable);
    notEnoughTicketsRoot->SetActive(!isAffordable);
}

bool MetaShopRewardSlot::CanBeOpened() const { return currentMode == Mode::Ads || currencyService->GetMoney() >= price; }

void MetaShopRewardSlot::CurrencyEvents_MoneyChanged(int, int) {
    if (rewardItem && currentMode == Mode::Price && !isOpened) UpdatePriceState();
}

void MetaShopRewardSlot::CommonButton_OnClick() {
    if (isOpened || !CanBeOpened()) return;
    if (currentMode == Mode::Ads) rewardVideoButton->PerformClick();
    else OpenForMoney();
}

// The thing first, then the money, in one step of a frame: whoever gets nothing pays nothing.
void MetaShopRewardSlot::OpenForMoney() {
    if (currentMode != Mode::Price) throw InvalidOperationError();
    if (isOpened || !CanBeOpened() || !rewardItem->TryGive()) return;
    SetOpened();
    currencyService->SpendMoney(price);
    onOpen(*this);
}

void MetaShopRewardSlot::RewardVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result != AdActionResultType::Success || isOpened) return;
    rewardItem->TryGive();
    gameEventService->MetaShopEvents().SucceedRewardedVideo({RewardedVideoPlacement, rewardItem->GetRewardName()});
    SetOpened();
    onOpen(*this);
}

void MetaShopRewardSlot::SetOpened() {
    const bool isAds = currentMode == Mode::Ads;
    (isAds ? adsOpened : priceOpened)->SetActive(true);
    (isAds ? rewardVideoButton->Owner() : priceButton->Owner()).SetActive(false);
    for (SceneObject* root : {priceButtonRoot.Get(), adsButtonRoot.Get(), notEnoughTicketsRoot.Get()}) root->SetActive(false);
    isOpened = true;
}

}  // namespace Mirovane
