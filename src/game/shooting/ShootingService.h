#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Hc::Services {

class ILevelService;

/// The remaining damage of the current shot. Set when the aim is fixed, and spent target by target.
class IShootingService {
public:
    virtual ~IShootingService() = default;
    virtual float Damage() = 0;
    virtual void DecreaseDamage(float amount) = 0;
};

class ShootingService final : public Object, public IShootingService {
public:
    ShootingService(std::shared_ptr<ILevelService> levelService, const std::shared_ptr<Mirovane::IGameEventService>& gameEventService);

    float Damage() override { return damage; }
    void DecreaseDamage(float amount) override { damage -= amount; }

private:
    void ShootEvents_OnAimFinished(const Mirovane::AimFinishEventInfo& info);

    std::shared_ptr<ILevelService> levelService;
    float damage = 0;
};

}  // namespace Hc::Services
