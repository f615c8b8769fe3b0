#pragma once
#include "game/base/Game.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelTypes.h"
#include "meta/ParkEvents.h"

namespace Mirovane::FunFair {
class FunFairController;
}
namespace Mirovane::Data {
class FunFairData;
}
namespace Mirovane::Services::Events {
class IGameEventService;
}
namespace Modules::Meta {
class LocationController;
class ShowSequence;
}  // namespace Modules::Meta

namespace Hc::Services {

class IAssetServices;
class IFunFairUnlockService;
class ILevelService;
class IPrefsService;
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

/// Keeps the scene of the fun fair, which is made once, and composes its shows. One is due for a new trophy,
/// for an item that there are hammers for, and for a location that the next level opens, in this order.
class FunFairVisualServiceImpl final : public Object, public IFunFairVisualService {
public:
    using IGameEventService = Mirovane::Services::Events::IGameEventService;
    FunFairVisualServiceImpl(std::shared_ptr<IFunFairUnlockService> funFairUnlockService, std::shared_ptr<IAssetServices> assetServices,
                             std::shared_ptr<IGameEventService> gameEventService, std::shared_ptr<ILevelService> levelService,
                             std::shared_ptr<ITrophiesService> trophiesService, std::shared_ptr<IScreenService> screenService,
                             std::shared_ptr<IPrefsService> prefsService);
    bool TryShowUnlock() override;
    void StartFreeLook() override;
    void HideFunFair() override;

private:
    using LocationController = Modules::Meta::LocationController;
    using ShowSequence = Modules::Meta::ShowSequence;

    Mirovane::FunFair::FunFairController& Scene();
    bool IsActive() const;
    LocationController& FirstLocation();

    // Each begins its show, or answers false.
    bool TryShowNewTrophy();
    bool TryShowNewItem();
    bool TryShowNewLocation();
    /// An empty show in an open park; the camera stands at the location if the park was closed.
    std::shared_ptr<ShowSequence> BeginShow(LocationController& startLocation, bool wasActive);
    void Run(std::shared_ptr<ShowSequence> sequence);
    void AddMove(ShowSequence& sequence, const Transform& anchor);
    void AddFreeLook(ShowSequence& sequence);

    void JumpTo(const LocationController& location);
    void ActivateFreeLookModeAndWaitForExit();
    void StopWaitingForExit();
    void Exit();

    void WatchFreeLookTutorial();
    void ForgetFreeLookTutorial();
    void FunFairEvents_OnItemUnlocked(const Modules::Meta::ParkEvents::ItemUnlockInfo&);
    void FunFairEvents_OnCameraZoomedIn();
    void ShowFreeLookTutorialIfNeeded();

    std::shared_ptr<IFunFairUnlockService> funFairUnlockService;
    std::shared_ptr<IAssetServices> assetServices;
    std::shared_ptr<IGameEventService> gameEventService;
    std::shared_ptr<ILevelService> levelService;
    std::shared_ptr<ITrophiesService> trophiesService;
    std::shared_ptr<IScreenService> screenService;
    std::shared_ptr<IPrefsService> prefsService;
    const Mirovane::Data::FunFairData& funFairData;
    Ref<Mirovane::FunFair::FunFairController> activeFunFair;
    std::shared_ptr<ShowSequence> funFairSequence;
    FunFairMode startMode = FunFairMode::None;
};

}  // namespace Hc::Services
