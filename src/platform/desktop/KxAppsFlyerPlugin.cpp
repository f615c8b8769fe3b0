/*
 * Answers the game's attribution calls locally. Initialising calls both callbacks right away, the
 * second with the campaign from the phone settings. A rich event becomes one line of JSON at the
 * end of the log. Consent starts as false and is checked first, so events that come without it are
 * dropped, not kept for later.
 */
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/store/Files.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/PluginClass.h"
#include "platform/device/DeviceIdentity.h"

// Simulates the attribution service: writes its events to events.jsonl in the data folder, but only with the player's consent.

namespace Ostrakit {

using namespace Engine;

namespace {

constexpr uintmax_t MaxLogSize = 1 << 20;

// Atomic because LogRichEvent reads it before taking logMutex.
std::atomic<bool> hasConsent{false};
std::mutex logMutex;
const Statics::Reset reset{[] { hasConsent = false; }};

void Initialize(const std::string& /*developerKey*/, bool /*isDebug*/, Callback<int, std::string> started, Callback<std::string> campaign) {
    started(1, "");
    campaign(PhoneSettings::Current().campaign);
}

void LogRichEvent(const std::string& name, int count, const std::optional<JavaStrings>& keys, const std::optional<JavaStrings>& values) {
    if (!hasConsent) return;
    Json event{{"time", Time::UtcNow().ToIsoText()}, {"name", name}};
    // The first count entries of the two parallel lists become the parameters. Null entries turn
    // into empty strings, a repeated key keeps its last value, and a list that is too short makes
    // at() throw before anything is written. With a count of 0 the lists aren't touched and may be
    // null.
    for (size_t i = 0; i < static_cast<size_t>(count); ++i) event["parameters"][keys->at(i).value_or("")] = values->at(i).value_or("");
    std::lock_guard lock(logMutex);
    const std::filesystem::path file = Program::DataFolder() / "events.jsonl";
    std::error_code failure;
    // On failure, such as a missing file, file_size returns the largest uintmax_t, which would
    // pass the size test; hence the check of failure after it. A log above 1048576 bytes replaces
    // the previous old one, and the line below starts a new file. If renaming fails, the log just
    // keeps growing.
    if (std::filesystem::file_size(file, failure) > MaxLogSize && !failure)
        std::filesystem::rename(file, Program::DataFolder() / "events.old.jsonl", failure);
    Files::AppendText(file, FormatJson(event) + "\n");
}

const PluginClass plugin{"KxAppsFlyerManager",
                         {{"KxAppsFlyerSetUserConsent", [](bool value) { hasConsent = value; }},
                          {"KxAppsFlyerInit", &Initialize},
                          {"KxAppsFlyerLogRichEvent", &LogRichEvent},
                          {"KxAppsFlyerGetUserID", &Modules::General::DeviceIdentity::UniqueIdentifier},
                          {"KxAppsFlyerGetCampaignName", [] { return PhoneSettings::Current().campaign; }},
                          {"KxAppsFlyerSetCustomerUserId", [](const std::string&) {}}}};

}  // namespace
}  // namespace Ostrakit
