/*
 * Keeps the player's progress in the preferences: the chosen skins, the first launch, the matches
 * played and the current level. Skins are read and checked on each request, falling back when the
 * saved one cannot be loaded. The two counters move by themselves, because the constructor
 * subscribes to the result events: entering the result counts a match, and leaving the level
 * advances the level and tells the listeners.
 */
#include "game/base/PlayerDataService.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/Paths.h"

namespace Hc::Services {

const std::vector<Mirovane::InventoryItem>& Skins::StartingInventoryItems() {
    static const std::vector<Mirovane::InventoryItem> items{StartingCannonSkin, StartingGrindable, StartingGrinderSkin};
    return items;
}

/// Returns the first skin whose template can be loaded: the selected one, the starting one, or else any.
template <class T, class Path>
static T ReadSkin(IPrefsService& prefs, const char* key, T starting, const Path& path) {
    const std::vector<T> skins = EnumValues<T>();
    const auto canLoad = [&](T skin) {
        // The order matters: path is called only for a listed skin other than None, since
        // Grindables::Get throws for a type without an entry. The load comes last as the most
        // expensive test.
        return skin != T::None && std::ranges::count(skins, skin) > 0 && Resources::Load<SceneObject>(path(skin));
    };
    // A saved name that is no longer in the enum leaves this empty, and the starting skin is tried
    // next.
    const std::optional<T> selected = ParseEnum<T>(prefs.GetString(key, "").value_or(""));
    if (selected && canLoad(*selected)) return *selected;
    if (canLoad(starting)) return starting;
    const auto found = std::ranges::find_if(skins, canLoad);
    // If nothing can be loaded, the starting skin is returned all the same, so the caller gets a
    // value in every case.
    return found == skins.end() ? starting : *found;
}

Mirovane::CannonSkinType Skins::CannonSkin() const {
    return ReadSkin(*prefsService, PrefsKeys::Upgrade::CannonSkin, StartingCannonSkin, Mirovane::Paths::Skins::GetCannonSkin);
}
Mirovane::GrinderSkinType Skins::GrinderSkin() const {
    return ReadSkin(*prefsService, PrefsKeys::Upgrade::GrinderSkin, StartingGrinderSkin, Mirovane::Paths::Skins::GetGrinderSkin);
}
Mirovane::GrindableType Skins::GrindableSkin() const {
    return ReadSkin(*prefsService, PrefsKeys::Upgrade::GrindableSkin, StartingGrindable, Mirovane::Paths::Grindables::Get);
}

// The skins are built from the member because the parameter has already been moved from. This
// needs prefsService to be declared before skins in the class.
PlayerDataServiceImpl::PlayerDataServiceImpl(std::shared_ptr<IPrefsService> prefs, std::shared_ptr<Mirovane::IGameEventService> events)
    : prefsService(std::move(prefs)), skins(prefsService) {
    events->ResultEvents().PreparingResultEnter.Add(this, &PlayerDataServiceImpl::ResultEvents_OnPreparingResultEnter);
    events->ResultEvents().PreparingLevelExit.Add(this, &PlayerDataServiceImpl::ResultEvents_OnPreparingLevelExit);
}

DateTime PlayerDataServiceImpl::FirstLaunchDateTime() {
    if (!prefsService->HasKey(PrefsKeys::FirstLaunchTimestamp)) throw InvalidOperationError("The first launch has not been stored yet");
    // The 0 is never used as a date, because the check above has made sure that the key exists.
    return DateTime::FromBinary(prefsService->GetLong(PrefsKeys::FirstLaunchTimestamp, 0));
}

void PlayerDataServiceImpl::WriteFirstLaunchDateTimeIfNeeded() {
    // Writes only while the stored value is still the default DateTime, so later launches keep the
    // first date.
    if (Modules::General::CustomPrefStore::GetOrDefault<DateTime>(PrefsKeys::FirstLaunchTimestamp) == DateTime())
        prefsService->SetLong(PrefsKeys::FirstLaunchTimestamp, Time::LocalNow().ToBinary());
}

void PlayerDataServiceImpl::ResultEvents_OnPreparingResultEnter() {
    const int matches = MatchesPlayed();
    // Stops at the largest int, because adding one there would overflow.
    if (matches < std::numeric_limits<int>::max()) prefsService->SetInt(PrefsKeys::MatchesPlayed, matches + 1);
}

void PlayerDataServiceImpl::ResultEvents_OnPreparingLevelExit() {
    const int oldLevel = CurrentLevel();
    prefsService->SetInt(PrefsKeys::CurrentLevel, oldLevel + 1);
    // Raised after the new level is stored, and passes the level just left: going from 4 to 5
    // sends 4.
    currentLevelChanged.Raise(oldLevel);
}

}  // namespace Hc::Services
