#pragma once
#include <list>

#include "engine/base/Log.h"
#include "game/base/GameEventService.h"

namespace Mirovane {

/// A step between two levels. If it takes control, for example to show a screen, the following steps only run when it
/// has finished.
class INavigationBlock {
public:
    virtual ~INavigationBlock() = default;
    /// Returns true if it has taken control.
    virtual bool TryRetainNavigation() = 0;
};

class NavigationBlockFunc final : public INavigationBlock {
public:
    explicit NavigationBlockFunc(Delegate<bool()> func) : func(std::move(func)) {}
    bool TryRetainNavigation() override { return func(); }

private:
    Delegate<bool()> func;
};

class NavigationBlocksQueue {
public:
    NavigationBlocksQueue() = default;
    NavigationBlocksQueue(const NavigationBlocksQueue&) = delete;
    NavigationBlocksQueue& operator=(const NavigationBlocksQueue&) = delete;

    using Node = std::list<std::unique_ptr<INavigationBlock>>::iterator;

    Node Append(std::unique_ptr<INavigationBlock> navigationBlock) {
        return navigationBlocks.insert(navigationBlocks.end(), std::move(navigationBlock));
    }
    Node Append(Delegate<bool()> func) { return Append(std::make_unique<NavigationBlockFunc>(std::move(func))); }
    /// Runs the steps from this one on, until one takes control. Steps that throw are skipped.
    void RunFrom(Node from) {
        while (from != navigationBlocks.end() && !TryRetain(**from)) ++from;
    }

private:
    static bool TryRetain(INavigationBlock& block) {
        bool isRetained = false;
        Guarded("A step between two levels", nullptr, [&] { isRetained = block.TryRetainNavigation(); });
        return isRetained;
    }

    std::list<std::unique_ptr<INavigationBlock>> navigationBlocks;
};

}  // namespace Mirovane

namespace Hc::Services {

class IChestsService;
class ICurrencyService;
class IFunFairVisualService;
class ILevelService;
class IPowerMeterService;
class IScreenService;
class IShopService;

/// What happens between the result and the next level: fun fair, chests, meta shop, strength tester, shop.
class ILevelExitService {
public:
    virtual ~ILevelExitService() = default;
    virtual void RunAfterResult() = 0;
    virtual void RunAfterChests() = 0;
    virtual void RunAfterMetaShop() = 0;
    virtual void RunAfterPowerMeter() = 0;
    /// Stops waiting for a show at the fun fair.
    virtual void Reset() = 0;
};

class LevelExitServiceImpl final : public Object, public ILevelExitService {
public:
    LevelExitServiceImpl(std::shared_ptr<Mirovane::IGameEventService> gameEventService, std::shared_ptr<ICurrencyService> currencyService,
                         std::shared_ptr<IScreenService> screenService, std::shared_ptr<IShopService> shopService,
                         std::shared_ptr<ILevelService> levelService, std::shared_ptr<IChestsService> chestsService,
                         std::shared_ptr<IFunFairVisualService> funFairVisualService,
                         std::shared_ptr<IPowerMeterService> powerMeterService);

    void RunAfterResult() override;
    void RunAfterChests() override { navigation.RunFrom(metaShopBlock); }
    void RunAfterMetaShop() override { navigation.RunFrom(powerMeterBlock); }
    void RunAfterPowerMeter() override { navigation.RunFrom(exitBlock); }
    void Reset() override;

private:
    bool DisposeActiveLevelBlock();
    bool EnterFunFairStateBlock();
    bool ChestScreenBlock();
    bool MetaShopBlock();
    bool PowerMeterBlock();
    bool CompleteLevelBlock();
    bool ShopBlock();
    bool ExitBlock();
    void FunFairEvents_OnNewUnlockShowFinished();

    std::shared_ptr<Mirovane::IGameEventService> gameEventService;
    std::shared_ptr<ICurrencyService> currencyService;
    std::shared_ptr<IScreenService> screenService;
    std::shared_ptr<IShopService> shopService;
    std::shared_ptr<ILevelService> levelService;
    std::shared_ptr<IChestsService> chestsService;
    std::shared_ptr<IFunFairVisualService> funFairVisualService;
    std::shared_ptr<IPowerMeterService> powerMeterService;
    Mirovane::NavigationBlocksQueue navigation;
    Mirovane::NavigationBlocksQueue::Node disposeActiveLevelBlock, enterFunFairStateBlock, metaShopBlock, powerMeterBlock, exitBlock;
};

}  // namespace Hc::Services
