#pragma once
#include "game/base/Game.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelTypes.h"
#include "meta/ParkShows.h"

namespace Mirovane::FunFair {
class FunFairController;
}
namespace Mirovane::Data {
class FunFairData;
}
namespace Mirovane::Services::Events {
class IGameEventService;
}

namespace Hc::Services {

class IAssetServices;
class IFunFairUnlockService;
class ILevelService;
class IScreenService;
class ITrophiesService;

/// The fun fair as the player sees it: its shows and the free look.
class IFunFairVisualService {
public:
    virtual ~IFunFairVisualService() = default;
    /// Begins the next show that is due; false when there is none. It ends with FunFairEvents.NewUnlockShowFinished.
    virtual bool TryShowUnlock() = 0;
    virtual void StartFreeLook() = 0;
    /// Closes the fair, in the middle of a show too.
    virtual void HideFunFair() = 0;
};

/// Why the fair is open.
enum class FunFairMode { None, NewUnlock, FreeLook };
REFLECT_ENUM(FunFairMode, None, NewUnlock, FreeLook)

/// Keeps the scene of the fun fair, which is made once, and says when its shows are due: one for a new trophy,
/// for an item that there are hammers for, and for a location that the next level opens, in this order.
class FunFairVisualServiceImpl final : public Object, public IFunFairVisualService {
public:
    using IGameEventService = Mirovane::Services::Events::IGameEventService;
    FunFairVisualServiceImpl(std::shared_ptr<IFunFairUnlockService> funFairUnlockService, std::shared_ptr<IAssetServices> assetServices,
                             std::shared_ptr<IGameEventService> gameEventService, std::shared_ptr<ILevelService> levelService,
                             std::shared_ptr<ITrophiesService> trophiesService, std::shared_ptr<IScreenService> screenService);
    bool TryShowUnlock() override;
    void StartFreeLook() override;
    void HideFunFair() override;

private:
    Mirovane::FunFair::FunFairController& Scene();
    bool IsActive() const;

    // Each begins its show, or answers false.
    bool TryShowNewTrophy();
    bool TryShowNewItem();
    bool TryShowNewLocation();

    void RunFreeLookAndWaitForContinue();
    void ActivateFreeLookModeAndWaitForExit();
    void StopWaitingForExit();
    void Exit();

    std::shared_ptr<IFunFairUnlockService> funFairUnlockService;
    std::shared_ptr<IAssetServices> assetServices;
    std::shared_ptr<IGameEventService> gameEventService;
    std::shared_ptr<ILevelService> levelService;
    std::shared_ptr<ITrophiesService> trophiesService;
    std::shared_ptr<IScreenService> screenService;
    const Mirovane::Data::FunFairData& funFairData;
    Ref<Mirovane::FunFair::FunFairController> activeFunFair;
    Modules::Meta::ParkShows shows;
    FunFairMode startMode = FunFairMode::None;
};

}  // namespace Hc::Services
