/*
 * Runs a single offer from setup to purchase. Init stores the offer with its delegates and chooses
 * between price and video; clicks and video results then lead to Open, which shows the card as
 * opened and reports the offer. Payment and checks come before Open, since it makes none itself.
 */
#include "uikit/templates/ThreeItemShopRewardSlot.h"

namespace Modules::UiKit {

void ThreeItemShopRewardSlot::OnEnable() {
    Listen(priceButton->Click, &ThreeItemShopRewardSlot::OpenForMoney);
    Listen(commonButton->Click, &ThreeItemShopRewardSlot::CommonButton_OnClick);
    Listen(rewardVideoButton->OnSingleRewardedVideoButtonShow, &ThreeItemShopRewardSlot::RewardVideoButton_OnRewardedVideoButtonShow);
}

void ThreeItemShopRewardSlot::Init(const ThreeItemShopRewardInfo& slotInfo, IThreeItemShopScreenSettings::OpenReward onOpenSlot,
                                   IntQuery newGetMoney, IntAction newAddMoney, const std::string& placement) {
    rewardItem = slotInfo;
    getMoney = std::move(newGetMoney);
    addMoney = std::move(newAddMoney);
    onOpen = std::move(onOpenSlot);
    Owner().SetActive(true);
    // Tickets count as a video offer even if isAds is false, and any price they carry is ignored.
    const bool isAds = slotInfo.isAds || slotInfo.isTicketsReward;
    ShowOffer(isAds ? Mode::Ads : Mode::Price, placement);
    if (!isAds) ShowPrice(slotInfo.price, fmt::format("{}", slotInfo.price));
    UpdateRewardView();
}

void ThreeItemShopRewardSlot::InitEmpty() {
    // Marked as opened so that the screen, when it looks for offers that are left, passes over
    // this hidden card.
    isOpened = true;
    Owner().SetActive(false);
}

void ThreeItemShopRewardSlot::RefreshLabels() {
    if (currentMode == Mode::Price && !isOpened) UpdatePriceLabels();
}

void ThreeItemShopRewardSlot::UpdateRewardView() {
    ShowReward(rewardItem.isTicketsReward);
    if (rewardItem.isTicketsReward) textTicketsReward->text = fmt::format("{}", rewardItem.count);
    else rewardImage->sprite = rewardItem.icon;
}

void ThreeItemShopRewardSlot::OpenForMoney() {
    if (currentMode != Mode::Price) throw Engine::InvalidOperationError();
    if (isOpened || !CanBeOpened()) return;
    // Pay first: Open calls the screen, which at once reads the balance again for its counter and
    // the other cards.
    addMoney(-price);
    Open();
}

void ThreeItemShopRewardSlot::CommonButton_OnClick() {
    // The mode is checked here because OpenForMoney throws on a video offer.
    if (!isOpened && currentMode == Mode::Price && CanBeOpened()) OpenForMoney();
}

void ThreeItemShopRewardSlot::RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType result) {
    if (result == AdActionResultType::Success && !isOpened) Open();
}

void ThreeItemShopRewardSlot::Open() {
    ShowOpened();
    onOpen.Call(rewardItem);
}

}  // namespace Modules::UiKit
