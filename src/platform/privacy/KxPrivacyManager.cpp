/*
 * Drives start-up from fetching the advertising identifier, through a short wait for the user's
 * status on the server, to either stored consent, a location check or two dialogs. These paths
 * meet in FinishStart, which informs the receivers, turns on analytics and releases the waiting
 * start-up code, unless deleted data stops everything first. The decision lives in the
 * preferences, so later starts skip the dialogs. Sending it to the server runs separately and is
 * repeated after failures, with one flag per kind of request to prevent parallel attempts.
 * Responses from the plug-in's thread are moved to the main thread before they touch this state.
 */
#include "platform/privacy/KxPrivacyManager.h"

#include "engine/base/Program.h"
#include "engine/net/Internet.h"
#include "engine/net/WebAddress.h"
#include "framework/Services.h"
#include "framework/events/FrameworkEvents.h"
#include "framework/prefs/CustomPrefStore.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/activity/KxActivity.h"
#include "platform/activity/ReachabilityHandler.h"
#include "platform/analytics/EngineAnalytics.h"
#include "platform/device/DeviceIdentity.h"
#include "platform/http/HttpClient.h"
#include "platform/privacy/ConsentReceivers.h"
#include "platform/privacy/KxEeaLocationManager.h"
#include "platform/privacy/KxPrivacySettings.h"
#include "platform/privacy/UserDataServer.h"

namespace Modules::General {

using namespace Engine;
using ButtonIndex = KxAndroidButtonOnPopup::ButtonIndex;

namespace {

constexpr float StatusTimeout = 0.5f;  // seconds that start-up waits for the server
constexpr float MinPopupDelay = 0.1f;

// Nothing is cached: each Get reads the preferences, so a change is visible to the next reader at
// once. The default applies until the first Set.
struct StoredFlag {
    const char* key;
    bool defaultValue;
    bool Get() const { return CustomPrefStore::GetBool(key, defaultValue); }
    void Set(bool value) const { CustomPrefStore::SetBool(key, value); }
};
constexpr StoredFlag wasPrivacyPopupsShown{"was_privacy_popups_shown", false};
constexpr StoredFlag wasPersonalDataDeleted{"was_personal_data_deleted", false};
constexpr StoredFlag isUserConsentAvailable{"is_user_consent_available", true};
constexpr StoredFlag wasIdfaSavedOnServer{"was_idfa_saved_on_server", false};
// True by default, so a first start without a connection asks for consent rather than assuming
// that none is needed.
constexpr StoredFlag isLastPositionInEurope{"is_last_position_in_europe", true};
constexpr const char *UserIdKey = "user_id_gdpr", *SavedIdfaKey = "saved_idfa", *SavedFirebaseIdKey = "saved_firebase_id";

// Events that can't be sent before the player's decision. Until then, it is stored how often each has occurred.
constexpr const char *TermsShow = "terms_of_use_popup_show", *TermsAccept = "terms_of_use_popup_accept",
                     *TermsDetails = "terms_of_use_popup_details", *ConsentShow = "consent_popup_show",
                     *ConsentAccept = "consent_popup_accept", *ConsentDeny = "consent_popup_deny";

void Count(const char* event) { CustomPrefStore::SetInt(event, CustomPrefStore::GetInt(event) + 1); }

// Replays the counted events once analytics is enabled. A player who opened the terms twice before
// accepting has seen the first dialog three times, so three show events and two details events are
// sent.
void SendStartPopupsAnalytics() {
    for (const char* event : {TermsShow, TermsAccept, TermsDetails, ConsentShow, ConsentAccept, ConsentDeny}) {
        const int count = std::min(CustomPrefStore::GetInt(event), 100);  // invalid saves may contain billions
        for (int i = 0; i < count; ++i) EngineAnalytics::CustomEvent(event);
        // Resetting prevents the events from being sent again at the next start. Keys that were
        // never written aren't created.
        if (CustomPrefStore::HasKey(event)) CustomPrefStore::SetInt(event, 0);
    }
}

// The values are read before everything is deleted and written back afterwards. A new flag or text
// that has to survive must be added to these arrays. The deletion flag is among them, so the next
// start stops at the same point again.
void WipeAllButConsent() {
    const std::array flags{wasPersonalDataDeleted, wasPrivacyPopupsShown, isUserConsentAvailable, wasIdfaSavedOnServer,
                           isLastPositionInEurope};
    const std::array texts{UserIdKey, SavedIdfaKey, SavedFirebaseIdKey};
    std::vector<bool> keptFlags;
    std::vector<std::string> keptTexts;
    for (const StoredFlag& flag : flags) keptFlags.push_back(flag.Get());
    for (const char* key : texts) keptTexts.push_back(CustomPrefStore::GetString(key));
    CustomPrefStore::DeleteAll();
    for (size_t i = 0; i < flags.size(); ++i) flags[i].Set(keptFlags[i]);
    for (size_t i = 0; i < texts.size(); ++i) CustomPrefStore::SetString(texts[i], keptTexts[i]);
    CustomPrefStore::Save();
}

bool IsOnline() { return ReachabilityHandler::Instance().IsReachable(); }

}  // namespace

Event<>& KxPrivacyManager::OnFirstGDPRPopupReadyToShow() {
    static Event<> event;
    return event;
}
Event<>& KxPrivacyManager::OnPersonalDataDeletingDetect() {
    static Event<> event;
    return event;
}

void KxPrivacyManager::OnWake() {
    SingletonSceneBehaviour::OnWake();
    Listen(ReachabilityHandler::Instance().NetworkReachabilityStatusChanged,
           &KxPrivacyManager::ReachabilityHandler_NetworkReachabilityStatusChanged);
    Listen(Program::FocusChanged(), &KxPrivacyManager::Program_OnFocusChanged);
    Listen(Program::MinimisedChanged(), &KxPrivacyManager::Program_OnMinimisedChanged);
}

void KxPrivacyManager::RunOnMainThread(Action action) { Scheduler::Instance().CallMethodWithDelay(this, std::move(action), 0); }

// ---- start-up, until there is a decision

void KxPrivacyManager::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) {
    // The container is captured by reference and has to live until the player has answered the
    // dialogs. If start-up finds that personal data was deleted, neither onComplete nor onError is
    // called.
    Initialize([this, &container, onComplete, onError](PrivacyPluginResponse response) {
        if (response != PrivacyPluginResponse::AppInitializationAvailable) return onError.Call(this, InitializationStatus::Failed);
        CreateService<IPrivacyManager>(container).SetImplementationInstance(this).BindTo<IPrivacyManager>().AsSingleton();
        onComplete.Call();
    });
}

