#pragma once
#include "game/base/GameEventService.h"
#include "game/gui/RewardVideoButtons.h"
#include "game/shop/MetaShopRewardsFactory.h"

namespace Mirovane {

/// One offer on the counter: for tickets or for a video, and only once.
class MetaShopRewardSlot final : public Component {
public:
    enum class Mode { Price, Ads };
    static constexpr const char* RewardedVideoPlacement = "meta_shop";
    using SlotInfo = MetaShop::MetaShopRewardsFactory::SlotInfo;

    void Init(const SlotInfo& slotInfo, const Delegate<void(MetaShopRewardSlot&)>& onOpenSlot);
    bool CanBeOpened() const;
    Data::IRewardItem& RewardItem() const { return *rewardItem; }
    bool IsOpened() const { return isOpened; }

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void UpdateRewardView();
    void UpdatePriceState();
    void OpenForMoney();
    void SetOpened();

    void CommonButton_OnClick();
    void RewardVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    void CurrencyEvents_MoneyChanged(int newAmount, int oldAmount);

    Ref<Image> rewardImage;
    Ref<Button> commonButton;
    Ref<SceneObject> priceOpened, priceButtonRoot, priceOutline;
    Ref<Button> priceButton;
    Ref<SceneObject> adsOpened, adsButtonRoot, adsOutline;
    Ref<CancellableRewardVideoButton> rewardVideoButton;
    std::vector<Ref<Label>> textPriceLabels;
    Ref<Label> textTicketsReward;
    Ref<SceneObject> notEnoughTicketsRoot, ticketsRoot, inventoryItemRoot;

    ICurrencyService* currencyService = nullptr;
    IGameEventService* gameEventService = nullptr;
    Mode currentMode = Mode::Price;
    int price = 0;
    Delegate<void(MetaShopRewardSlot&)> onOpen;
    Data::RewardItemPtr rewardItem;
    bool isOpened = false;

    REFLECT(MetaShopRewardSlot, Component, rewardImage, commonButton, priceOpened, priceButtonRoot, priceOutline, priceButton, adsOpened,
            adsButtonRoot, adsOutline, rewardVideoButton, textPriceLabels, textTicketsReward, notEnoughTicketsRoot, ticketsRoot,
            inventoryItemRoot)
};

}  // namespace Mirovane
