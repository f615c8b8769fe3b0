/*
 * Plays the ad mediation with local test ads. A video or interstitial goes round a cycle: Load
 * requests an ad and answers after the configured time, Show uses it up and opens it, and End
 * reports the result and loads the next one. A failed show or an expiry also leads back to Load.
 * The TestAds functions at the end work on the same state, to set the behaviour and to close or
 * expire ads.
 */
#include <map>

#include "engine/base/MainThread.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/render/Window.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/PluginClass.h"
#include "platform/desktop/TestAdCard.h"
#include "platform/desktop/TestAds.h"

// Simulates the mediation and its test ads. The game calls it on the main thread; callbacks run on the
// plug-in's thread, in the same order.

namespace Ostrakit {

using namespace Engine;

namespace {

constexpr int Consented = 4;
constexpr const char* Impression = R"({"publisher_revenue":0.01})";

struct Unit {
    std::string id;
    bool isAvailable = false;
    double requested = 0;

    // Time since the latest request, cut off rather than rounded: a request at 10.5 that is read
    // at 13.4 gives 2.
    int Delay() const { return static_cast<int>(Time::RealSinceStart() - requested); }
};

struct State {
    TestAds::Behaviour behaviour;
    // Holds the module from Show until End, which uses it to recognise an ad that has already
    // ended.
    std::optional<AdModule> showing;

    std::mutex mutex;  // both threads access the ad units
    std::map<AdModule, Unit> units;

