#pragma once
#include "platform/social/KxAchievementGPGS.h"
#include "platform/social/KxLeaderboardGPGS.h"
#include "platform/social/KxLocalUserGPGS.h"

namespace Modules::General {

enum class KxGooglePermission { Profile, DriveAppFolder, GamesLite };
REFLECT_ENUM(KxGooglePermission, Profile, DriveAppFolder, GamesLite)

/// The phone's games service: achievements, leaderboards and permissions. Callbacks run on the plug-in's thread, where they
/// can show system dialogs, but need MainThread::Post to change the scene.
class KxSocialGPGS final : public Engine::Object {
public:
    using Done = Engine::Delegate<void(bool)>;
    // They receive nullopt if loading failed.
    using AchievementsLoaded = Engine::Delegate<void(const std::optional<std::vector<KxAchievementGPGS>>&)>;
    using ScoresLoaded = Engine::Delegate<void(const std::optional<std::vector<KxScoreGPGS>>&)>;

    struct LeaderboardConfiguration {
        KxLeaderboardType leaderboardType = KxLeaderboardType::CurrentPlayer;
        TimeScope timeScope = TimeScope::AllTime;
        int rowCount = 25;
    };

    static KxSocialGPGS& Instance();
    /// Activates the service; until then there is no active instance.
    static KxSocialGPGS& Activate();
    static KxSocialGPGS* Active();

    LeaderboardConfiguration LeaderboardConfig;
    KxLocalUserGPGS& localUser() const { return KxLocalUserGPGS::Instance(); }

    KxAchievementGPGS CreateAchievement() const { return {}; }
    /// Reports a completed achievement. If the progress is below 100, only calls back with false.
    void ReportProgress(const std::string& achievementId, double progress, const Done& callback);
    void LoadAchievements(const AchievementsLoaded& callback);
    void LoadAchievementDescriptions(const AchievementsLoaded& callback) { LoadAchievements(callback); }
    void ShowAchievementsUI();

    std::unique_ptr<KxLeaderboardGPGS> CreateLeaderboard() const;
    void ReportScore(int64_t score, const std::string& leaderboardId, const Done& callback);
    void LoadScores(const std::string& leaderboardID, const ScoresLoaded& callback);
    void LoadScores(const std::string& leaderboardID, KxLeaderboardType leaderboardType, TimeScope timeScope, int rowCount,
                    const ScoresLoaded& callback);
    void LoadScores(KxLeaderboardGPGS& board, const Done& callback) { board.LoadScores(callback); }
    bool GetLoading(const KxLeaderboardGPGS& board) const { return board.loading(); }
    void ShowLeaderboardUI();
    static KxLeaderboardTimeSpan GetNativeTimeSpan(TimeScope value);

    bool IsRequestAuthCode() const { return webClientId.has_value(); }
    std::string GetServerAuthCode() const;
    bool HasPermission(KxGooglePermission permission) const;
    void RequestPermission(KxGooglePermission permission, const Done& callback);
    void SignOut();

private:
    std::optional<std::string> webClientId;
};

}  // namespace Modules::General
