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

/// Knows the order of the levels, and creates and destroys the current one.
class ILevelService {
public:
    virtual ~ILevelService() = default;
    virtual Mirovane::LevelController* ActiveLevel() = 0;
    /// Parsed once, on first use.
    virtual Mirovane::LevelGroups& LevelGroups() = 0;
    /// Throws an invalid-operation error if there is an active level. A level that can't be loaded is replaced by the next one.
    virtual void CreateLevel() = 0;
    /// Always the level chosen in the recording menu, if there is one.
    virtual Mirovane::LevelInfo GetLevelInfo(int levelNumber) = 0;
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
    Mirovane::LevelInfo GetLevelInfo(int levelNumber) override;
    Mirovane::LevelInfo GetLevelInfo() override { return GetLevelInfo(playerDataService->CurrentLevel()); }
    Mirovane::LevelInfo GetNextLevelInfo() override { return GetLevelInfo(playerDataService->CurrentLevel() + 1); }
    void DisposeActiveLevel() override;

private:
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