    Callback<int, std::string, std::string> impression;
    Callback<int, std::string> requested, click;
    Callback<int, int, int, std::string, std::string> respond, show;
    Callback<int, int, std::string, std::string> hide;
    Callback<int, int, std::string> expire;
};
// Created on first use, so it doesn't depend on the order in which static objects are initialised.
// A reset replaces the State, which is why the delayed lambdas call Get() anew instead of
// capturing a reference.
std::unique_ptr<State>& TheState() {
    static auto* state = new std::unique_ptr<State>(new State());
    return *state;
}
State& Get() { return *TheState(); }
const Statics::Reset reset{[] { TheState() = std::make_unique<State>(); }};

// Returns a copy, so that callers can read it and run callbacks without holding the lock. An
// unknown module gives a unit with an empty id that isn't available.
Unit UnitOf(AdModule module) {
    std::lock_guard lock(Get().mutex);
    const auto found = Get().units.find(module);
    return found == Get().units.end() ? Unit() : found->second;
}
void SetAvailable(AdModule module, bool value) {
    std::lock_guard lock(Get().mutex);
    Get().units[module].isAvailable = value;
}

void Load(AdModule module) {
    State& state = Get();
    {
        std::lock_guard lock(state.mutex);
        state.units[module].requested = Time::RealSinceStart();
    }
    // Decided at the time of the request and captured below, so a setting changed during loadTime
    // only affects the next request.
    const bool hasFill = state.behaviour.hasFill && (module != AdModule::Interstitial || PhoneSettings::Current().hasInterstitials);
    state.requested(static_cast<int>(module), UnitOf(module).id);
    PluginThread::PostDelayed(state.behaviour.loadTime, [module, hasFill] {
        // Comes before respond, so that a handler which asks for availability already sees the ad.
        if (hasFill) SetAvailable(module, true);
        const Unit unit = UnitOf(module);
        Get().respond(static_cast<int>(module), unit.Delay(), hasFill, hasFill ? "" : "No fill", unit.id);
    });
}

void Initialize(const std::vector<int32_t>& modules, const JavaStrings& ids, const JavaStrings&, const std::string& /*secret keys*/, int,
                int, int, int, int, int, int, Callback<int, int, std::string> consentStatus, Callback<> /*consentWindow*/) {
    const auto start = Get().behaviour.start;
    if (start) consentStatus(Consented, static_cast<int>(*start), *start == AdActionResultType::Success ? "" : "No start");
    // An empty start also differs from Success: then nothing is reported or loaded. Any other
    // result has been reported above, but loads nothing either.
    if (start != AdActionResultType::Success) return;
    for (size_t i = 0; i < modules.size(); ++i) {
        const auto module = static_cast<AdModule>(modules[i]);
        {
            // This scope has to end before Load, which locks the same mutex itself; std::mutex
            // can't be locked twice by one thread.
            std::lock_guard lock(Get().mutex);
            // The ids run parallel to modules. A null id becomes an empty string, and a list that
            // is too short makes at() throw. Load needs the id already, as it passes it to
            // requested.
            Get().units[module].id = ids.at(i).value_or("");
        }
        Load(module);
    }
}

void End(AdModule module, AdActionResultType result) {
    State& state = Get();
    // Ignores an end that comes twice, for example from the card after TestAds::Close has already
    // ended the ad. Without this, hide would be reported again and a second request started.
    if (state.showing != module) return;
    state.showing.reset();
    state.hide(static_cast<int>(module), static_cast<int>(result), "", UnitOf(module).id);
    Load(module);
}

// With an open window or the hasCard setting, the card supplies the result. Otherwise the ad ends
// at once, an interstitial with Success and a video with the configured end. If waits is set, it
// stays on show until TestAds::Close is called.
void Open(AdModule module) {
    const TestAds::Behaviour& behaviour = Get().behaviour;
    if (Window::IsOpen() || behaviour.hasCard) {
        TestAdCard::Open(
            module == AdModule::RewardedVideo,
            [module](bool isWatched) { End(module, isWatched ? AdActionResultType::Success : AdActionResultType::Skip); },
            [module] { Get().click(static_cast<int>(module), UnitOf(module).id); });
    } else if (!behaviour.waits) {
        End(module, module == AdModule::Interstitial ? AdActionResultType::Success : behaviour.end);
    }
}

void Show(AdModule module) {
    State& state = Get();
    const Unit unit = UnitOf(module);
    const int type = static_cast<int>(module);
    // The ad is used up even if it then can't be shown. Only the answer to a later request makes
    // the unit available again.
    SetAvailable(module, false);
    if (!state.behaviour.canShow) {
        state.show(type, 0, unit.Delay(), "Cannot be shown", unit.id);
        return Load(module);
    }
    state.showing = module;
    state.show(type, 1, unit.Delay(), "", unit.id);
    state.impression(type, Impression, unit.id);
    // The ad suspends the frame loop, so open it two frames later, when the game has handled the events above. Until then,
    // ignore taps, which could leave the room that gives the reward.
    Input::Reset();
    // Goes through the plug-in's thread first, where the show and impression callbacks are already
    // queued, so the main thread gets its turn only after they have run.
    PluginThread::Post([module] {
        MainThread::Post([module] {
            // Repeated for the taps made since the first reset.
            Input::Reset();
            MainThread::Post([module] { Open(module); });
        });
    });
}

// Looks the unit up in place: UnitOf would copy its id on each call, and operator[] would add a
// unit for a module that was never loaded.
bool IsAvailable(AdModule module) {  // called every frame
    std::lock_guard lock(Get().mutex);
    const auto found = Get().units.find(module);
    return found != Get().units.end() && found->second.isAvailable;
}

const PluginClass plugin{
    "KxMoPubManager",
    {{"KxMoPubSetUserConsent", [](bool) {}},
     {"KxMoPubSetCoreCallbacks",
      [](Callback<int, std::string, std::string> impression, Callback<int, std::string> requested,
         Callback<int, int, int, std::string, std::string> respond) {
          // The requested callback is already used during KxMoPubManagerInit, so the game's call
          // to this setter belongs before that one.
          Get().impression = impression;
          Get().requested = requested;
          Get().respond = respond;
      }},
     {"KxMoPubSetAdCallbacks",
      [](Callback<int, int, int, std::string, std::string> show, Callback<int, int, std::string, std::string> hide,
         Callback<int, std::string> click, Callback<int, int, std::string> expire) {
          Get().show = show;
          Get().hide = hide;
          Get().click = click;
          Get().expire = expire;
      }},
     {"KxMoPubManagerInit", &Initialize},
     {"KxMoPubManagerIsVideoAvailable", [] { return IsAvailable(AdModule::RewardedVideo); }},
     {"KxMoPubManagerIsInterstitialAvailable", [] { return IsAvailable(AdModule::Interstitial); }},
     {"KxMoPubBannerAvailable", [] { return IsAvailable(AdModule::Banner); }},
     {"KxMoPubManagerShowVideo", [] { Show(AdModule::RewardedVideo); }},
     {"KxMoPubManagerShowInterstitial", [] { Show(AdModule::Interstitial); }},
     {"KxMoPubShowBanner", [] { Get().show(static_cast<int>(AdModule::Banner), 1, 0, "", UnitOf(AdModule::Banner).id); }},
     {"KxMoPubHideBanner", [] {}},
     {"KxMoPubManagerVersion", [] { return std::string("test"); }}}};

}  // namespace

TestAds::Behaviour& TestAds::Current() { return Get().behaviour; }
bool TestAds::IsShowing() { return Get().showing.has_value(); }
void TestAds::Close(AdActionResultType result) {
    // End takes the module by value, so it can clear showing and still use the module afterwards.
    if (IsShowing()) End(*Get().showing, result);
}
void TestAds::Expire(AdModule module) {
    // Withdrawn before the callback, so a handler that asks finds no ad. Load comes last because
    // it sets a new request time, while the delay reported here belongs to the expired ad.
    SetAvailable(module, false);
    const Unit unit = UnitOf(module);
    Get().expire(static_cast<int>(module), unit.Delay(), unit.id);
    Load(module);
}

}  // namespace Ostrakit
