#pragma once
#include "game/base/GameEvent.h"

namespace Mirovane {
class ShopItem;
}

namespace Mirovane::Services::Events {

/// The lobby room, its items and its camera flight.
class LobbyEvents final : public Object {
public:
    GAME_EVENT1(ItemShown, ShowItem, const std::string&, itemId)
    GAME_EVENT1(ItemUnlocked, UnlockItem, const std::string&, itemId)
    GAME_EVENT1(ItemUnlockPanelHidden, HideUnlockItemPanel, const std::string&, itemId)
    GAME_EVENT1(ItemShowedAfterUnlock, ShowItemAfterUnlock, const std::string&, itemId)
    GAME_EVENT1(RoomSetActive, SetRoomActive, bool, isActive)
    GAME_EVENT(LobbyCameraSet, SetLobbyCamera)
    GAME_EVENT1(FunFairCameraFlyStarted, StartFunFairCameraFly, Transform*, cameraTransform)
    GAME_EVENT1(FunFairCameraFlyFinishBegan, BeginFunFairCameraFlyFinish, float, timeToFinish)
    GAME_EVENT(FunFairCameraFlyFinished, FinishFunFairCameraFly)
    GAME_EVENT(FunFairSkipRequested, RequestFunFairSkip)
    GAME_EVENT(NewTrophyFlightStarted, StartNewTrophyFlight)
};

/// What the shop's screen shows. In names of events and ads, "gallery" is the shop, not the shooting gallery.
class GalleryEvents final : public Object {
public:
    GAME_EVENT(AdTicketsShown, ShowAdTickets)
    GAME_EVENT(GridItemsShowBegan, BeginGridItemsShow)
};

/// What is unlocked and selected in the shop.
class ShopEvents final : public Object {
public:
    GAME_EVENT1(ItemUnlocked, UnlockItem, const std::shared_ptr<ShopItem>&, item)
    GAME_EVENT1(ItemSelected, SelectItem, const std::shared_ptr<ShopItem>&, item)
    GAME_EVENT(TabSwitched, SwitchTab)
};

/// The nine chests and the single one.
class ChestEvents final : public Object {
public:
    struct ChestItemClaimInfo {
        std::optional<std::string> adPlacement;  // the video that paid for it
        std::string rewardName;
        bool isInventoryItem = false;  // a skin, not currency
    };

    GAME_EVENT1(ChestItemClaimed, ClaimChestItem, const ChestItemClaimInfo&, info)
    GAME_EVENT(ChestOpenBegan, BeginChestOpen)
    GAME_EVENT(UnlockItemPanelPreparingClose, PrepareUnlockItemPanelClose)
    GAME_EVENT1(NineChestsAdKeysReceived, NineChestsAdReceiveKeys, const std::string&, adPlacement)
    GAME_EVENT1(NineChestsKeyShowed, NineChestsShowKey, int, keyIndex)
    GAME_EVENT(NineChestsSkipClicked, NineChestsClickSkip)
};

/// Money earned and spent.
class CurrencyEvents final : public Object {
public:
    GAME_EVENT2(MoneyChanged, ChangeMoney, int, newAmount, int, oldAmount)
};

/// The shop with three slots, which opens between levels.
class MetaShopEvents final : public Object {
public:
    struct RewardedVideoSucceededInfo {
        std::string adPlacement, rewardName;
    };

    GAME_EVENT(ScreenEntered, EnterScreen)
    GAME_EVENT1(RewardedVideoSucceeded, SucceedRewardedVideo, const RewardedVideoSucceededInfo&, info)
};

/// The prize wheel and its refresh.
class RouletteEvents final : public Object {
public:
    struct RewardedVideoSucceededInfo {
        std::string adPlacement, rewardName;
    };

    GAME_EVENT(Refreshed, Refresh)
    GAME_EVENT1(RewardedVideoSucceeded, SucceedRewardedVideo, const RewardedVideoSucceededInfo&, info)
};

/// The strength tester.
class PowerMeterEvents final : public Object {
public:
    struct RewardedVideoSucceededInfo {
        std::string adPlacement, rewardName;
    };

    GAME_EVENT(ScreenEntered, EnterScreen)
    GAME_EVENT1(OnHitStart, StartHit, int, hits)
    GAME_EVENT1(OnHitFinish, FinishHit, int, hits)
    GAME_EVENT1(RewardedVideoSucceeded, SucceedRewardedVideo, const RewardedVideoSucceededInfo&, info)
};

}  // namespace Mirovane::Services::Events