void KxPrivacyManager::Initialize(Engine::Delegate<void(PrivacyPluginResponse)> initializeCallback) {
    initCallback = std::move(initializeCallback);
    FetchIdfa({this, &KxPrivacyManager::CheckShowingPopup});
}

void KxPrivacyManager::FetchIdfa(Action continuation) {
    DeviceIdentity::RequestAdvertisingIdentifier(
        {this, [this, continuation = std::move(continuation)](const std::string& id, bool isTrackingEnabled, const std::string&) {
             // Without permission to track, idfa keeps its earlier value, which is empty at first.
             // Start-up continues either way.
             if (isTrackingEnabled && !id.empty()) idfa = id;
             CheckUserStatus(continuation, true);
         }});
}

/// Continues after the response or the time limit, whichever is first. A late response is still used.
Task<> KxPrivacyManager::CheckUserStatus(Action callback, bool isResponseTimeLimited) {
    const std::string userId = CustomPrefStore::GetString(UserIdKey);
    if (userId.empty() || !UserDataServer::IsConfigured()) co_return callback.Call();
    // The timer and the response each hold a copy of this, so the callback sits in a shared holder
    // from which the first of them takes it. Otherwise start-up could continue twice.
    const Action once = [waiting = std::make_shared<Action>(std::move(callback))] { TakeCallback(*waiting).Call(); };
    if (isResponseTimeLimited) Scheduler::Instance().CallMethodWithDelay(this, once, StatusTimeout);
    const std::optional<CheckUserStateResponseMessage> status = co_await UserDataServer::CheckUserState(userId);
    if (status) {
        // Stored before once() is called, so that CheckShowingPopup already sees it if the
        // response is in time. The flag is only ever raised here, not lowered.
        if (status->IsDeleted()) SetWasPersonalDataDeleted(true);
        // The server's value replaces the stored one. Receivers are told immediately, because
        // after a late response FinishStart may already have given them the old value.
        if (status->targeting && *status->targeting != isUserConsentAvailable.Get()) {
            isUserConsentAvailable.Set(*status->targeting);
            SetUserConsent(*status->targeting);
        }
    }
    once();
}

