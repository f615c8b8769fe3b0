/*
 * Translates the moments at which the kit may show an ad into requests with fixed placement names.
 * UiAdsController forwards them to the advertising manager and also feeds its inactivity timer;
 * FakeUiAdsController implements the same interface by declining. Callers get their answer through
 * the callback in both cases, so they needn't know which of the two is registered.
 */
#pragma once
#include "framework/startup/IRegisterable.h"
#include "uikit/IUiAdsController.h"

namespace Modules::UiKit {

using Engine::Action;
using General::AdActionResultType;
using General::IAdvertisingManager;
using General::InitializationStatus;
using General::IRegisterable;
using General::IServiceContainer;

/// Requests ads from the advertising manager, each with its placement, and reports to it whether the player is active.
class UiAdsController final : public Engine::Object, public IUiAdsController, public IRegisterable {
public:
    // Leaves the manager null, so Register must succeed before an ad is requested or CustomUpdate
    // is called.
    UiAdsController() = default;
    explicit UiAdsController(IAdvertisingManager* advertisingManager) : advertisingManager(advertisingManager) {}

    // The interstitial requests differ only in their placement; ShowInterstitial checks
    // availability and answers for those that can't be shown.
    void TryShowGalleryScreenShowInterstitial(AdCallback callback) override { ShowInterstitial("GalleryOpen", callback); }
    void TryShowGalleryScreenHideInterstitial(AdCallback callback) override { ShowInterstitial("GalleryClose", callback); }
    void TryShowSettingsScreenShowInterstitial(AdCallback callback) override { ShowInterstitial("SettingsOpen", callback); }
    void TryShowSettingsScreenHideInterstitial(AdCallback callback) override { ShowInterstitial("SettingsClose", callback); }
    void TryShowInGameRestartInterstitial(AdCallback callback) override { ShowInterstitial("InGameRestart", callback); }
    // Lost and won games share one placement. The rewarded video uses the same name too, but with
    // another ad module.
    void TryShowResultFailInterstitial(AdCallback callback) override { ShowInterstitial("AfterResult", callback); }
    void TryShowResultWinInterstitial(AdCallback callback) override { ShowInterstitial("AfterResult", callback); }
    void TryShowNineChestInterstitial(AdCallback callback) override { ShowInterstitial("9ChestInterstitial", callback); }
    void TryShowResultRewardVideo(AdCallback callback) override;
    void CustomUpdate(float deltaTime) override;

    int Order() const override { return 5; }
    int ServiceId() const override { return 5; }
    void Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) override;

private:
    void ShowInterstitial(const char* placement, const AdCallback& callback);
    // Not owned: a plain pointer that doesn't keep the manager alive. Null until Register or the
    // second constructor sets it.
    IAdvertisingManager* advertisingManager = nullptr;
    REFLECT(UiAdsController, Engine::Object)
};

/// For programs without advertising.
class FakeUiAdsController final : public Engine::Object, public IUiAdsController {
public:
    void TryShowGalleryScreenShowInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowGalleryScreenHideInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowSettingsScreenShowInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowSettingsScreenHideInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowInGameRestartInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowResultFailInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowResultWinInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowNineChestInterstitial(AdCallback callback) override { Decline(callback); }
    void TryShowResultRewardVideo(AdCallback callback) override { Decline(callback); }
    // There is no advertising manager here whose inactivity timer would need the time.
    void CustomUpdate(float) override {}

private:
    // Calls back before the request returns, so a caller must be ready for the answer by then. The
    // result is the same as UiAdsController gives for an unavailable interstitial.
    static void Decline(const AdCallback& callback) { callback.Call(AdActionResultType::NotAvailable); }
};

}  // namespace Modules::UiKit
