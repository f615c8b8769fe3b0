/*
 * Builds the names and parameters of the shared events and sends them through AnalyticsManager,
 * which drops them until an instance is registered. Values are converted to strings here, so the
 * back ends receive only text. The state shared by these methods is the session id:
 * SendSessionStart replaces it and every event includes it, so a session must be started before
 * other events are sent, or they carry an empty id. Level events also pass through AddLevel, which
 * merges the game's own parameters.
 */
#include "platform/analytics/CommonEvents.h"

#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "platform/analytics/AnalyticsManager.h"

namespace Modules::General {

using namespace Engine;

// Digits after the decimal point. Revenue from a single ad can be far below a cent: with two
// digits, 0.0012 would be sent as 0.00.
static constexpr int Decimals = 17;

// The current session's id, empty until the first SendSessionStart. Created on first use and never
// deleted, so it is usable during static initialization and destruction.
static std::string& SessionId() {
    static auto* id = new std::string();
    return *id;
}
static const Statics::Reset reset{[] { SessionId().clear(); }};

static void Send(const std::string& name, const EventParameters& parameters) { AnalyticsManager::Instance().SendEvent(name, parameters); }
// Name("ads", "banner", "_show") gives "ads_banner_show". The suffix brings its own underscore.
static std::string Name(const std::string& service, const std::string& module, const char* what) { return service + "_" + module + what; }

/// Adds the level's name, if it has one, and the game's own parameters.
static void AddLevel(EventParameters& parameters, const std::string& levelId, const EventParameters& optional = {}) {
    // Without a name the key is left out rather than sent empty, which also leaves "level_id" free
    // for the game's own parameters.
    if (!levelId.empty()) parameters["level_id"] = levelId;
    for (const auto& [key, value] : optional) {
        // The game may add parameters but not replace the standard ones. "time", for example, is
        // accepted by SendLevelStart, but throws in SendLevelFinish, which sets it itself. The
        // exception leaves before Send, so nothing is sent.
        if (parameters.Contains(key)) throw ArgumentError("The event already has this parameter", key);
        parameters[key] = value;
    }
}

void CommonEvents::SendAdRequest(const std::string& service, const std::string& module, const std::string& unitId) {
    Send(Name(service, module, "_request"), {{"unit_id", unitId}, {"session_id", SessionId()}});
}

void CommonEvents::SendAdRespond(const std::string& service, const std::string& module, int delay, const std::string& result,
                                 const std::string& error, const std::string& unitId) {
    // The result is sent as "status". The error description is included even if it is empty, so
    // the event has the same keys for success and failure.
    Send(Name(service, module, "_answer"), {{"delay", std::to_string(delay)},
                                            {"unit_id", unitId},
                                            {"status", result},
                                            {"error_description", error},
                                            {"session_id", SessionId()}});
}

void CommonEvents::SendImpressionData(const std::string& service, const std::string& json, const std::string& unitId, double revenue) {
    // This name has no module part: service "ads" gives "af_ads_ilrd_revenue". The key
    // "af_revenue" is the one that KxAppsFlyerEvents::Revenue defines for the attribution service,
    // so the two must stay equal.
    Send(
        "af_" + service + "_ilrd_revenue",
        {{"unit_id", unitId}, {"af_revenue", FormatFixed(revenue, Decimals)}, {"impression_json_data", json}, {"session_id", SessionId()}});
}

void CommonEvents::SendAdShow(const std::string& service, const std::string& module, const std::string& result, int delay,
                              const std::string& error, const std::string& unitId, const std::string& placement) {
    Send(Name(service, module, "_show"), {{"delay", std::to_string(delay)},
                                          {"placement", placement},
                                          {"unit_id", unitId},
                                          {"status", result},
                                          {"error_description", error},
                                          {"session_id", SessionId()}});
}

void CommonEvents::SendAdClick(const std::string& service, const std::string& module, const std::string& unitId,
                               const std::string& placement) {
    Send(Name(service, module, "_click"), {{"placement", placement}, {"unit_id", unitId}, {"session_id", SessionId()}});
}

void CommonEvents::SendAdExpire(const std::string& service, const std::string& module, int delay, const std::string& unitId) {
    Send(Name(service, module, "_expire"), {{"unit_id", unitId}, {"delay", std::to_string(delay)}, {"session_id", SessionId()}});
}

void CommonEvents::SendAdVideoReward(const std::string& placement) {
    // The name is fixed, so rewards from all ad services arrive as the same event and differ only
    // by placement.
    Send("af_mopub_video_reward", {{"placement", placement}, {"session_id", SessionId()}});
}

void CommonEvents::SendAdAvailabilityCheck(const std::string& service, const std::string& module, bool available,
                                           const std::string& placement) {
    // The text is capitalized, unlike the "true" and "false" usual in C++. Keep it so that new
    // data matches what has been collected.
    Send(Name(service, module, "_availability_check"),
         {{"ad_availability_status", available ? "True" : "False"}, {"session_id", SessionId()}, {"placement", placement}});
}

void CommonEvents::SendSessionStart() {
    // The id must change before the event is sent, so that "session_start" already belongs to the
    // new session. A tick is 100 nanoseconds, so 25'000 ticks become 2.5.
    SessionId() = FormatFixed(static_cast<double>(Time::LocalNow().ticks) / 10'000, Decimals);  // milliseconds since year 1
    Send("session_start", {{"session_id", SessionId()}});
}

void CommonEvents::SendSessionFinish(int seconds) {
    // The id isn't cleared here: events between this one and the next SendSessionStart still count
    // towards the finished session.
    Send("session_finish", {{"time", std::to_string(seconds)}, {"session_id", SessionId()}});
}

void CommonEvents::SendLevelStart(int level, const std::string& levelId, const EventParameters& optional) {
    EventParameters parameters{{"level_number", std::to_string(level)}, {"session_id", SessionId()}};
    // Must follow the standard parameters, because AddLevel can detect a clash only with keys that
    // are already present.
    AddLevel(parameters, levelId, optional);
    Send("level_start", parameters);
}

void CommonEvents::SendLevelFinish(int level, int seconds, LevelResult result, const std::string& levelId,
                                   const EventParameters& optional) {
    // The status is the enumerator's name, such as "Complete" or "Reload".
    EventParameters parameters{{"level_number", std::to_string(level)},
                               {"time", std::to_string(seconds)},
                               {"status", EnumName(result)},
                               {"session_id", SessionId()}};
    AddLevel(parameters, levelId, optional);
    Send("level_finish", parameters);
}

void CommonEvents::SendSubLevelStart(int level, int subLevel, const std::string& levelId) {
    // "level_number" is the level to which the sublevel belongs. Sublevel numbers alone don't
    // identify it if levels count their sublevels from the same number.
    EventParameters parameters{
        {"sublevel_number", std::to_string(subLevel)}, {"level_number", std::to_string(level)}, {"session_id", SessionId()}};
    AddLevel(parameters, levelId);
    Send("sublevel_start", parameters);
}

void CommonEvents::SendSubLevelFinish(int level, int subLevel, int seconds, LevelResult result, const std::string& levelId) {
    EventParameters parameters{{"sublevel_number", std::to_string(subLevel)},
                               {"time", std::to_string(seconds)},
                               {"status", EnumName(result)},
                               {"level_number", std::to_string(level)},
                               {"session_id", SessionId()}};
    // No parameters from the game are passed here, so this can only add the level's name and never
    // throws for a duplicate key.
    AddLevel(parameters, levelId);
    Send("sublevel_finish", parameters);
}

void CommonEvents::SendUnlockContent(int level, UnlockType unlockType, const std::string& category, const std::string& name) {
    // "unlock_type" tells how the content was obtained, as the enumerator's name, such as
    // "DailyGift"; "category" and "name" tell what it was.
    Send("unlock_content", {{"level_number", std::to_string(level)},
                            {"unlock_type", EnumName(unlockType)},
                            {"category", category},
                            {"name", name},
                            {"session_id", SessionId()}});
}

}  // namespace Modules::General