void KxPrivacyManager::CheckShowingPopup() {
    // Deleted data comes before everything else, so that a stored decision can't let the game
    // continue.
    if (WasPersonalDataDeleted()) return TriggerDataDeletingActions();
    if (wasPrivacyPopupsShown.Get()) {
        FinishStart(isUserConsentAvailable.Get());
        if (wasIdfaSavedOnServer.Get()) CheckIdfa();
        else SendAgreementIfNeeded();
    } else if (IsOnline()) {
        // Only reached without a stored decision. Offline, the last known location decides
        // instead.
        KxEeaLocationManager::RequestIsEeaLocation(
            {this, [this](bool isInEea) { RunOnMainThread([this, isInEea] { ProcessEeaCallback(isInEea); }); }});
    } else if (isLastPositionInEurope.Get()) {
        ShowFirstSystemPopup();
    } else {
        FinishStart(true);
    }
}

void KxPrivacyManager::ProcessEeaCallback(bool isInEea) {
    // Remembered for a later start without a connection.
    isLastPositionInEurope.Set(isInEea);
    if (isInEea) ShowFirstSystemPopup();
    else FinishStart(true);
}

void KxPrivacyManager::FinishStart(bool isConsentAvailable) {
    // The receivers learn of the decision before analytics is enabled and before the callback lets
    // the rest of the game start. The counted events need analytics to be enabled first.
    SetUserConsent(isConsentAvailable);
    EngineAnalytics::SetEnabled(true);
    SendStartPopupsAnalytics();
    TakeCallback(initCallback).Call(PrivacyPluginResponse::AppInitializationAvailable);
}

void KxPrivacyManager::SetUserConsent(bool isConsentAvailable) {
    ConsentReceiver::SetUserConsent(KxPrivacySettings::ConsentApiClassesNamesIncludingAssemblies(), isConsentAvailable);
}

// ---- dialogs

void KxPrivacyManager::ShowFirstSystemPopup() {
    EventDispatcher::Dispatch(PrivacyFirstGdprPopupReadyToShow());
    OnFirstGDPRPopupReadyToShow().Raise();
    // A configured delay of 0 becomes 0.1 seconds, while 2 seconds stay as they are.
    const float delay = std::max(KxPrivacySettings::AdditionalDelayBeforeFirstGDPRPopup(), MinPopupDelay);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &KxPrivacyManager::ShowFirstPopup}, delay);
}

/// Runs the method on the main thread, since clicks are reported on the plug-in's thread.
Action KxPrivacyManager::ClickHandler(void (KxPrivacyManager::*method)()) {
    return {this, [this, method] { RunOnMainThread({this, method}); }};
}

void KxPrivacyManager::ShowFirstPopup() {
    Count(TermsShow);
    KxActivity::ShowPopup("Important", "By choosing ACCEPT, I agree with the Terms of Use and Privacy Policy.", false,
                          {{"Terms of Use", ClickHandler(&KxPrivacyManager::FirstPopupFirstButtonClick), ButtonIndex::Neutral},
                           {"ACCEPT", ClickHandler(&KxPrivacyManager::FirstPopupSecondButtonClick), ButtonIndex::Positive}},
                          true);
}

void KxPrivacyManager::ShowSecondPopup() {
    Count(ConsentShow);
    KxActivity::ShowPopup(
        "Important",
        "Tap ACCEPT to get better experience in the game and receive personalized ads. When you tap ACCEPT, you let our ad partners to "
        "reach you with personalized ads, delivering high quality content that is relevant to you, and process your data for this purpose. "
        "Such processing should help to ensure the quality of relevant titles and improve experience of users.  Check out our privacy "
        "policy to know who our ad partners are and what kind of data they process. You must be at least 16 years old to ACCEPT.",
        false,
        {{"Deny", ClickHandler(&KxPrivacyManager::SecondPopupFirstButtonClick), ButtonIndex::Neutral},
         {"ACCEPT", ClickHandler(&KxPrivacyManager::SecondPopupSecondButtonClick), ButtonIndex::Positive}},
        true);
}

