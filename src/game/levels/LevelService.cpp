/*
 * Chooses the level for a number, builds it and owns the reference to the active one. A level
 * picked through the UA service takes precedence over the sequence, which is parsed on first use
 * and then kept. Creating a level requires that the previous one has been disposed of, which is
 * why Restart calls the two in that order.
 */
#include "game/levels/LevelService.h"

#include "engine/base/Log.h"
#include "game/GameManager.h"
#include "game/base/AbTestData.h"
#include "game/base/AssetServices.h"
#include "game/ua/IUaService.h"

namespace Hc::Services {

LevelServiceImpl::LevelServiceImpl(std::shared_ptr<IPlayerDataService> playerData, std::shared_ptr<Mirovane::IUaService> ua,
                                   Assets::LevelAssetService& levelAssets)
    : playerDataService(std::move(playerData)), uaService(std::move(ua)), levelAssetService(levelAssets) {}

Mirovane::LevelGroups& LevelServiceImpl::LevelGroups() {
    if (!levelGroups) {
        try {
            levelGroups = std::make_unique<Mirovane::LevelGroups>(Mirovane::GetAbTestData().levels);
        } catch (const FormatError& error) {
            // An error in the remote sequence must not make the game unplayable.
            Log::Warning("The remote sequence of levels cannot be read, the built-in one is used: {}", error.Message());
            levelGroups = std::make_unique<Mirovane::LevelGroups>(AbTestData().levels);
        }
    }
    return *levelGroups;
}

Mirovane::LevelInfo LevelServiceImpl::GetLevelInfo(int levelNumber) {
    // Checked on each call, so a changed choice applies to the next lookup.
    if (const auto info = uaService->Levels().GetUaLevelInfo()) return *info;
    return LevelGroups().GetLevelInfo(levelNumber);
}

void LevelServiceImpl::CreateLevel() {
    if (activeLevel) throw InvalidOperationError();
    const int current = playerDataService->CurrentLevel();
    // One pass over the sequence at most: with 3 entries and current level 5 it tries 5, 6 and 7,
    // which are indices 1, 2 and 0. The saved level number isn't changed here.
    for (int number = current; number < current + LevelGroups().GetLevelsCount(); ++number) {
        if (Guarded(fmt::format("Building level {}", number), this, [&] { BuildLevel(GetLevelInfo(number)); })) return;
        // A failed build may have left a half-initialised level, which must go before the next
        // attempt.
        DisposeActiveLevel();
    }
    throw InvalidOperationError("No level can be built");
}

void LevelServiceImpl::BuildLevel(const Mirovane::LevelInfo& info) {
    const Mirovane::Data::ILevelData* data = info.LevelData();
    if (!data) throw NullReferenceError("The level has no data");
    const Mirovane::Data::CommonLevelData& common = data->CommonLevelData();
    // Stored before Initialize, so that DisposeActiveLevel can find the level if Initialize
    // throws.
    activeLevel =
        levelAssetService.InstantiateLevel(common.GetEnvironmentType(), Mirovane::GameManager::Instance()->GameRoot(), common.Lighting());
    activeLevel->Initialize(info);
}

void LevelServiceImpl::DisposeActiveLevel() {
    Mirovane::LevelController* level = activeLevel;
    // Cleared first, so ActiveLevel() no longer returns the level while its OnDisable handlers
    // run.
    activeLevel = nullptr;
    if (!level) return;
    // Run OnDisable now, so that restoring the camera and colours doesn't affect the next level.
    level->Owner().SetActive(false);
    Destroy(&level->Owner());
}

}  // namespace Hc::Services
