/*
 * Declares a shop card that sells one offer for money or a video, built on the shared card in
 * Meta. Init hands it the offer and the program's delegates; the base class supplies the widgets
 * and the state.
 */
#pragma once
#include "meta/ShopCard.h"
#include "uikit/templates/ThreeItemShopSettings.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"

namespace Modules::UiKit {

/// An offer for money or a video.
class ThreeItemShopRewardSlot final : public Meta::ShopCard<RewardedVideoAdvertisingButton> {
public:
    void Init(const ThreeItemShopRewardInfo& slotInfo, IThreeItemShopScreenSettings::OpenReward onOpenSlot, IntQuery getMoney,
              IntAction addMoney, const std::string& placement);
    /// Hides it; there is nothing to buy.
    void InitEmpty();
    const ThreeItemShopRewardInfo& RewardItem() const { return rewardItem; }
    // Replaces only the stored offer; call UpdateRewardView to show it. The price and the mode
    // stay as Init set them.
    void SetRewardItem(ThreeItemShopRewardInfo value) { rewardItem = std::move(value); }
    void SetIsOpened(bool value) { isOpened = value; }
    // Opens without payment or checks, so the caller has to make them.
    void Open();
    // Throws on a video offer; does nothing if the card is already open or the money is short.
    void OpenForMoney();
    void RefreshLabels();
    using ShopCard::UpdatePriceLabels;
    void UpdateRewardView();

protected:
    void OnEnable() override;
    // Asks the program each time, so no balance is stored that could become outdated.
    int Money() const override { return getMoney(); }

private:
    void CommonButton_OnClick();
    void RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType result);

    IThreeItemShopScreenSettings::OpenReward onOpen;
    IntQuery getMoney;
    IntAction addMoney;
    ThreeItemShopRewardInfo rewardItem;

    REFLECT(ThreeItemShopRewardSlot, Engine::Component, rewardImage, commonButton, priceOpened, priceButtonRoot, priceOutline, priceButton,
            adsOpened, adsButtonRoot, adsOutline, rewardVideoButton, textPriceLabels, textTicketsReward, notEnoughTicketsRoot, ticketsRoot,
            inventoryItemRoot)
};

}  // namespace Modules::UiKit