void KxPrivacyManager::FirstPopupFirstButtonClick() {
    Count(TermsDetails);
    // Set before the page is opened, because Program_OnFocusChanged does nothing without it, even
    // when called directly below.
    isNeedShowFirstSystemPopupOnGameFocus = true;
    // If no page opens, the game never loses and regains focus, so continue immediately.
    if (!Internet::OpenAddress(KxPrivacySettings::TermsOfUseUri())) Program_OnFocusChanged(true);
}

void KxPrivacyManager::Program_OnFocusChanged(bool hasFocus) {
    // Losing focus leaves the flag set. Regaining it clears the flag, so the dialog returns once
    // per visit to the terms page and not on every later focus change.
    if (!hasFocus || !std::exchange(isNeedShowFirstSystemPopupOnGameFocus, false)) return;
    ShowFirstPopup();
    // The empty continuation refreshes idfa and the user's status without running
    // CheckShowingPopup a second time.
    FetchIdfa({});
}

void KxPrivacyManager::FirstPopupSecondButtonClick() {
    Count(TermsAccept);
    ShowSecondPopup();
}

void KxPrivacyManager::SecondPopupFirstButtonClick() {
    Count(ConsentDeny);
    ClickedSecondPopupButton(false);
}

void KxPrivacyManager::SecondPopupSecondButtonClick() {
    Count(ConsentAccept);
    ClickedSecondPopupButton(true);
}

void KxPrivacyManager::ClickedSecondPopupButton(bool isAcceptButton) {
    // Both values are stored before anything is sent, since SendAgreement reads the consent from
    // the preferences. From now on, later starts skip the dialogs.
    wasPrivacyPopupsShown.Set(true);
    isUserConsentAvailable.Set(isAcceptButton);
    SendAgreementIfNeeded();
    FinishStart(isAcceptButton);
}

// ---- server

void KxPrivacyManager::SendAgreementIfNeeded() {
    // The flag is raised last, only if the request can really start. An attempt without a
    // connection leaves it false, and the return of the network can try again.
    if (!IsOnline() || !UserDataServer::IsConfigured() || std::exchange(isAgreementSendScheduled, true)) return;
    SendAgreement();
}

void KxPrivacyManager::SendAgain(Task<> (KxPrivacyManager::*request)()) {
    const float delay = KxPrivacySettings::SecondsForSendDataOnServer();
    // Calls the request directly, because its flag is still raised and the usual entry points
    // would refuse it. There is no limit on the number of attempts.
    Scheduler::Instance().CallMethodWithDelay(
        this, [this, request] { (this->*request)(); }, delay);
}

Task<> KxPrivacyManager::SendAgreement() {
    // Copied because idfa may change during the wait. If "A" is sent and idfa becomes "B"
    // meanwhile, "A" is saved as sent, and the next CheckIdfa notices the difference and sends
    // "B".
    const std::string sentIdfa = idfa;
    const std::optional<AcceptResponseMessage> response = co_await UserDataServer::SendAgreement(sentIdfa, isUserConsentAvailable.Get());
    if (!response) co_return SendAgain(&KxPrivacyManager::SendAgreement);
    CustomPrefStore::SetString(SavedIdfaKey, sentIdfa);
    wasIdfaSavedOnServer.Set(true);
    // This id is what later status checks, identifier updates and requests for the terms link
    // depend on. Until it exists, they skip the server.
    CustomPrefStore::SetString(UserIdKey, response->id);
    isAgreementSendScheduled = false;
}

