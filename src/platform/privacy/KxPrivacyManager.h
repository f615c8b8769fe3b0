#pragma once
#include "engine/base/Task.h"
#include "framework/abstraction/Analytics.h"
#include "framework/singletons/SingletonSceneBehaviour.h"
#include "framework/startup/IRegisterable.h"
#include "platform/activity/Reachability.h"

namespace Modules::General {

/// Asks the player for consent where the law wants it, and tells everybody who needs to know. The start waits
/// until that is settled; a server that does not answer never holds it for long.
///
/// Whoever had personal data deleted on the server loses them here too, and cannot play on.
class KxPrivacyManager final : public SingletonSceneBehaviour<KxPrivacyManager>, public IPrivacyManager, public IRegisterable {
public:
    static Engine::Event<>& OnFirstGDPRPopupReadyToShow();
    static Engine::Event<>& OnPersonalDataDeletingDetect();

    int Order() const override { return -200; }
    int ServiceId() const override { return 1000; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    bool IsPrivacyButtonAvailable() override;
    bool WasPersonalDataDeleted() override;
    void SetWasPersonalDataDeleted(bool value) override;
    void GetTermsAndPolicyURI(Engine::Delegate<void(bool success, const std::string& link)> callback) override;
    void SetUserConsent(bool isConsentAvailable);
    /// False once the player has refused.
    static bool IsUserConsentAvailable();

protected:
    void OnWake() override;

private:
    // The way to a settled consent.
    void FetchIdfa(Engine::Action continuation);
    Engine::Task<> CheckUserStatus(Engine::Action callback, bool isResponseTimeLimited);
    void CheckShowingPopup();
    void ProcessEeaCallback(bool isInEea);
    void Settle(bool isConsentAvailable);

    // The two questions.
    void ShowFirstSystemPopup();
    void ShowFirstPopup();
    void ShowSecondPopup();
    void FirstPopupFirstButtonClick();
    void FirstPopupSecondButtonClick();
    void SecondPopupFirstButtonClick();
    void SecondPopupSecondButtonClick();
    void ClickedSecondPopupButton(bool isAcceptButton);
    void Program_OnFocusChanged(bool hasFocus);

    // What the server is told.
    void SendAgreementIfNeeded();
    Engine::Task<> SendAgreement();
    void CheckIdfa();
    Engine::Task<> SendIdfa();
    Engine::Task<> AnswerWithTerms(Engine::Delegate<void(bool success, const std::string& link)> callback);
    void Program_OnPaused(bool isPaused);
    void ReachabilityHandler_NetworkReachabilityStatusChanged(NetworkStatus status);

    void TriggerDataDeletingActions();

    /// For callbacks that come on other threads.
    void RunOnMainThread(Engine::Action action);

    Engine::Action initCallback;
    std::string idfa;
    bool isNeedShowFirstSystemPopupOnGameFocus = false;
    bool isAgreementSendScheduled = false;
    bool isAddUserIDFASendScheduled = false;

    REFLECT(KxPrivacyManager, Engine::Component)
};

}  // namespace Modules::General
