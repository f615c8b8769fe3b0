/*
 * Keeps the player's cloud save as a dictionary in memory and exchanges it with the Java plug-in
 * as one JSON text. Initialize signs in if needed, registers two callbacks and starts the first
 * load; the answers arrive in JSONGameProgressLoaded and GameProgressSaved. Getters and setters
 * work on the dictionary, and Save writes all of it. The Cloud state decides whether Save may
 * write yet: until the first answer, a save is only noted in isSaveWaiting. It is dropped if a
 * cloud save arrives, and carried out if none could be read.
 */
#include "platform/social/KxSavedGamesGPGS.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "framework/log/CustomDebug.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/social/KxSocialGPGS.h"

namespace Modules::General {

using namespace Engine;
using Quillon::Dictionary;

namespace {

/// Whether the player has a cloud save. `Missing` is only certain once saving succeeds, since the phone may be offline.
enum class Cloud { Unknown, Loading, Missing, Known };

// The flags are atomic because the game's and the plug-in's threads both use them without a lock.
// `mutex` guards gameProgress alone and is released before events are raised, so their handlers
// may call the getters and setters.
struct State {
    std::atomic<bool> isInitialize{false}, isLoaded{false}, isSaveWaiting{false};
    std::atomic<Cloud> cloud{Cloud::Unknown};
    Event<bool> progressLoad, progressSaved;
    std::mutex saving;  // locked before `mutex`, so that an older save never replaces a newer one
    std::mutex mutex;
    Dictionary gameProgress;  // with dates in UTC, since the computer may be moved to another time zone
};
State& TheState() {
    static auto* state = new State();
    return *state;
}
const Statics::Reset reset{[] {
    State& state = TheState();
    state.isInitialize = state.isLoaded = state.isSaveWaiting = false;
    state.cloud = Cloud::Unknown;
    state.progressLoad.Clear();
    state.progressSaved.Clear();
    std::lock_guard lock(state.mutex);
    state.gameProgress = {};
}};

const AndroidJavaClass& ClassSavedGames() {
    static const AndroidJavaClass javaClass("com.ostrakit.KxSocialGPGS.KxSavedGamesGPGS");
    return javaClass;
}

}  // namespace

Event<bool>& KxSavedGamesGPGS::OnProgressLoad() { return TheState().progressLoad; }
Event<bool>& KxSavedGamesGPGS::OnProgressSaved() { return TheState().progressSaved; }
bool KxSavedGamesGPGS::IsLoaded() { return TheState().isLoaded; }

// Combines a finished Initialize with both permissions. While this is false, loading, saving and
// deleting return without raising an event.
bool KxSavedGamesGPGS::IsAuthenticated() {
    const KxSocialGPGS& social = KxSocialGPGS::Instance();
    return TheState().isInitialize && social.HasPermission(KxGooglePermission::DriveAppFolder) &&
           social.HasPermission(KxGooglePermission::GamesLite);
}

void KxSavedGamesGPGS::Initialize() {
    if (TheState().isInitialize) return;
    ClassSavedGames().CallStatic("KxSavedGamesGPGSInit");
    KxLocalUserGPGS& user = KxSocialGPGS::Instance().localUser();
    if (!user.authenticated()) {
        CustomDebug::Log("Try Authenticate for Initialize KxSavedGamesGPGS");
        // Starts over after the sign-in, and this time gets past the check above. If the sign-in
        // fails, isInitialize stays false, so a later call tries again.
        return user.Authenticate([](bool isSuccess) {
            if (isSuccess) Initialize();
        });
    }
    CustomDebug::Log("KxSavedGamesGPGS Initialized");
    // Must be set before LoadGameProgress, which returns early while IsAuthenticated() is false.
    TheState().isInitialize = true;
    ClassSavedGames().CallStatic(
        "KxSavedGamesGPGSSetCallbacks",
        {KxAndroidJavaCallback::ProxyCallback<bool>(&KxSavedGamesGPGS::GameProgressSaved, -1),
         KxAndroidJavaCallback::ProxyCallback<std::string>([](const std::string& json) { JSONGameProgressLoaded(json); }, -1)});
    LoadGameProgress();
}

// ---- cloud

void KxSavedGamesGPGS::LoadGameProgress() {
    if (!IsAuthenticated()) return;
    CustomDebug::Log("Load GameProgress");
    // Only Unknown changes, so reloading a Known save doesn't hold back saves in the meantime.
    if (TheState().cloud == Cloud::Unknown) TheState().cloud = Cloud::Loading;
    ClassSavedGames().CallStatic("KxSavedGamesGPGSLoadGameProgress");
}

/// Waits for the first answer from the cloud, or the few values set so far would replace the whole cloud save.
void KxSavedGamesGPGS::Save() {
    if (!IsAuthenticated()) return;
    // Set before the state is checked, since the answer may arrive on the other thread just then.
    // If the flag were set afterwards, that answer would miss it and the save would be left
    // waiting.
    TheState().isSaveWaiting = true;
    if (TheState().cloud == Cloud::Unknown) LoadGameProgress();
    // Relies on the order of the enumerators: Unknown and Loading wait, Missing and Known write.
    if (TheState().cloud < Cloud::Missing) return;
    TheState().isSaveWaiting = false;
    std::lock_guard saving(TheState().saving);
    std::string json;
    {
        // Held only while serializing, so getters and setters don't wait for the Java call.
        std::lock_guard lock(TheState().mutex);
        json = Quillon::JsonConvert::SerializeObject(TheState().gameProgress);
    }
    CustomDebug::Log("Save GameProgress " + json);
    ClassSavedGames().CallStatic("KxSavedGamesGPGSSaveGameProgress", {json});
}

void KxSavedGamesGPGS::SignedOut() { TheState().cloud = Cloud::Unknown; }

void KxSavedGamesGPGS::DeleteGameProgress() {
    if (!IsAuthenticated()) return;
    CustomDebug::Log("Delete GameProgress");
    // The dictionary and the Cloud state stay as they are, so the next Save writes the remaining
    // values again.
    ClassSavedGames().CallStatic("KxSavedGamesGPGSDeleteGameProgress");
}

/// The framework's JSON reader rounds numbers to 32 bits, so they are read again. It also returns local dates.
static std::optional<Dictionary> ReadProgress(const std::string& json) {
    auto progress = ReadNative<Dictionary>(json);
    if (!progress) return progress;
    const Json values = Json::parse(json, nullptr, false);
    // Converts the top level, which is where SetValue puts its values. A double holds every int
    // exactly: 16777217 is kept, while a 32-bit float would make it 16777216.
    for (const auto& [key, value] : values.items())
        if (value.is_number()) (*progress)[key] = value.get<double>();
        else if (const DateTime* time = (*progress)[key].As<DateTime>()) (*progress)[key] = time->ToUtc();
    return progress;
}

/// If there is no readable text, keeps the current values, or the next save would replace the cloud save with nothing.
void KxSavedGamesGPGS::JSONGameProgressLoaded(const std::string& json) {
    CustomDebug::Log("JSONGameProgressLoaded " + json);
    State& state = TheState();
    const auto loaded = ReadProgress(json);
    state.isLoaded = false;
    if (loaded) {
        std::lock_guard lock(state.mutex);
        state.gameProgress = *loaded;
    }
    // The exchange comes first so that the flag is cleared in both cases. Otherwise it would
    // survive a successful load, and a later failed one would cause an unexpected save.
    const bool savesNow = state.isSaveWaiting.exchange(false) && !loaded;
    // For example, SetInt("level", 12, true) before the first answer leaves Loading and a waiting
    // save. An empty answer then gives Missing, which lets the Save below write. Without a waiting
    // save the state returns to Unknown, so the next Save asks the cloud again.
    if (loaded) state.cloud = Cloud::Known;
    else if (state.cloud == Cloud::Loading) state.cloud = savesNow ? Cloud::Missing : Cloud::Unknown;
    // Set before the event, so that handlers see the new result in IsLoaded().
    state.isLoaded = loaded.has_value();
    state.progressLoad.Raise(loaded.has_value());
    // Comes after the event, so values set by its handlers are saved too.
    if (savesNow) Save();
}

void KxSavedGamesGPGS::GameProgressSaved(bool success) {
    CustomDebug::Log(std::string("GameProgressSaved ") + (success ? "True" : "False"));
    State& state = TheState();
    if (success) state.cloud = Cloud::Known;
    if (!success) {
        // Missing was only an assumption. It must be withdrawn before the reload below, which
        // enters Loading only from Unknown.
        if (state.cloud == Cloud::Missing) state.cloud = Cloud::Unknown;
        state.isLoaded = false;
        LoadGameProgress();
    }
    state.progressSaved.Raise(success);
}

// ---- values

void KxSavedGamesGPGS::SetValue(const std::string& key, Any value, bool saveServerImmediately) {
    // JSON has no NaN or infinity. Saving one would make the other numbers unreadable.
    if (value.Type()->kind == TypeKind::Real && !std::isfinite(ReadReal({value.Type(), value.Data()}))) value = {};
    {
        std::lock_guard lock(TheState().mutex);
        // A NaN arrives here as an empty value: HasKey() is true for it, but the getters return
        // their defaults.
        TheState().gameProgress[key] = std::move(value);
    }
    // Outside the block above, because Save locks the same mutex, which a thread must not lock
    // twice.
    if (saveServerImmediately) Save();
}

Any KxSavedGamesGPGS::GetValue(const std::string& key) {
    std::lock_guard lock(TheState().mutex);
    const Any* value = TheState().gameProgress.Find(key);
    // Returns a copy, since a reference would be unprotected once the lock is released. A missing
    // key and an empty value look the same to the caller.
    return value ? *value : Any();
}

bool KxSavedGamesGPGS::HasKey(const std::string& key) {
    std::lock_guard lock(TheState().mutex);
    return TheState().gameProgress.Contains(key);
}

void KxSavedGamesGPGS::DeleteKey(const std::string& key) {
    {
        std::lock_guard lock(TheState().mutex);
        if (!TheState().gameProgress.Remove(key)) return;
    }
    Save();
}

void KxSavedGamesGPGS::DeleteAll() {
    {
        std::lock_guard lock(TheState().mutex);
        if (TheState().gameProgress.empty()) return;
        TheState().gameProgress = {};
    }
    // Writes an empty dictionary over the cloud save, while DeleteGameProgress asks the plug-in to
    // delete it.
    Save();
}

/// Converts numbers and booleans. Returns nullopt for missing values and strings; throws for other types.
static std::optional<double> NumberOf(const Any& value) {
    if (value.IsEmpty() || value.As<std::string>()) return std::nullopt;
    if (const bool* flag = value.As<bool>()) return *flag ? 1 : 0;
    // Found only for values set since the last load, as ReadProgress turns loaded numbers into
    // doubles.
    if (const int* number = value.As<int>()) return *number;
    if (value.Type()->kind == TypeKind::Real) return ReadReal({value.Type(), value.Data()});
    throw InvalidCastError("A " + value.Type()->name + " is not a number");
}

// Any number but 0 is true, even 0.5.
bool KxSavedGamesGPGS::GetBool(const std::string& key, bool defaultValue) { return NumberOf(GetValue(key)).value_or(defaultValue) != 0; }
double KxSavedGamesGPGS::GetDouble(const std::string& key, double defaultValue) { return NumberOf(GetValue(key)).value_or(defaultValue); }
float KxSavedGamesGPGS::GetFloat(const std::string& key, float defaultValue) {
    const auto number = NumberOf(GetValue(key));
    return number ? static_cast<float>(*number) : defaultValue;
}

int KxSavedGamesGPGS::GetInt(const std::string& key, int defaultValue) {
    // Halves go to the even neighbour in the default rounding mode: 2.5 gives 2 and 3.5 gives 4.
    const double number = std::nearbyint(NumberOf(GetValue(key)).value_or(defaultValue));
    constexpr std::numeric_limits<int> range;
    // Converting a double outside the range of int is undefined, so 3000000000 throws instead. The
    // negated form also catches NaN, for which both comparisons are false.
    if (!(number >= range.min() && number <= range.max())) throw InvalidCastError(key + " is too large");
    return static_cast<int>(number);
}

DateTime KxSavedGamesGPGS::GetDateTime(const std::string& key, DateTime defaultValue) {
    const Any value = GetValue(key);
    // Text gives the default, as in the numeric getters, while a number or boolean throws below.
    if (value.IsEmpty() || value.As<std::string>()) return defaultValue;
    if (const DateTime* time = value.As<DateTime>()) return time->ToLocal();
    throw InvalidCastError(key + " is not a date");
}

std::string KxSavedGamesGPGS::GetString(const std::string& key, const std::string& defaultValue) {
    const Any value = GetValue(key);
    if (value.IsEmpty()) return defaultValue;
    if (const std::string* text = value.As<std::string>()) return *text;
    if (const bool* flag = value.As<bool>()) return *flag ? "True" : "False";
    if (const DateTime* time = value.As<DateTime>()) return time->ToIsoText();
    // Floats need their own case: 0.1f widened to double would show as 0.100000001490116 with 15
    // digits, but gives 0.1 with 7.
    if (const float* number = value.As<float>()) return FormatGeneral(static_cast<double>(*number), 7);
    // NumberOf can't return nullopt here, since empty values and strings were handled above. It
    // throws for lists and other types without a text form.
    return FormatGeneral(*NumberOf(value), 15);
}

}  // namespace Modules::General
