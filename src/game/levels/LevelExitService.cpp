/*
 * Leads the player from a level's result to the next game state through an ordered queue of
 * blocks. A block returns false to let the next one run, or true to take control, which stops the
 * queue. It goes on when a RunAfter method is called or a fun fair show ends, from a stored
 * position in the queue. The last block always takes control, so a run that no earlier block stops
 * ends with a request for the grinding state.
 */
#include "game/levels/LevelExitService.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/CurrencyService.h"
#include "game/base/FunFairEvents.h"
#include "game/base/LevelEvents.h"
#include "game/base/RewardedVideos.h"
#include "game/chests/ChestsService.h"
#include "game/chests/SingleChestScreen.h"
#include "game/fair/FunFairVisualService.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/powermeter/PowerMeterService.h"
#include "game/shop/MetaShopData.h"
#include "game/shop/MetaShopScreen.h"

namespace Hc::Services {

using namespace Mirovane;

/// Rooms are enabled by the settings of their video placement.
static bool IsPlacementOn(const std::string& name) {
    return Modules::General::Services::AdvertisingManager()->GetPlacementSettings(name).showAdsState != RewardedVideoShowingAdsState::None;
}

LevelExitServiceImpl::LevelExitServiceImpl(std::shared_ptr<IGameEventService> events, std::shared_ptr<ICurrencyService> currency,
                                           std::shared_ptr<IScreenService> screens, std::shared_ptr<IShopService> shop,
                                           std::shared_ptr<ILevelService> levels, std::shared_ptr<IChestsService> chests,
                                           std::shared_ptr<IFunFairVisualService> funFair, std::shared_ptr<IPowerMeterService> powerMeter)
    : gameEventService(std::move(events)),
      currencyService(std::move(currency)),
      screenService(std::move(screens)),
      shopService(std::move(shop)),
      levelService(std::move(levels)),
      chestsService(std::move(chests)),
      funFairVisualService(std::move(funFair)),
      powerMeterService(std::move(powerMeter)) {
    // The order of these calls is the order of the steps. Positions are kept only for blocks where
    // a run can start; they are list iterators, so appending more blocks doesn't invalidate them.
    const auto append = [this](bool (LevelExitServiceImpl::*block)()) { return navigation.Append(Delegate<bool()>(this, block)); };
    disposeActiveLevelBlock = append(&LevelExitServiceImpl::DisposeActiveLevelBlock);
    enterFunFairStateBlock = append(&LevelExitServiceImpl::EnterFunFairStateBlock);
    append(&LevelExitServiceImpl::ChestScreenBlock);
    metaShopBlock = append(&LevelExitServiceImpl::MetaShopBlock);
    powerMeterBlock = append(&LevelExitServiceImpl::PowerMeterBlock);
    // The run continues here after the strength tester, so the exit event is still raised before
    // the shop is considered.
    exitBlock = append(&LevelExitServiceImpl::CompleteLevelBlock);
    append(&LevelExitServiceImpl::ShopBlock);
    append(&LevelExitServiceImpl::ExitBlock);
}

void LevelExitServiceImpl::RunAfterResult() {
    // Since the first block disposes the level, a repeated call finds no active level and is
    // logged instead of going through the steps twice.
    if (levelService->ActiveLevel()) navigation.RunFrom(disposeActiveLevelBlock);
    else Log::Error("The level has already been left");
}

bool LevelExitServiceImpl::DisposeActiveLevelBlock() {
    levelService->DisposeActiveLevel();
    return false;
}

bool LevelExitServiceImpl::EnterFunFairStateBlock() {
    bool isShown = false;
    // If the call throws, isShown stays false: the fun fair is hidden and the queue moves on to
    // the chests.
    Guarded("The fun fair", this, [&] { isShown = funFairVisualService->TryShowUnlock(); });
    if (!isShown) {
        funFairVisualService->HideFunFair();
        return false;
    }
    gameEventService->FunFairEvents().NewUnlockShowFinished.Add(this, &LevelExitServiceImpl::FunFairEvents_OnNewUnlockShowFinished);
    return true;
}

void LevelExitServiceImpl::FunFairEvents_OnNewUnlockShowFinished() {
    // Unsubscribes first, because the block subscribes again if there is another show. With two
    // unlocks, the block runs three times: twice it shows one and waits, and the third time it
    // hides the fair and the chests follow.
    Reset();
    navigation.RunFrom(enterFunFairStateBlock);  // several shows may follow each other
}

void LevelExitServiceImpl::Reset() {
    gameEventService->FunFairEvents().NewUnlockShowFinished.Remove(this, &LevelExitServiceImpl::FunFairEvents_OnNewUnlockShowFinished);
}

bool LevelExitServiceImpl::ChestScreenBlock() {
    const bool isSingleChestOn = IsPlacementOn(RewardedVideoPlacements::SingleChest);
    // The nine chests come first. With too few keys, or no common items to give, the single chest
    // is tried instead, and only that one depends on the placement.
    if (currencyService->GetKeys() >= NineChests::KeysRequiredToShowScreen && !chestsService->NineChests().GetCommonItems(1).empty()) {
        screenService->ShowScreen(ScreenType::Chests);
        return true;
    }
    if (!isSingleChestOn) return false;
    const Data::RewardItemPtr reward = chestsService->SingleChest().GetRewardItem();
    // Without a reward there is nothing to put in the chest, so the screen is not opened.
    if (!reward) return false;
    dynamic_cast<Gui::SingleChestScreen&>(*screenService->ShowScreen(ScreenType::SingleChest)).Initialize(reward);
    return true;
}

bool LevelExitServiceImpl::MetaShopBlock() {
    if (!IsPlacementOn(RewardedVideoPlacements::MetaShop)) return false;
    // Adds up the locked items of all types in the shop's order. Counts of 0 and 3 give 3 and open
    // the screen; if everything is unlocked, the sum is 0 and the step is skipped.
    int locked = 0;
    for (const InventoryItemType type : Data::DataHub::Instance().MetaShop()->ItemTypesOrder())
        locked += shopService->RewardItemsController().GetLockedCount(type);
    if (locked == 0) return false;
    dynamic_cast<Gui::MetaShopScreen&>(*screenService->ShowScreen(ScreenType::MetaShop)).Initialize();
    return true;
}

bool LevelExitServiceImpl::PowerMeterBlock() {
    // All three conditions must hold: the placement is on, a hit is available and there is still
    // something to win.
    if (!IsPlacementOn(RewardedVideoPlacements::PowerMeter) || !powerMeterService->CanHit() || !powerMeterService->HasLockedRewardItems())
        return false;
    screenService->ShowScreen(ScreenType::PowerMeter);
    return true;
}

bool LevelExitServiceImpl::CompleteLevelBlock() {
    // Returns false afterwards, so listeners are told of the exit and the shop check follows at
    // once.
    gameEventService->ResultEvents().PrepareLevelExit();
    return false;
}

bool LevelExitServiceImpl::ShopBlock() {
    const std::vector<ShopItemPtr> items = shopService->GetItemsToHighlight();
    // New targets alone don't open the shop. A list with only targets gives false and leads to
    // ExitBlock, while one item of another type is enough for true.
    const bool isAnythingNew = std::any_of(
        items.begin(), items.end(), [](const ShopItemPtr& item) { return item->InventoryItem.ItemType() != InventoryItemType::Target; });
    // Taking control here keeps ExitBlock from requesting the grinding state on top of the shop.
    if (isAnythingNew) GameManager::Instance()->RequestGameState(GameStateType::Shop);
    return isAnythingNew;
}

bool LevelExitServiceImpl::ExitBlock() {
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
    return true;
}

}  // namespace Hc::Services
