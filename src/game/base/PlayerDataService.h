#pragma once
#include "engine/base/DateTime.h"
#include "game/base/GameEventService.h"
#include "game/base/InventoryItem.h"
#include "game/base/PrefsService.h"

namespace Hc::Services {

/// The selected skins for cannon, grinder and grindable, stored by name.
class Skins {
public:
    static constexpr Mirovane::CannonSkinType StartingCannonSkin = Mirovane::CannonSkinType::Star;
    static constexpr Mirovane::GrinderSkinType StartingGrinderSkin = Mirovane::GrinderSkinType::Purple;
    static constexpr Mirovane::GrindableType StartingGrindable = Mirovane::GrindableType::DarkBark;
    /// Owned by every player from the start.
    static const std::vector<Mirovane::InventoryItem>& StartingInventoryItems();

    explicit Skins(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) {}

    // The starting skin if none is selected, or one that this version doesn't have.
    Mirovane::CannonSkinType CannonSkin() const;
    Mirovane::GrinderSkinType GrinderSkin() const;
    Mirovane::GrindableType GrindableSkin() const;
    void SetCannonSkin(Mirovane::CannonSkinType value) { prefsService->SetString(PrefsKeys::Upgrade::CannonSkin, EnumName(value)); }
    void SetGrinderSkin(Mirovane::GrinderSkinType value) { prefsService->SetString(PrefsKeys::Upgrade::GrinderSkin, EnumName(value)); }
    void SetGrindableSkin(Mirovane::GrindableType value) { prefsService->SetString(PrefsKeys::Upgrade::GrindableSkin, EnumName(value)); }

private:
    std::shared_ptr<IPrefsService> prefsService;
};

/// The player's progress.
class IPlayerDataService {
public:
    virtual ~IPlayerDataService() = default;
    /// Raised with the previous level number.
    virtual Event<int>& CurrentLevelChanged() = 0;
    virtual int CurrentLevel() = 0;  // starts at 1
    virtual int MatchesPlayed() = 0;
    virtual Services::Skins& Skins() = 0;
    virtual int KeyEarnLatestLevel() = 0;
    virtual void WriteKeyEarnLatestLevel() = 0;
    /// The last level whose rewards were given.
    virtual int LatestRewardedLevel() = 0;
    virtual void WriteLatestRewardedLevel() = 0;
    /// Throws an invalid-operation error if it hasn't been stored yet.
    virtual DateTime FirstLaunchDateTime() = 0;
    virtual void WriteFirstLaunchDateTimeIfNeeded() = 0;
};

class PlayerDataServiceImpl final : public Object, public IPlayerDataService {
public:
    static constexpr int MaxLevel = 2'000'000'000;  // leaves room for adding to it

    PlayerDataServiceImpl(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<Mirovane::IGameEventService> gameEventService);

    Event<int>& CurrentLevelChanged() override { return currentLevelChanged; }
    int CurrentLevel() override { return std::clamp(prefsService->GetInt(PrefsKeys::CurrentLevel, 1), 1, MaxLevel); }
    int MatchesPlayed() override { return prefsService->GetInt(PrefsKeys::MatchesPlayed, 0); }
    Services::Skins& Skins() override { return skins; }
    int KeyEarnLatestLevel() override { return prefsService->GetInt(PrefsKeys::LatestKeyEarnLevel, -1); }
    void WriteKeyEarnLatestLevel() override { prefsService->SetInt(PrefsKeys::LatestKeyEarnLevel, CurrentLevel()); }
    int LatestRewardedLevel() override { return prefsService->GetInt(PrefsKeys::LatestRewardedLevel, -1); }
    void WriteLatestRewardedLevel() override { prefsService->SetInt(PrefsKeys::LatestRewardedLevel, CurrentLevel()); }
    DateTime FirstLaunchDateTime() override;
    void WriteFirstLaunchDateTimeIfNeeded() override;

private:
    void ResultEvents_OnPreparingResultEnter();
    void ResultEvents_OnPreparingLevelExit();

    std::shared_ptr<IPrefsService> prefsService;
    Event<int> currentLevelChanged;
    Services::Skins skins;
};

}  // namespace Hc::Services
