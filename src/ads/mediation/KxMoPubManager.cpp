/*
 * Connects the static C++ interface to a Java singleton that runs the ad mediation. Calls go out
 * through Bridge::CallStatic, and results come back through proxies that turn plain integers into
 * enums and raise the matching event. Events, consent flag and consent status share one State
 * object, which can be replaced as a whole. Unless the settings enable the consent dialog,
 * SetUserConsent has to come before Initialize, which registers the ad callbacks and then starts
 * the mediation.
 */
#include "ads/mediation/KxMoPubManager.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "framework/json/Json.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"
#include "platform/privacy/ConsentReceivers.h"

namespace Modules::Advertising {

using namespace Engine;
using Bridge = KxAndroidJavaSingletone<KxMoPubManager>;
using Result = AdActionResultType;

namespace {

// Holds everything here that changes at run time, so replacing this one object clears subscribers,
// consent flag and status together.
struct State {
    using Text = KxMoPubManager::Text;
    Event<> consentWindow;
    Event<bool, Result, Text> consentStatus;
    Event<AdModule, Text, Text, float> impression;
    Event<AdModule, Text> requested, click;
    Event<AdModule, int, Result, Text, Text> respond;
    Event<AdModule, Result, int, Text, Text> show;
    Event<AdModule, Result, Text, Text> hide;
    Event<AdModule, int, Text> expire;
    bool isConsentSpecified = false;
    MoPubConsentStatus status = MoPubConsentStatus::StatusUnknown;
};
// Created on first use, so it works even during the static initialization of other files. The
// outer pointer is never deleted, which keeps it usable while statics are being destroyed at exit.
std::unique_ptr<State>& TheState() {
    static auto* state = new std::unique_ptr<State>(new State());
    return *state;
}
State& Get() { return *TheState(); }
// A reset destroys the old State with its subscriptions. References to events obtained earlier are
// then invalid and have to be fetched again.
const Statics::Reset reset{[] { TheState() = std::make_unique<State>(); }};

const ConsentReceiver receiver{"KxMoPubManager", &KxMoPubManager::SetUserConsent};

// The casts check no range, so the numbers sent from Java must equal the enumerators' values.
AdModule Module(int adType) { return static_cast<AdModule>(adType); }
Result ResultOf(int type) { return static_cast<Result>(type); }

/// Finds the first member with that name in the text, at any depth.
const Json* FindMember(const Json& json, std::string_view name) {
    if (!json.is_structured()) return nullptr;
    // Searches depth first, so a nested match in an earlier member wins over a direct match in a
    // later one: {"a": {"x": 1}, "x": 2} gives 1 for "x". The result points into the given JSON
    // and is valid only as long as that lives.
    for (const auto& [key, child] : json.items()) {
        // items() also supplies keys for arrays, namely their indexes, so names are compared in
        // objects only.
        if (json.is_object() && key == name) return &child;
        if (const Json* found = FindMember(child, name)) return found;
    }
    return nullptr;
}

float RevenueOf(const std::string& impression) {
    const Json json = ParseJson(impression);
    const Json* revenue = FindMember(json, "publisher_revenue");
    if (!revenue) return 0;
    // Accepts the revenue as text or as a number: "0.012" and 0.012 both give 0.012. A value that
    // ParseFloat can't read counts as 0, like a missing one.
    return ParseFloat(revenue->is_string() ? revenue->get<std::string>() : revenue->dump()).value_or(0);
}

void OnConsentStatus(int status, int result, std::string error) {
    // Stored before the event is raised, so that a subscriber calling CurrentConsentStatus gets
    // the new status.
    Get().status = static_cast<MoPubConsentStatus>(status);
    // Only these two statuses raise the event with false; the other three, StatusUnknown included,
    // raise it with true.
    const bool isDenied = Get().status == MoPubConsentStatus::StatusDenied || Get().status == MoPubConsentStatus::StatusDoNotTrack;
    Get().consentStatus.Raise(!isDenied, ResultOf(result), error);
}

// Deduces the argument types from a function pointer. Deduction doesn't convert lambdas, hence the
// unary plus before each lambda passed in, which works only if it captures nothing.
template <class... A>
JavaProxyPtr Proxy(void (*callback)(A...)) {
    return KxAndroidJavaCallback::ProxyCallback<A...>(callback, 0);
}

/// Each network's class with its parameters.
std::string AdapterConfiguration(const MoPubSettings& settings) {
    OrderedMap<std::string, MoPubAdapter::Parameters> configuration;
    // Leaves out networks that don't support the selected modules on this platform. The map is
    // keyed by class name, so of two adapters with the same name the later one stays.
    for (const MoPubAdapter* adapter : settings.Adapters)
        if (adapter->IsAdapterSupported(settings.GetAllSelectedModules(), MoPubAdapter::RunningPlatform))
            configuration[adapter->GetAdapterConfigurationClassName()] = adapter->AdapterDictionaryInfo();
    return Quillon::JsonConvert::SerializeObject(configuration);
}

// Each proxy fetches the State anew when it is called, so callbacks registered once go on working
// after a reset. Java gets the proxies by position, so their order here matters.
void SetCallbacks() {
    using S = std::string;
    Bridge::CallStatic("KxMoPubSetCoreCallbacks",
                       {Proxy(+[](int type, S json, S unitId) { Get().impression.Raise(Module(type), json, unitId, RevenueOf(json)); }),
                        Proxy(+[](int type, S unitId) { Get().requested.Raise(Module(type), unitId); }),
                        Proxy(+[](int type, int delay, int result, S error, S unitId) {
                            Get().respond.Raise(Module(type), delay, ResultOf(result), error, unitId);
                        })});
    Bridge::CallStatic(
        "KxMoPubSetAdCallbacks",
        {Proxy(+[](int type, int result, int delay, S error, S unitId) {
             // Result comes before delay here, but after it in the respond callback. Both are
             // integers, so the compiler won't notice if they are swapped.
             Get().show.Raise(Module(type), ResultOf(result), delay, error, unitId);
         }),
         Proxy(+[](int type, int result, S error, S unitId) { Get().hide.Raise(Module(type), ResultOf(result), error, unitId); }),
         Proxy(+[](int type, S unitId) { Get().click.Raise(Module(type), unitId); }),
         Proxy(+[](int type, int delay, S unitId) { Get().expire.Raise(Module(type), delay, unitId); })});
}

}  // namespace

Event<>& KxMoPubManager::OnUserConsentWindowShowed() { return Get().consentWindow; }
Event<bool, Result, KxMoPubManager::Text>& KxMoPubManager::OnUserConsentStatusChange() { return Get().consentStatus; }
Event<AdModule, KxMoPubManager::Text, KxMoPubManager::Text, float>& KxMoPubManager::OnImpressionDataReceive() { return Get().impression; }
Event<AdModule, KxMoPubManager::Text>& KxMoPubManager::OnAdRequested() { return Get().requested; }
Event<AdModule, int, Result, KxMoPubManager::Text, KxMoPubManager::Text>& KxMoPubManager::OnAdRespond() { return Get().respond; }
Event<AdModule, Result, int, KxMoPubManager::Text, KxMoPubManager::Text>& KxMoPubManager::OnMoPubAdShow() { return Get().show; }
Event<AdModule, Result, KxMoPubManager::Text, KxMoPubManager::Text>& KxMoPubManager::OnMoPubAdHide() { return Get().hide; }
Event<AdModule, KxMoPubManager::Text>& KxMoPubManager::OnMoPubAdClick() { return Get().click; }
Event<AdModule, int, KxMoPubManager::Text>& KxMoPubManager::OnMoPubAdExpire() { return Get().expire; }

void KxMoPubManager::SetUserConsent(bool value) {
    Bridge::CallStatic("KxMoPubSetUserConsent", {value});
    // Records that an answer was given, not which one: a refusal satisfies Initialize as well.
    Get().isConsentSpecified = true;
}

void KxMoPubManager::Initialize(const MoPubSettings& settings) {
    // Without an answer or a dialog to ask for one, the program quits with code 1 and nothing is
    // sent to Java.
    if (!Get().isConsentSpecified && !settings.IsNeedShowUserConsentDialog) {
        Log::Error("You should call SetUserConsent method before Initialize!");
        return Program::Quit(1);
    }
    std::vector<int32_t> modules;
    for (const AdModule module : settings.GetModules()) modules.push_back(static_cast<int32_t>(module));
    const std::vector<std::string> ids = settings.GetModuleIds(), customClasses = settings.GetCustomAdaptersNames();
    // Registered before the start call, so that events from the start already have a receiver.
    // With no modules only the two consent callbacks are passed, in the call below.
    if (!modules.empty()) SetCallbacks();
    const MoPubBannerSettings& banner = settings.BannerSettings;
    // The arguments are positional, with enums and flags sent as integers. The custom size loses
    // its fraction: 320.7 goes out as 320.
    Bridge::CallStatic("KxMoPubManagerInit",
                       {modules, JavaStrings(ids.begin(), ids.end()), JavaStrings(customClasses.begin(), customClasses.end()),
                        AdapterConfiguration(settings), static_cast<int>(banner.sizeType), static_cast<int>(banner.position),
                        static_cast<int>(banner.customBannerSize.x), static_cast<int>(banner.customBannerSize.y),
                        int{banner.isNeedUseSafeArea}, int{settings.IsTestModeActive}, int{settings.IsNeedShowUserConsentDialog},
                        Proxy(&OnConsentStatus), Proxy(+[] { Get().consentWindow.Raise(); })});
}

MoPubConsentStatus KxMoPubManager::CurrentConsentStatus() { return Get().status; }
std::string KxMoPubManager::SDKVersion() { return Bridge::CallStatic<std::string>("KxMoPubManagerVersion"); }

bool KxMoPubManager::IsVideoAvailable() { return Bridge::CallStatic<bool>("KxMoPubManagerIsVideoAvailable"); }
bool KxMoPubManager::IsInterstitialAvailable() { return Bridge::CallStatic<bool>("KxMoPubManagerIsInterstitialAvailable"); }
bool KxMoPubManager::IsBannerAvailable() { return Bridge::CallStatic<bool>("KxMoPubBannerAvailable"); }

// True means that an ad was available and the Java method was called. Whether the ad really
// appeared is reported through OnMoPubAdShow.
static bool Show(bool isAvailable, const char* method) {
    if (isAvailable) Bridge::CallStatic(method);
    return isAvailable;
}
bool KxMoPubManager::ShowVideo() { return Show(IsVideoAvailable(), "KxMoPubManagerShowVideo"); }
bool KxMoPubManager::ShowInterstitial() { return Show(IsInterstitialAvailable(), "KxMoPubManagerShowInterstitial"); }
bool KxMoPubManager::ShowBanner() { return Show(IsBannerAvailable(), "KxMoPubShowBanner"); }
void KxMoPubManager::HideBanner() { Bridge::CallStatic("KxMoPubHideBanner"); }

}  // namespace Modules::Advertising
