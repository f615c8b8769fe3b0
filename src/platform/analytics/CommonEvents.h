/*
 * Declares the vocabulary of analytics events that games share: ads, sessions, levels and unlocked
 * content. Callers pass plain values, and the implementation chooses the event's name and
 * parameter keys. The methods are static and share one session id, so SendSessionStart comes first
 * and a matching SendSessionFinish ends the session.
 */
#pragma once
#include "framework/abstraction/Analytics.h"

namespace Modules::General {

/// Events that all our games send in the same format. Each includes the session's id. A session starts with the
/// program, and whenever the game returns from the background.
class CommonEvents {
public:
    // The enumerators' names are sent as text, so renaming one changes the reported data, while
    // their order doesn't matter to it.
    enum class LevelResult { Complete, Fail, Exit, Reload, Skip };
    enum class UnlockType { Free, InApp, Ads, Progress, Roulette, DailyGift, Other };

    static void SendAdRequest(const std::string& service, const std::string& module, const std::string& unitId);
    // Reports the answer to an earlier SendAdRequest. The caller measures the delay and supplies
    // the result as text, which is sent unchanged.
    static void SendAdRespond(const std::string& service, const std::string& module, int delay, const std::string& result,
                              const std::string& error, const std::string& unitId);
    // The JSON text is passed on as it is, without being parsed or checked.
    static void SendImpressionData(const std::string& service, const std::string& json, const std::string& unitId, double revenue);
    static void SendAdShow(const std::string& service, const std::string& module, const std::string& result, int delay,
                           const std::string& error, const std::string& unitId, const std::string& placement);
    static void SendAdClick(const std::string& service, const std::string& module, const std::string& unitId, const std::string& placement);
    static void SendAdExpire(const std::string& service, const std::string& module, int delay, const std::string& unitId);
    static void SendAdVideoReward(const std::string& placement);
    static void SendAdAvailabilityCheck(const std::string& service, const std::string& module, bool available,
                                        const std::string& placement);

    /// Starts a new session.
    static void SendSessionStart();
    // The caller measures the session's length. CommonGameAnalyticsTracker does so when the game
    // enters the background.
    static void SendSessionFinish(int seconds);
    // Throws ArgumentError if optional repeats a standard key such as "level_number" or
    // "session_id".
    static void SendLevelStart(int level, const std::string& levelId = {}, const EventParameters& optional = {});
    static void SendLevelFinish(int level, int seconds, LevelResult result, const std::string& levelId = {},
                                const EventParameters& optional = {});
    static void SendSubLevelStart(int level, int subLevel, const std::string& levelId = {});
    static void SendSubLevelFinish(int level, int subLevel, int seconds, LevelResult result, const std::string& levelId = {});
    static void SendUnlockContent(int level, UnlockType unlockType, const std::string& category, const std::string& name);
};
// These lists repeat the enumerators above, so a change there needs the same change here.
REFLECT_ENUM(CommonEvents::LevelResult, Complete, Fail, Exit, Reload, Skip)
REFLECT_ENUM(CommonEvents::UnlockType, Free, InApp, Ads, Progress, Roulette, DailyGift, Other)

}  // namespace Modules::General
