/*
 * Keeps the wheel's prizes and its free spin in stored preferences, and renews both once the
 * countdown is over and the player's level is high enough. A refresh writes the reward pack as
 * JSON texts, sets the free-spin flag and restarts the countdown before it raises the event, so
 * that listeners find the new state in place. The prizes are read back from those same texts. A
 * second flag remembers that the wheel was shown for the current free spin, and using the spin
 * clears both.
 */
#include "game/roulette/RouletteService.h"

#include "framework/prefs/CustomPrefStore.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"

namespace Hc::Services {

using Modules::General::CustomPrefStore;
using namespace Mirovane;
namespace Keys = PrefsKeys::Roulette;

RouletteService::RouletteService(std::shared_ptr<IPlayerDataService> playerData, std::shared_ptr<Mirovane::IGameEventService> events,
                                 std::shared_ptr<IPrefsService> prefs)
    : playerDataService(std::move(playerData)),
      gameEventService(std::move(events)),
      prefsService(std::move(prefs)),
      refreshTimer(Keys::RouletteTimer, prefsService),
      rouletteData(Data::DataHub::Instance().Roulette()) {
    refreshTimer.onTimeOver.Add(this, &RouletteService::RefreshTimer_OnTimeOver);
}

bool RouletteService::IsRouletteRefreshed() { return CustomPrefStore::GetBool(Keys::IsRouletteRefreshed); }
bool RouletteService::IsUnlocked() { return playerDataService->CurrentLevel() >= GetAbTestData().rouletteUnlockLevel; }

// One unreadable text discards the whole pack, since a pack with a gap would shift the later
// prizes to other segments.
static Data::RouletteData::Pack ReadPrizes() {
    Data::RouletteData::Pack pack;
    for (const std::string& text : CustomPrefStore::GetObjectValue(Keys::LastSpinRouletteReward, std::vector<std::string>()))
        if (auto prize = PolymorphicObject::FromJson<RouletteRewardInfo>(text)) pack.push_back(std::move(prize));
        else throw FormatError("No prize can be read from: " + text);
    return pack;
}

Data::RouletteData::Pack RouletteService::LastRewardData() {
    Data::RouletteData::Pack pack;
    Guarded("the prizes on the wheel", this, [&] { pack = ReadPrizes(); });
    // An empty pack is a valid answer while no countdown runs. During a countdown prizes must have
    // been drawn, so they are replaced.
    if (!pack.empty() || !refreshTimer.IsTimerActive()) return pack;
    DrawPrizes();  // the stored prizes can't be read
    // Not guarded: if the new texts can't be read either, the caller gets the error.
    return ReadPrizes();
}

void RouletteService::DrawPrizes() {
    std::vector<std::string> texts;
    for (const auto& reward : rouletteData->GetRewardPack()) texts.push_back(reward->ToJson());
    CustomPrefStore::SetObjectValue(Keys::LastSpinRouletteReward, texts);
}

bool RouletteService::TryRefresh() {
    refreshTimer.Tick();
    // A locked wheel leaves the ended countdown alone, so the first call after the unlock
    // refreshes at once.
    if (refreshTimer.IsTimerActive() || !IsUnlocked()) return false;
    DrawPrizes();
    CustomPrefStore::SetBool(Keys::IsRouletteRefreshed, true);
    refreshTimer.Start(GetAbTestData().rouletteRefreshSeconds);
    gameEventService->RouletteEvents().Refresh();
    return true;
}

void RouletteService::SetFreeSpinUnavailable() {
    CustomPrefStore::SetBool(Keys::IsRouletteRefreshed, false);
    prefsService->SetBool(Keys::WasRefreshedRouletteShowed, false);
}

bool RouletteService::ShouldShowRouletteAutomatically() {
    TryRefresh();
    return IsRouletteRefreshed() && !prefsService->GetBool(Keys::WasRefreshedRouletteShowed, false);
}

void RouletteService::WriteRouletteShow() { prefsService->SetBool(Keys::WasRefreshedRouletteShowed, true); }

}  // namespace Hc::Services
