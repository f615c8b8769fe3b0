#pragma once
#include "engine/base/Task.h"
#include "framework/abstraction/Analytics.h"
#include "framework/singletons/SingletonSceneBehaviour.h"
#include "framework/startup/IRegisterable.h"
#include "platform/activity/Reachability.h"

namespace Modules::General {

enum class PrivacyPluginResponse { None, AppInitializationAvailable };

/// Asks for the player's consent where required by law, and passes the decision to all consent receivers. Start-up
/// waits for the decision, but only briefly for the server. The dialogs look like Prefabs/UI/MessageBox_Terms, _Consent
/// and _DataRemoval, so other games need templates of their own there.
///
/// If the player's personal data was deleted on the server, it is deleted here too, and the game can't be continued.
class KxPrivacyManager final : public SingletonSceneBehaviour<KxPrivacyManager>, public IPrivacyManager, public IRegisterable {
public:
    static Engine::Event<>& OnFirstGDPRPopupReadyToShow();
    static Engine::Event<>& OnPersonalDataDeletingDetect();

    int Order() const override { return -200; }
    int ServiceId() const override { return 1000; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    /// For programs without a start-up queue. Calls back once there is a decision.
    void Initialize(Engine::Delegate<void(PrivacyPluginResponse)> initializeCallback);
    bool IsPrivacyButtonAvailable() override;
    bool WasPersonalDataDeleted() override;
    void SetWasPersonalDataDeleted(bool value) override;
    void GetTermsAndPolicyURI(Engine::Delegate<void(bool success, const std::string& link)> callback) override;
    /// Passes it on to the receivers, but doesn't store it.
    void SetUserConsent(bool isConsentAvailable);
    /// False once the player has refused.
    static bool IsUserConsentAvailable();

protected:
    void OnWake() override;

private:
    // Start-up, until there is a decision.
    void FetchIdfa(Engine::Action continuation);
    Engine::Task<> CheckUserStatus(Engine::Action callback, bool isResponseTimeLimited);
    void CheckShowingPopup();
    void ProcessEeaCallback(bool isInEea);
    void FinishStart(bool isConsentAvailable);

    // Dialogs.
    Engine::Action ClickHandler(void (KxPrivacyManager::*method)());
    void ShowFirstSystemPopup();
    void ShowFirstPopup();
    void ShowSecondPopup();
    void FirstPopupFirstButtonClick();
    void FirstPopupSecondButtonClick();
    void SecondPopupFirstButtonClick();
    void SecondPopupSecondButtonClick();
    void ClickedSecondPopupButton(bool isAcceptButton);
    void Program_OnFocusChanged(bool hasFocus);

    // Server.
    /// After a failure.
    void SendAgain(Engine::Task<> (KxPrivacyManager::*request)());
    void SendAgreementIfNeeded();
    Engine::Task<> SendAgreement();
    void CheckIdfa();
    Engine::Task<> SendIdfa();
    Engine::Task<> RequestTermsLink(Engine::Delegate<void(bool success, const std::string& link)> callback);
    void Program_OnMinimisedChanged(bool isMinimised);
    void ReachabilityHandler_NetworkReachabilityStatusChanged(NetworkStatus status);

    void TriggerDataDeletingActions();

    /// For callbacks on other threads.
    void RunOnMainThread(Engine::Action action);

    Engine::Delegate<void(PrivacyPluginResponse)> initCallback;
    std::string idfa;
    bool isNeedShowFirstSystemPopupOnGameFocus = false;
    bool isAgreementSendScheduled = false;
    bool isAddUserIDFASendScheduled = false;

    REFLECT(KxPrivacyManager, Engine::Component)
};

}  // namespace Modules::General
