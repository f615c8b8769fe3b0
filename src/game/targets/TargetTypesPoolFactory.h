#pragma once
#include "game/ServicesHub.h"
#include "game/base/LevelTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// Which types of targets a level chooses from.
class TargetTypesPoolFactory {
public:
    explicit TargetTypesPoolFactory(IShopService& shopService) : shopService(shopService) {}

    /// A fixed set in bonus levels, otherwise what the player has unlocked.
    std::vector<TargetType> Create(EnvironmentType environmentType) const;
    /// In the order of the shop's catalogue.
    std::vector<TargetType> GetUnlockedTargetTypes() const;
    void EnsureUnlockedByDefaultTargets() const;

private:
    IShopService& shopService;
};

}  // namespace Mirovane
