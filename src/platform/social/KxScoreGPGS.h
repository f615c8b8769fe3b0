/*
 * Holds one leaderboard entry as plain values, filled from a native record or by hand, which can
 * submit its own value to its leaderboard.
 */
#pragma once
#include "engine/base/Delegate.h"
#include "platform/social/KxNativeRecords.h"

namespace Modules::General {

/// An entry on a leaderboard.
class KxScoreGPGS {
public:
    KxScoreGPGS() = default;
    KxScoreGPGS(std::string leaderboardID, const KxNativeScore& nativeScore);

    std::string leaderboardID;
    int64_t value = 0;
    Engine::DateTime date;
    std::string formattedValue, userID;
    int rank = 0;

    void ReportScore(Engine::Delegate<void(bool)> callback) const;
};

}  // namespace Modules::General
