/*
 * Declares a shop whose cards open for money or a video: the offer, the settings, the card and the
 * screen. Offers and money come from the program as delegates, which a card keeps for itself after
 * Init, while the screen holds on to the settings object. A card reports its purchase through
 * onOpen, and the screen has virtual steps for what follows, from RewardSlot_OnOpen to
 * ReactOnUnlock.
 */
#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Sprite.h"
#include "meta/ShopView.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/video/RewardedVideoPlacements.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::CanvasGroup;
using Engine::Image;
using Engine::Label;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

/// What one card offers: a thing, or tickets. Tickets always cost a video.
struct ThreeItemShopRewardInfo {
    std::string id;
    Ref<Sprite> icon;
    Ref<SceneObject> rewardViewObject;
    int count = 0;  // tickets
    // For offers that cost money; it has no bearing on one that costs a video.
    int price = 0;
    bool isAds = false;
    bool isTicketsReward = false;
    REFLECT_RECORD(ThreeItemShopRewardInfo, id, icon, rewardViewObject, count, price, isAds, isTicketsReward)
};

// The screen works against this interface, so a program may supply its own implementation instead
// of ThreeItemShopScreenSettings.
class IThreeItemShopScreenSettings : public IAdvertisedScreenSettings {
public:
    using Rewards = Engine::Delegate<std::vector<ThreeItemShopRewardInfo>()>;
    using OpenReward = Engine::Delegate<void(const ThreeItemShopRewardInfo&)>;

    ASKED(Ref<Transform>, Root)
    ASKED(IntQuery, GetMoney)
    ASKED(IntAction, AddMoney)
    ASKED(OpenReward, OnOpen)  // tickets are added by the screen
    ASKED(Rewards, GetRewards)
    ASKED(Action, OnClose)
};
class ThreeItemShopScreenSettings final : public IThreeItemShopScreenSettings {
    SETTING(Ref<Transform>, Root)
    SETTING(IntQuery, GetMoney)
    SETTING(IntAction, AddMoney)
    SETTING(OpenReward, OnOpen)
    SETTING(Rewards, GetRewards)
    SETTING(Action, OnClose)
public:
    // Returns a reference to the member below, which must outlive its use: keep the settings
    // object alive or copy the string.
    const std::string& RewardVideoPlacement() const override { return placement; }

private:
    const std::string placement = RewardedVideoPlacements::ThreeItemShop;
};

/// One card: it opens once, for money or for a video.
class ThreeItemShopRewardSlot final : public Engine::Component {
public:
    enum class Mode { Price, Ads };

    void Init(const ThreeItemShopRewardInfo& slotInfo, IThreeItemShopScreenSettings::OpenReward onOpenSlot, IntQuery getMoney,
              IntAction addMoney, const std::string& placement);
    // Refers to the card's own copy, so a reference kept across another Init would show the new
    // offer.
    const ThreeItemShopRewardInfo& RewardItem() const { return rewardItem; }
    bool IsOpened() const { return isOpened; }
    // A video card passes without a look at the balance. A price card needs at least its price: at
    // 100, a balance of 100 is enough and 99 is not. It ignores isOpened, so a caller looking for
    // remaining offers has to check IsOpened as well.
    bool CanBeOpened() const { return currentMode == Mode::Ads || getMoney() >= price; }
    void Open();
    void OpenForMoney();
    void RefreshLabels();
    void UpdatePriceLabels();
    void UpdateRewardView();

protected:
    void OnEnable() override;

private:
    void CommonButton_OnClick();
    void RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType result);

    Ref<Image> rewardImage;
    Ref<Button> commonButton;
    Ref<SceneObject> priceOpened, priceButtonRoot, priceOutline;
    Ref<Button> priceButton;
    Ref<SceneObject> adsOpened, adsButtonRoot, adsOutline;
    Ref<RewardedVideoAdvertisingButton> rewardVideoButton;
    std::vector<Ref<Label>> textPriceLabels;
    Ref<Label> textTicketsReward;
    Ref<SceneObject> notEnoughTicketsRoot, ticketsRoot, inventoryItemRoot;

    // A new card starts in Price mode with no balance query, so Init has to come before
    // CanBeOpened.
    Mode currentMode = Mode::Price;
    int price = 0;
    IThreeItemShopScreenSettings::OpenReward onOpen;
    IntQuery getMoney;
    IntAction addMoney;
    // A copy, so the card doesn't depend on the list that its offer came from.
    ThreeItemShopRewardInfo rewardItem;
    bool isOpened = false;

    // Names the references to parts of the card. What changes at run time, such as the mode, the
    // price and the delegates, is left out.
    REFLECT(ThreeItemShopRewardSlot, Engine::Component, rewardImage, commonButton, priceOpened, priceButtonRoot, priceOutline, priceButton,
            adsOpened, adsButtonRoot, adsOutline, rewardVideoButton, textPriceLabels, textTicketsReward, notEnoughTicketsRoot, ticketsRoot,
            inventoryItemRoot)
};

/// The counter behind the cards.
class ThreeItemShopView final : public Meta::ShopView {
    REFLECT(ThreeItemShopView, Meta::ShopView)
};

/// Three offers at a counter. When nothing more can be had, there is only the way on.
class ThreeItemShopScreenBase : public UiScreen {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    virtual void ReactOnUnlock();
    virtual void RewardSlot_OnOpen(const ThreeItemShopRewardInfo& reward);
    virtual void ButtonClose_OnClick();
    // Passes straight on to ReactOnUnlock. A subclass can override this to act on the closing
    // panel alone, or ReactOnUnlock to replace the reaction itself.
    virtual void OnNewItemUnlockPanelClose() { ReactOnUnlock(); }

private:
    void ShowContinue();

    Ref<ThreeItemShopView> shopViewPrefab;
    Ref<Button> buttonClose;
    Ref<MoneyWidget> moneyWidget;
    std::vector<Ref<ThreeItemShopRewardSlot>> slots;
    Ref<CanvasGroup> slotsCanvasGroup;
    Ref<Button> continueButton;
    Ref<CanvasGroup> continueCanvasGroup;
    // The instance in use, as opposed to shopViewPrefab. It is left out of REFLECT below, as are
    // the settings.
    Ref<ThreeItemShopView> shopView;
    // Shared ownership keeps the delegates and the placement alive while the screen uses them.
    std::shared_ptr<IThreeItemShopScreenSettings> settings;

    REFLECT(ThreeItemShopScreenBase, UiScreen, shopViewPrefab, buttonClose, moneyWidget, slots, slotsCanvasGroup, continueButton,
            continueCanvasGroup)
};

}  // namespace Modules::UiKit
