#pragma once
#include "platform/social/KxScoreGPGS.h"

namespace Modules::General {

enum class KxLeaderboardType { CurrentPlayer, Centered, Top };
REFLECT_ENUM(KxLeaderboardType, CurrentPlayer, Centered, Top)
enum class TimeScope { Today, Week, AllTime };
/// A TimeScope in the plug-in's interface.
enum class KxLeaderboardTimeSpan { Daily, Weekly, AllTime };

/// A leaderboard with its scores and the player's own.
class KxLeaderboardGPGS final : public Engine::Object {
public:
    static constexpr const char* DEFAULT_TITLE = "Default";
    static constexpr int DEFAULT_MAX_RANGE = 25;
    static constexpr KxLeaderboardType DEFAULT_LEADERBOARD_TYPE = KxLeaderboardType::CurrentPlayer;
    static constexpr TimeScope DEFAULT_TIME_SCOPE = TimeScope::AllTime;

    explicit KxLeaderboardGPGS(KxLeaderboardType type = DEFAULT_LEADERBOARD_TYPE, TimeScope scope = DEFAULT_TIME_SCOPE)
        : LeaderboardType(type), timeScope(scope) {}

    std::string id;
    KxLeaderboardType LeaderboardType;
    TimeScope timeScope;

    std::string title() const { return DEFAULT_TITLE; }
    int maxRange() const { return DEFAULT_MAX_RANGE; }
    bool loading() const { return _loading; }
    const std::vector<KxScoreGPGS>& scores() const { return _scores; }
    const std::optional<KxScoreGPGS>& localUserScore() const { return _localUserScore; }

    /// Loads the scores, and then the player's own. Calls back on the plug-in's thread.
    void LoadScores(Engine::Delegate<void(bool)> callback);
    void LoadLocalUserScore(Engine::Delegate<void(bool)> callback);

private:
    std::atomic<bool> _loading{false};
    std::vector<KxScoreGPGS> _scores;
    std::optional<KxScoreGPGS> _localUserScore;
};

}  // namespace Modules::General
