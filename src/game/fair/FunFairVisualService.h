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

namespace Hc::Services {

class IAssetServices;
class IFunFairUnlockService;
class ILevelService;
class IScreenService;
class ITrophiesService;

/// Controls what the player sees of the fun fair: its shows and free look.
class IFunFairVisualService {
public:
    virtual ~IFunFairVisualService() = default;
    /// Starts the next show that is due, otherwise returns false. It ends with FunFairEvents.NewUnlockShowFinished.
    virtual bool TryShowUnlock() = 0;
    virtual void StartFreeLook() = 0;
    /// Closes the fair, even during a show.
    virtual void HideFunFair() = 0;
};

/// Why the fair was opened.
enum class FunFairMode { None, NewUnlock, FreeLook };
REFLECT_ENUM(FunFairMode, None, NewUnlock, FreeLook)

/// Owns the fun fair's scene, which is created once, and decides when its shows are due: first a new trophy,
/// then an affordable item, then a location unlocked by the next level or an earlier one.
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

    // Each starts its show if one is due, otherwise returns false.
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
