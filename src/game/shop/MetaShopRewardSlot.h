/*
 * Declares a shop card that adds the reward, its payment and the callback to the generic ShopCard.
 * The owner calls Init once the component is awake; until then there is no reward and no callback.
 * Money supplies the ticket balance to the base class.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/base/RewardedVideos.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/shop/MetaShopRewardsFactory.h"
#include "meta/ShopCard.h"

namespace Mirovane {

/// An offer on the counter, for tickets or a video.
class MetaShopRewardSlot final : public Modules::Meta::ShopCard<CancellableRewardVideoButton> {
public:
    static constexpr const char* RewardedVideoPlacement = RewardedVideoPlacements::MetaShop;
    using SlotInfo = MetaShop::MetaShopRewardsFactory::SlotInfo;

    void Init(const SlotInfo& slotInfo, const Delegate<void(MetaShopRewardSlot&)>& onOpenSlot);
    // Valid only after Init, since it dereferences the stored pointer.
    Data::IRewardItem& RewardItem() const { return *rewardItem; }

protected:
    void OnWake() override;
    void OnEnable() override;
    int Money() const override;

private:
    void UpdateRewardView();
    void OpenForMoney();
    void CommonButton_OnClick();
    void RewardVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    void CurrencyEvents_MoneyChanged(int newAmount, int oldAmount);

    // Both services belong to the hub; the card only keeps pointers, set in OnWake.
    ICurrencyService* currencyService = nullptr;
    IGameEventService* gameEventService = nullptr;
    Delegate<void(MetaShopRewardSlot&)> onOpen;
    Data::RewardItemPtr rewardItem;

    // The fields listed here are declared in the base class, but are bound under this class.
    REFLECT(MetaShopRewardSlot, Component, rewardImage, commonButton, priceOpened, priceButtonRoot, priceOutline, priceButton, adsOpened,
            adsButtonRoot, adsOutline, rewardVideoButton, textPriceLabels, textTicketsReward, notEnoughTicketsRoot, ticketsRoot,
            inventoryItemRoot)
};

}  // namespace Mirovane
