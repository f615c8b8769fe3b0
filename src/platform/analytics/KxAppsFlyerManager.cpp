/*
 * Wraps the phone's AppsFlyer plug-in in static methods that call it through Bridge. Consent has
 * to be given or refused before Initialize, which starts the plug-in once and hands it two
 * callbacks: OnStarted reports the status, and the other stores the campaign's name and announces
 * it. The callbacks arrive on the plug-in's thread, so the name is guarded by a mutex.
 * Cross-promotion reports don't use the plug-in but are sent by Track as web requests.
 */
#include "platform/analytics/KxAppsFlyerManager.h"

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"
#include "platform/http/HttpClient.h"
#include "platform/http/Servers.h"
#include "platform/privacy/ConsentReceivers.h"

namespace Modules::General {

using namespace Engine;
using Bridge = KxAndroidJavaSingletone<KxAppsFlyerManager>;

namespace {

struct State {
    Event<KxAppsFlyerManager::InitializationStatus> onAppsFlyerInit;
    Event<> onConversionDataReceived;
    bool isInitializationStarted = false;
    // Tells whether an answer was passed on, not which one: a refusal sets it too.
    bool isConsentSpecified = false;
    std::mutex campaignMutex;  // the name is set on the plug-in's thread
    // Empty means that no name is known yet. SetCampaign never stores an empty one.
    std::string campaignName;
};
State& Get() {
    static auto* state = new State();
    return *state;
}
const Statics::Reset reset{[] {
    State& state = Get();
    state.onAppsFlyerInit.Clear();
    state.onConversionDataReceived.Clear();
    state.isInitializationStarted = state.isConsentSpecified = false;
    state.campaignName.clear();
}};

const ConsentReceiver receiver{"KxAppsFlyerManager", &KxAppsFlyerManager::SetUserConsent};

void OnStarted(int value, std::string message) {
    using Status = KxAppsFlyerManager::InitializationStatus;
    // The plug-in's numbers must match the order of the enumerators: 0 is None, 1 Success, 2
    // Failed and 3 Warning.
    const auto status = static_cast<Status>(value);
    if (status == Status::None) CustomDebug::LogError("AppsFlyer initialization status None. Something went wrong.");
    if (status == Status::Failed) CustomDebug::LogError("AppsFlyer initialization fail " + message);
    if (status == Status::Warning) CustomDebug::LogWarning("AppsFlyer initialization warning " + message);
    // Raised for failures too, because the listeners wait for any outcome.
    Get().onAppsFlyerInit.Raise(status);
}

void SetCampaign(const std::string& name) {
    std::lock_guard lock(Get().campaignMutex);
    // Replacing an empty name with the default marks the answer as received, so GetCampaignName
    // doesn't have to ask the plug-in again.
    Get().campaignName = name.empty() ? KxAppsFlyerManager::DefaultCampaignName : name;
}

// The parameters are taken by value because the coroutine continues after its caller has returned;
// references could then point to destroyed objects.
Task<> Track(std::string path, std::string appId, EventParameters parameters, KxAppsFlyerManager::TrackCallback callback) {
    const std::string endpoint = Http::Servers::Address(path);
    // Without a configured address there is nothing to ask, so the callback learns of the failure
    // without a request.
    if (endpoint.empty()) co_return callback.Call(false);
    const auto request = Http::MotorHttpClient(endpoint).Get("/" + Http::EncodeUrl(appId));
    for (const auto& [key, value] : parameters) request->SetParameter(key, value);
    const Http::HttpGetResponse response = co_await request->SendAsync();
    // Only the response code decides; the content of the answer is ignored.
    callback.Call(response.ResponseCode == Http::HttpResponseCode::Ok);
}

}  // namespace

Event<KxAppsFlyerManager::InitializationStatus>& KxAppsFlyerManager::OnAppsFlyerInit() { return Get().onAppsFlyerInit; }
Event<>& KxAppsFlyerManager::OnConversionDataReceived() { return Get().onConversionDataReceived; }

void KxAppsFlyerManager::SetUserConsent(bool isConsentAvailable) {
    Bridge::CallStatic("KxAppsFlyerSetUserConsent", {isConsentAvailable});
    Get().isConsentSpecified = true;
}

bool KxAppsFlyerManager::IsInitializationStarted() { return Get().isInitializationStarted; }

void KxAppsFlyerManager::Initialize(const AppsFlyerSettings& settings) {
    // Sets the flag and returns its old value, so the first call goes on and later ones stop here.
    if (std::exchange(Get().isInitializationStarted, true)) return;
    if (!Get().isConsentSpecified) {
        Log::Error("You should call SetUserConsent method before Initialize!");
        return Program::Quit(1);
    }
    const auto onCampaign = [](const std::string& name) {
        // Stored before the event is raised, so that listeners find the new name. The mutex is
        // free again by then, so they can call GetCampaignName without a deadlock.
        SetCampaign(name);
        Get().onConversionDataReceived.Raise();
    };
    Bridge::CallStatic("KxAppsFlyerInit", {settings.DeveloperKey, settings.IsDebugEnabled,
                                           KxAndroidJavaCallback::ProxyCallback<int, std::string>(&OnStarted, -1),
                                           KxAndroidJavaCallback::ProxyCallback<std::string>(onCampaign, -1)});
}

void KxAppsFlyerManager::LogRichEvent(const std::string& eventName, const EventParameters& parameters) {
    // An event without parameters is sent with the count 0 and null instead of two empty arrays.
    if (parameters.empty()) return Bridge::CallStatic("KxAppsFlyerLogRichEvent", {eventName, 0, nullptr, nullptr});
    JavaStrings keys, values;
    // Keys and values travel in two arrays with matching positions: {a: 1, b: 2} becomes 2, [a,
    // b], [1, 2].
    for (const auto& [key, value] : parameters) {
        keys.emplace_back(key);
        values.emplace_back(value);
    }
    Bridge::CallStatic("KxAppsFlyerLogRichEvent", {eventName, static_cast<int>(keys.size()), keys, values});
}

void KxAppsFlyerManager::LogEvent(const std::string& eventName, const std::string& value) {
    LogRichEvent(eventName, {{KxAppsFlyerEvents::Param1, value}});
}

std::string KxAppsFlyerManager::KxAppsFlyerGetAppsFlyerUID() { return Bridge::CallStatic<std::string>("KxAppsFlyerGetUserID"); }
void KxAppsFlyerManager::SetCustomerUserId(const std::string& id) { Bridge::CallStatic("KxAppsFlyerSetCustomerUserId", {id}); }

std::string KxAppsFlyerManager::GetCampaignName() {
    {
        // The block releases the mutex before the plug-in is called. Holding it could block the
        // plug-in's thread in SetCampaign while this thread waits for the plug-in.
        std::lock_guard lock(Get().campaignMutex);
        if (!Get().campaignName.empty()) return Get().campaignName;
    }
    const std::string name = Bridge::CallStatic<std::string>("KxAppsFlyerGetCampaignName");
    std::lock_guard lock(Get().campaignMutex);
    // The returned copy is made before the lock is released. An empty answer leaves the name
    // unknown, so the next call asks again.
    return Get().campaignName = name;
}

void KxAppsFlyerManager::TrackCrossPromoImpression(const std::string& appId, const EventParameters& parameters, TrackCallback callback) {
    Track("/impression", appId, parameters, std::move(callback));
}
void KxAppsFlyerManager::TrackCrossPromoClick(const std::string& appId, const EventParameters& parameters, TrackCallback callback) {
    Track("/click", appId, parameters, std::move(callback));
}

}  // namespace Modules::General