void KxPrivacyManager::CheckIdfa() {
    const auto onIdentifier = [this](const std::string& id, bool isTrackingEnabled, const std::string&) {
        if (!isTrackingEnabled) return;
        idfa = id;
        // Nothing is sent if the server already has this identifier.
        if (idfa == CustomPrefStore::GetString(SavedIdfaKey) || !UserDataServer::IsConfigured()) return;
        // While an update is running or waiting to be repeated, only idfa is replaced. A repeated
        // attempt then picks up the newer value.
        if (!std::exchange(isAddUserIDFASendScheduled, true)) SendIdfa();
    };
    DeviceIdentity::RequestAdvertisingIdentifier({this, onIdentifier});
}

Task<> KxPrivacyManager::SendIdfa() {
    const std::string sentIdfa = idfa, userId = CustomPrefStore::GetString(UserIdKey);
    // Without an identifier or a user id there is nothing to send, and the flag is lowered so that
    // a later check can try again.
    if (!sentIdfa.empty() && !userId.empty()) {
        const bool isSent = co_await UserDataServer::SendUserIdfa(sentIdfa, userId);
        if (!isSent) co_return SendAgain(&KxPrivacyManager::SendIdfa);
        CustomPrefStore::SetString(SavedIdfaKey, sentIdfa);
    }
    isAddUserIDFASendScheduled = false;
}

void KxPrivacyManager::Program_OnMinimisedChanged(bool isMinimised) {
    // Both checks run when the player returns to the game. No start-up is waiting here, so the
    // status request has no time limit.
    if (isMinimised) return;
    CheckIdfa();
    CheckUserStatus({this,
                     [this] {
                         if (WasPersonalDataDeleted()) TriggerDataDeletingActions();
                     }},
                    false);
}

/// Called on the plug-in's thread.
void KxPrivacyManager::ReachabilityHandler_NetworkReachabilityStatusChanged(NetworkStatus status) {
    if (status == NetworkStatus::NotReachable) return;
    RunOnMainThread([this] {
        // Checked on the main thread, when the action runs. This sends a decision that was made
        // offline; without a decision there is nothing to send yet.
        if (wasPrivacyPopupsShown.Get() && !wasIdfaSavedOnServer.Get()) SendAgreementIfNeeded();
    });
}

void KxPrivacyManager::GetTermsAndPolicyURI(Delegate<void(bool, const std::string&)> callback) { RequestTermsLink(std::move(callback)); }

Task<> KxPrivacyManager::RequestTermsLink(Delegate<void(bool, const std::string&)> callback) {
    const std::string address = KxPrivacySettings::TermsOfUseUri(), userId = CustomPrefStore::GetString(UserIdKey);
    // The page included with the game is a file and needs no token.
    if (userId.empty() || !UserDataServer::IsConfigured() || !WebAddress(address).IsWeb()) co_return callback.Call(true, address);
    const std::optional<std::string> token = co_await UserDataServer::RequestTermsToken(userId);
    // Without a token the caller gets false and an empty link, not the plain address.
    if (!token) co_return callback.Call(false, "");
    Http::HttpHeaders parameters{{"token", *token}};
    if (KxPrivacySettings::IsDebugBuild()) parameters["dev"] = "true";
    callback.Call(true, Http::WithParameters(address, parameters));
}

// ---- stored consent and deleted data

bool KxPrivacyManager::IsUserConsentAvailable() { return isUserConsentAvailable.Get(); }
bool KxPrivacyManager::IsPrivacyButtonAvailable() { return wasPrivacyPopupsShown.Get(); }
bool KxPrivacyManager::WasPersonalDataDeleted() { return wasPersonalDataDeleted.Get(); }
void KxPrivacyManager::SetWasPersonalDataDeleted(bool value) { wasPersonalDataDeleted.Set(value); }

void KxPrivacyManager::TriggerDataDeletingActions() {
    // Wiping comes first, so the listeners notified below find the preferences already emptied.
    // initCallback isn't called, which keeps a waiting start-up from continuing.
    WipeAllButConsent();
    EngineAnalytics::CustomEvent("deleted_data_popup_show");
    KxActivity::ShowPopup("Data removal", "Your data is being deleted. Please reinstall the game to start from the very beginning.", false,
                          {}, true);
    EventDispatcher::Dispatch(PrivacyPersonalDataDeletingDetected());
    OnPersonalDataDeletingDetect().Raise();
}

}  // namespace Modules::General
