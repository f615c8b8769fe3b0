#pragma once
#include "game/base/PlayerDataService.h"
#include "game/levels/LevelController.h"

namespace Mirovane {
class IUaService;
}
namespace Hc::Services::Assets {
class LevelAssetService;
}  // namespace Hc::Services::Assets

namespace Hc::Services {

/// Knows the order of the levels, and builds and removes the one that is played.
class ILevelService {
public:
    virtual ~ILevelService() = default;
    virtual Mirovane::LevelController* ActiveLevel() = 0;
    /// Parsed once a run, when first asked for.
    virtual Mirovane::LevelGroups& LevelGroups() = 0;
    /// An invalid operation while there is an active level. In the place of one that cannot be built comes the next.
    virtual void CreateLevel() = 0;
    virtual Mirovane::LevelInfo GetLevelInfo() = 0;
    virtual Mirovane::LevelInfo GetNextLevelInfo() = 0;
    virtual void DisposeActiveLevel() = 0;
};

class LevelServiceImpl final : public Object, public ILevelService {
public:
    LevelServiceImpl(std::shared_ptr<IPlayerDataService> playerDataService, std::shared_ptr<Mirovane::IUaService> uaService,
                     Assets::LevelAssetService& levelAssetService);

    Mirovane::LevelController* ActiveLevel() override { return activeLevel; }
    Mirovane::LevelGroups& LevelGroups() override;
    void CreateLevel() override;
    Mirovane::LevelInfo GetLevelInfo() override { return GetLevelInfo(playerDataService->CurrentLevel()); }
    Mirovane::LevelInfo GetNextLevelInfo() override { return GetLevelInfo(playerDataService->CurrentLevel() + 1); }
    void DisposeActiveLevel() override;

private:
    Mirovane::LevelInfo GetLevelInfo(int levelNumber);
    void BuildLevel(const Mirovane::LevelInfo& info);

    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<Mirovane::IUaService> uaService;
    Assets::LevelAssetService& levelAssetService;
    std::unique_ptr<Mirovane::LevelGroups> levelGroups;
    Ref<Mirovane::LevelController> activeLevel;
};

namespace LevelServiceExtension {
inline void Restart(ILevelService& levelService) {
    levelService.DisposeActiveLevel();
    levelService.CreateLevel();
}
}  // namespace LevelServiceExtension

}  // namespace Hc::Services
