/*
 * Copies a native score record into a leaderboard entry and submits that entry's value through the
 * shared social service.
 */
#include "platform/social/KxScoreGPGS.h"

#include "platform/social/KxSocialGPGS.h"

namespace Modules::General {

KxScoreGPGS::KxScoreGPGS(std::string leaderboardID, const KxNativeScore& native)
    : leaderboardID(std::move(leaderboardID)),
      value(native.score),
      date(native.Date()),
      formattedValue(native.displayScore),
      userID(native.playerId),
      rank(static_cast<int>(native.rank)) {}

void KxScoreGPGS::ReportScore(Engine::Delegate<void(bool)> callback) const {
    // Instance() creates the service if needed but does not activate it.
    KxSocialGPGS::Instance().ReportScore(value, leaderboardID, std::move(callback));
}

}  // namespace Modules::General
