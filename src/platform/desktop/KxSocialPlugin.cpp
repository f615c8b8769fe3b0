/*
 * Keeps the sign-in state, permissions, achievements and best scores in one record, saved as
 * social.json. With gives locked access to it and loads the file on first use; Change builds on
 * With and writes the file after a successful change. The plug-in functions pass lambdas to these
 * two and call the game back only after the lock is released. The saved game is separate: its text
 * goes to and from cloud.json unchanged, without the lock.
 */
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/store/Files.h"
#include "platform/desktop/PluginClass.h"
#include "platform/social/KxNativeRecords.h"

// Simulates the games service for a single player, with a file instead of the cloud.

namespace Ostrakit {

using namespace Engine;

namespace {

struct Store {
    bool isSignedIn = false;
    std::vector<int> permissions;
    std::vector<KxNativeAchievement> achievements;
    OrderedMap<std::string, KxNativeScore> scores;  // best score by leaderboard
    REFLECT_RECORD(Store, isSignedIn, permissions, achievements, scores)
};

std::mutex mutex;
// Empty until With first needs it. A reset empties it again, so the next access reads the file
// anew.
std::optional<Store> store;
Callback<bool> gameSaved;
Callback<std::string> gameLoaded;
const Statics::Reset reset{[] {
    store.reset();
    gameSaved = {};
    gameLoaded = {};
}};

std::filesystem::path File(const char* name) { return Program::DataFolder() / name; }

/// Reads or changes the stored data; thread-safe.
template <class F>
auto With(F&& use) {
    // The mutex isn't recursive, so the function passed in must not call With or Change itself.
    // Its result is returned by value, so no reference into the store outlives the lock.
    std::lock_guard lock(mutex);
    if (!store) {
        // Created before the file is read, so that without a file the defaults stand: signed out,
        // with nothing stored. It also keeps later calls from reading the file again.
        store.emplace();
        Guarded("social.json", nullptr, [&] {
            if (const auto text = Files::ReadText(File("social.json"))) ReadJson(ParseJson(*text), *store);
        });
    }
    return use(*store);
}
template <class F>
bool Change(F&& change) {
    return With([&](Store& current) {
        // False skips the write and is passed on to the caller. A change that returns false must
        // therefore leave the record as it was, or memory and file would differ.
        if (!change(current)) return false;
        Files::WriteText(File("social.json"), FormatJson(WriteJson(current)));
        return true;
    });
}

constexpr const char* PlayerId = "player";

// Milliseconds since the Unix epoch; TicksPerSecond / 1000 is the number of ticks in one of them.
int64_t Now() { return (Time::UtcNow().ticks - DateTime::UnixEpochTicks) / (TimeSpan::TicksPerSecond / 1000); }

template <class T>
std::string ToJson(const T& records) {
    return Quillon::Json::Serialize(records);
}

bool SignIn(bool value) {
    return Change([&](Store& current) {
        // Signing out keeps the other data. The queries merely withhold it until the next sign-in.
        current.isSignedIn = value;
        // Tells that the change was made, not what the new state is, so signing out returns true
        // as well.
        return true;
    });
}

bool Unlock(const std::string& id) {
    return Change([&](Store& current) {
        const auto hasId = [&](const KxNativeAchievement& each) { return each.id == id; };
        // Unlocking an achievement again succeeds too, but keeps the first record with its
        // timestamp. When signed out, nothing is added and the result is false.
        if (current.isSignedIn && std::none_of(current.achievements.begin(), current.achievements.end(), hasId))
            current.achievements.push_back({.id = id, .name = id, .lastUpdatedTimestamp = Now()});
        return current.isSignedIn;
    });
}

bool Submit(int64_t score, const std::string& board) {
    return Change([&](Store& current) {
        if (!current.isSignedIn) return false;
        const KxNativeScore* best = current.scores.Find(board);
        // Only a higher score replaces the record. After 50, a score of 40 or another 50 changes
        // nothing but still counts as submitted, while 70 is stored with a new timestamp.
        if (!best || best->score < score) current.scores[board] = {score, Now(), std::to_string(score), PlayerId, 1};
        return true;
    });
}

/// The player's best score as a single record, or as a leaderboard without other players.
std::string Scores(const std::string& board, bool isOwn) {
    return With([&](const Store& current) {
        const KxNativeScore* best = current.scores.Find(board);
        // The empty string stands for no answer: the player is signed out, or has no score of
        // their own on this board. Asked for as a leaderboard, a board without a score gives an
        // empty JSON list instead.
        if (!current.isSignedIn || (isOwn && !best)) return std::string();
        return isOwn ? ToJson(*best) : ToJson(best ? std::vector{*best} : std::vector<KxNativeScore>());
    });
}

const PluginClass social{
    "KxSocialGPGS",
    {{"KxSocialGPGSInit", [](std::optional<std::string>) {}},
     {"KxSocialGPGSUnlockAchievement", [](const std::string& id, Callback<bool> done) { done(Unlock(id)); }},
     {"KxSocialGPGSSubmitScore", [](int64_t score, const std::string& board, Callback<bool> done) { done(Submit(score, board)); }},
     {"KxSocialGPGSLoadAchievements",
      [](Callback<std::string> done) {
          done(With([](const Store& current) { return current.isSignedIn ? ToJson(current.achievements) : std::string(); }));
      }},
     {"KxSocialGPGSLoadScores", [](const std::string& board, int type, int /*timeSpan*/, int /*rows*/,
                                   Callback<std::string> done) { done(Scores(board, type == 0)); }},
     {"KxSocialGPGSShowAchievementsUI", [] {}},
     {"KxSocialGPGSShowLeaderboardUI", [] {}},
     {"KxSocialGPGSGetServerAuthCode", [] { return std::string(); }},
     {"KxSocialGPGSHasPermission",
      [](int permission) {
          return With([&](const Store& current) {
              return current.isSignedIn && std::count(current.permissions.begin(), current.permissions.end(), permission) != 0;
          });
      }},
     {"KxSocialGPGSRequestPermission",
      [](int permission, Callback<bool> done) {
          done(Change([&](Store& current) {
              // A request made while signed in is granted without asking the player. A permission
              // requested twice is stored twice, which doesn't matter to the query above, as it
              // only tests for a count other than 0.
              if (current.isSignedIn) current.permissions.push_back(permission);
              return current.isSignedIn;
          }));
      }},
     {"KxSocialGPGSSignOut", [] { SignIn(false); }}}};

const PluginClass localUser{
    "com.ostrakit.KxSocialGPGS.KxLocalUserGPGS",
    {{"KxLocalUserGPGSAuthenticate", [](Callback<bool> done) { done(SignIn(true)); }},
     {"KxLocalUserGPGSIsAuthenticated", [] { return With([](const Store& current) { return current.isSignedIn; }); }},
     {"KxLocalUserGPGSIsUnderage", [] { return false; }},
     {"KxLocalUserGPGSGetCurrentPlayerJSON",
      [] { return ToJson(KxNativeUserProfile{.id = PlayerId, .name = "player", .displayName = "Player"}); }}}};

// Loading without a saved file reports an empty string rather than an error, and deleting reports
// nothing at all.
const PluginClass savedGames{"com.ostrakit.KxSocialGPGS.KxSavedGamesGPGS",
                             {{"KxSavedGamesGPGSInit", [] {}},
                              {"KxSavedGamesGPGSSetCallbacks",
                               [](Callback<bool> saved, Callback<std::string> loaded) {
                                   gameSaved = saved;
                                   gameLoaded = loaded;
                               }},
                              {"KxSavedGamesGPGSLoadGameProgress", [] { gameLoaded(Files::ReadText(File("cloud.json")).value_or("")); }},
                              {"KxSavedGamesGPGSSaveGameProgress",
                               [](const std::string& json) {
                                   Files::WriteText(File("cloud.json"), json);
                                   gameSaved(true);
                               }},
                              {"KxSavedGamesGPGSDeleteGameProgress", [] {
                                   std::error_code ignored;
                                   // With an error code, a file that can't be removed doesn't
                                   // throw; a missing file isn't an error in the first place.
                                   std::filesystem::remove(File("cloud.json"), ignored);
                               }}}};

}  // namespace
}  // namespace Ostrakit
