/*
 * Forwards achievement, leaderboard and permission requests to static Java methods by name and
 * turns the answers into the game's types. Requests that answer later pass a proxy of the
 * callback, and loaded data comes back as text that ReadNative parses into records. One instance,
 * created on first use, serves all callers. Activate stores the web client id in it, which decides
 * whether an auth code can be requested, and only then makes it the active one.
 */
#include "platform/social/KxSocialGPGS.h"

#include "engine/base/Statics.h"
#include "framework/log/CustomDebug.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"
#include "platform/social/KxGPGSSettings.h"
#include "platform/social/KxSavedGamesGPGS.h"

namespace Modules::General {

using namespace Engine;
using Bridge = KxAndroidJavaSingletone<KxSocialGPGS>;

// The active pointer refers to the object owned by instance, so a reset must clear both together
// or Active() would return a dangling pointer. It stays null until Activate runs, even if
// Instance() has already created the object.
static struct {
    std::unique_ptr<KxSocialGPGS> instance;
    KxSocialGPGS* active = nullptr;
} social;
static const Statics::Reset reset{[] { social = {}; }};

KxSocialGPGS& KxSocialGPGS::Instance() {
    if (!social.instance) social.instance = std::make_unique<KxSocialGPGS>();
    return *social.instance;
}

KxSocialGPGS* KxSocialGPGS::Active() { return social.active; }

KxSocialGPGS& KxSocialGPGS::Activate() {
    CustomDebug::Log("Activate social for Android");
    KxSocialGPGS& instance = Instance();
    const std::string& id = KxGPGSSettings::WebClientId();
    // An empty id becomes nullopt, so IsRequestAuthCode() is false. Java then gets a default
    // JavaValue below instead of empty text.
    instance.webClientId = id.empty() ? std::nullopt : std::optional(id);
    social.active = &instance;
    Bridge::CallStatic("KxSocialGPGSInit", {id.empty() ? JavaValue() : JavaValue(id)});
    return instance;
}

static JavaProxyPtr Proxy(const KxSocialGPGS::Done& callback) { return KxAndroidJavaCallback::ProxyCallback<bool>(callback, -1); }

// ---- achievements

void KxSocialGPGS::ReportProgress(const std::string& achievementId, double progress, const Done& callback) {
    // The comparison is exact: 100 goes on to Java, while 99.9 calls back with false without a
    // trip to Java.
    if (progress != 100) return callback.Call(false);
    Bridge::CallStatic("KxSocialGPGSUnlockAchievement", {achievementId, Proxy(callback)});
}

void KxSocialGPGS::LoadAchievements(const AchievementsLoaded& callback) {
    if (!callback) return;
    const auto read = [callback](const std::string& text) {
        const auto records = ReadNative<std::vector<KxNativeAchievement>>(text);
        // Records that can't be read are reported as nullopt, while an empty list still counts as
        // loaded.
        if (!records) return callback(std::nullopt);
        callback(std::vector<KxAchievementGPGS>(records->begin(), records->end()));
    };
    Bridge::CallStatic("KxSocialGPGSLoadAchievements", {KxAndroidJavaCallback::ProxyCallback<std::string>(read, -1)});
}

void KxSocialGPGS::ShowAchievementsUI() { Bridge::CallStatic("KxSocialGPGSShowAchievementsUI"); }

// ---- leaderboards

std::unique_ptr<KxLeaderboardGPGS> KxSocialGPGS::CreateLeaderboard() const {
    return std::make_unique<KxLeaderboardGPGS>(LeaderboardConfig.leaderboardType, LeaderboardConfig.timeScope);
}

void KxSocialGPGS::ReportScore(int64_t score, const std::string& leaderboardId, const Done& callback) {
    Bridge::CallStatic("KxSocialGPGSSubmitScore", {score, leaderboardId, Proxy(callback)});
}

void KxSocialGPGS::LoadScores(const std::string& leaderboardID, const ScoresLoaded& callback) {
    // The short form takes its settings from LeaderboardConfig at the time of the call; unless
    // changed, these are the current player, all time and 25 rows.
    LoadScores(leaderboardID, LeaderboardConfig.leaderboardType, LeaderboardConfig.timeScope, LeaderboardConfig.rowCount, callback);
}

void KxSocialGPGS::LoadScores(const std::string& leaderboardID, KxLeaderboardType leaderboardType, TimeScope timeScope, int rowCount,
                              const ScoresLoaded& callback) {
    // Without a callback nobody would receive the scores, so Java isn't asked at all.
    if (!callback) return;
    // Captures copies, because the answer can come after this call has returned and its reference
    // parameters are gone.
    const auto read = [callback, leaderboardID, leaderboardType](const std::string& text) {
        if (text.empty()) return callback(std::nullopt);
        std::vector<KxNativeScore> records;
        // For the current player the text holds a single record and not a list, so it is parsed on
        // its own and wrapped into a list of one. Text that doesn't parse gives an empty list in
        // both cases.
        if (leaderboardType != KxLeaderboardType::CurrentPlayer) records = ReadNative<std::vector<KxNativeScore>>(text).value_or(records);
        else if (const auto record = ReadNative<KxNativeScore>(text)) records = {*record};
        std::vector<KxScoreGPGS> scores;
        for (const KxNativeScore& record : records) scores.emplace_back(leaderboardID, record);
        callback(scores);
    };
    Bridge::CallStatic("KxSocialGPGSLoadScores",
                       {leaderboardID, static_cast<int>(leaderboardType), static_cast<int>(GetNativeTimeSpan(timeScope)), rowCount,
                        KxAndroidJavaCallback::ProxyCallback<std::string>(read, -1)});
}

void KxSocialGPGS::ShowLeaderboardUI() { Bridge::CallStatic("KxSocialGPGSShowLeaderboardUI"); }

KxLeaderboardTimeSpan KxSocialGPGS::GetNativeTimeSpan(TimeScope value) {
    if (value == TimeScope::Today) return KxLeaderboardTimeSpan::Daily;
    return value == TimeScope::Week ? KxLeaderboardTimeSpan::Weekly : KxLeaderboardTimeSpan::AllTime;
}

// ---- permissions

std::string KxSocialGPGS::GetServerAuthCode() const {
    // Without a web client id Java isn't asked and the code is empty.
    return IsRequestAuthCode() ? Bridge::CallStatic<std::string>("KxSocialGPGSGetServerAuthCode") : std::string();
}

bool KxSocialGPGS::HasPermission(KxGooglePermission permission) const {
    return Bridge::CallStatic<bool>("KxSocialGPGSHasPermission", {static_cast<int>(permission)});
}

void KxSocialGPGS::RequestPermission(KxGooglePermission permission, const Done& callback) {
    Bridge::CallStatic("KxSocialGPGSRequestPermission", {static_cast<int>(permission), Proxy(callback)});
}

void KxSocialGPGS::SignOut() {
    Bridge::CallStatic("KxSocialGPGSSignOut");
    // Runs right after the request, without waiting for an answer from Java.
    KxSavedGamesGPGS::SignedOut();
}

}  // namespace Modules::General
