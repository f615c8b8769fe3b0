/*
 * Loads a leaderboard through KxSocialGPGS in one or two requests: first the scores, then the
 * player's own score unless the first request was already for the current player. The caller's
 * callback is handed from one step to the next and runs after the last one, when loading() is
 * false again.
 */
#include "platform/social/KxLeaderboardGPGS.h"

#include "platform/social/KxSocialGPGS.h"

namespace Modules::General {

using Scores = std::optional<std::vector<KxScoreGPGS>>;
using Done = Engine::Delegate<void(bool)>;

void KxLeaderboardGPGS::LoadScores(Done callback) {
    _loading = true;
    const auto onLoaded = [this, callback = std::move(callback)](const Scores& loaded) {
        const bool isLoaded = loaded && !loaded->empty();
        // A failed or empty answer keeps the earlier scores.
        if (isLoaded) _scores = *loaded;
        // From here on, the second request decides the result: if 25 scores arrive but the player
        // has none, the callback gets false while scores() has the 25.
        if (isLoaded && LeaderboardType != KxLeaderboardType::CurrentPlayer) return LoadLocalUserScore(callback);
        _loading = false;
        callback.Call(isLoaded);
    };
    KxSocialGPGS::Instance().LoadScores(id, LeaderboardType, timeScope, maxRange(), {this, onLoaded});
}

void KxLeaderboardGPGS::LoadLocalUserScore(Done callback) {
    _loading = true;
    const auto onLoaded = [this, callback = std::move(callback)](const Scores& loaded) {
        _loading = false;
        const bool isLoaded = loaded && !loaded->empty();
        if (isLoaded) _localUserScore = loaded->front();
        callback.Call(isLoaded);
    };
    KxSocialGPGS::Instance().LoadScores(id, KxLeaderboardType::CurrentPlayer, timeScope, -1, {this, onLoaded});
}

}  // namespace Modules::General
