/*
 * Declares the factory that supplies a minigun level with its targets and hands them to the belt.
 * It works on references, so the services and the move controller must outlive it.
 */
#pragma once
#include "game/targets/ITargetsInfoFactory.h"
#include "game/targets/TargetTypesPoolFactory.h"

namespace Mirovane {

class MinigunTargetsMoveController;

/// Targets of any type for the conveyor belt.
class MinigunTargetsFactory final : public Object, public ITargetsInfoFactory {
public:
    MinigunTargetsFactory(ILevelService& levelService, IShopService& shopService, IAssetServices& assetServices,
                          MinigunTargetsMoveController& moveController, int targetsCount)
        : levelService(levelService),
          assetServices(assetServices),
          moveController(moveController),
          targetsCount(targetsCount),
          targetTypesPoolFactory(shopService) {}

    std::unique_ptr<TargetsInfo> CreateTargets() override;

private:
    static constexpr float TargetsPositionZ = 20;

    ILevelService& levelService;
    IAssetServices& assetServices;
    MinigunTargetsMoveController& moveController;
    // Fixed at construction; CreateTargets makes this many on each call.
    int targetsCount;
    // Built from the shop service, which is not kept as a member here.
    TargetTypesPoolFactory targetTypesPoolFactory;
};

}  // namespace Mirovane
