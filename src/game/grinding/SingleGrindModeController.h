#pragma once
#include "game/base/Game.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindableInCannonMotion.h"
#include "game/levels/LevelController.h"
#include "game/targets/ITargetsInfoFactory.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// Handles one object from the grinder to the cannon: selects it, presents it when it is done, and loads it.
class SingleGrindModeController final : public Object {
public:
    SingleGrindModeController(Data::ILevelData& levelData, std::unique_ptr<ITargetsInfoFactory> targetsFactory);
    ~SingleGrindModeController() override { Clear(); }
    void Clear();

    ITargetsInfoFactory* TargetsFactory() const { return targetsFactory.get(); }

private:
    void GoToDemo(const GrindFinishEventInfo&);
    void MoveToCannon();
    void GrindEvents_OnTouchBegan();
    void GrindEvents_OnTouchEnded();
    void GrindEvents_OnGrindableLoadedInCannon();
    void StopWaitingForTap();

    GrindEvents& events;
    ILevelService& levelService;
    GrindableInCannonMotion grindableInCannonMotion;
    std::unique_ptr<ITargetsInfoFactory> targetsFactory;
};

}  // namespace Mirovane
