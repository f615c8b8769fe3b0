/*
 * Connects the three kinds of ads to the shared canvas. A request to show an ad goes from a module
 * to the canvas with a callback to Invoke_OnAdShow, while the end of the ad comes back through the
 * canvas's static event. Availability is a flag that a successful response sets; showing an ad
 * neither checks nor clears it here.
 */
#pragma once
#include "ads/contract/EventAdsImplementor.h"
#include "ads/simulator/AdvertisingEditorCanvas.h"

namespace Modules::Advertising {

/// Common to all three types of ads. Once the first ad is ready, one is always available. Set the availability to false to
/// simulate a network without ads.
template <class Base>
class EditorModuleImplementor : public Base {
public:
    EditorModuleImplementor(IAdvertisingService* service, const AdvertisingEditorSettings& settings) : Base(service), settings(settings) {
        AdvertisingEditorCanvas::OnEditorAdHide().Add(this, &EditorModuleImplementor::AdvertisingEditorCanvas_OnEditorAdHide);
    }
    void Invoke_OnAdRespond(int delay, AdActionResultType result, const std::string& error, const std::string& adIdentifier) override {
        // A failed response doesn't clear the flag. After a setter has made it false, the next
        // successful response makes it true again.
        isAvailable |= result == AdActionResultType::Success;
        Base::Invoke_OnAdRespond(delay, result, error, adIdentifier);
    }

protected:
    AdvertisingEditorCanvas::ShowCallback OnShow() { return {this, &EditorModuleImplementor::Invoke_OnAdShow}; }

    // Belongs to the service that creates the module, so it must exist for as long as ads are
    // shown.
    const AdvertisingEditorSettings& settings;
    bool isAvailable = false;

private:
    void AdvertisingEditorCanvas_OnEditorAdHide(AdModule module, bool success) {
        // The event covers all modules, so the ads of others are ignored. The "this->" is needed:
        // without it, AdModule() would create a value of the enumeration, because names in a base
        // that depends on a template parameter aren't searched.
        if (module == this->AdModule())
            this->Invoke_OnAdHide(success ? AdActionResultType::Success : AdActionResultType::Skip, "", "adIdentifier");
    }
};

class AdvertisingEditorInterstitialModuleImplementor final : public EditorModuleImplementor<InterstitialModuleImplementor> {
public:
    using EditorModuleImplementor::EditorModuleImplementor;
    bool IsInterstitialAvailable() override { return isAvailable; }
    void SetIsInterstitialAvailable(bool value) { isAvailable = value; }
    void ShowInterstitial(const std::string& placement) override {
        AdvertisingEditorCanvas::Prefab()->ShowInterstitial(placement, settings.videoSettings, OnShow());
    }
};

class AdvertisingEditorRewardedVideoModuleImplementor final : public EditorModuleImplementor<RewardedVideoModuleImplementor> {
public:
    using EditorModuleImplementor::EditorModuleImplementor;
    bool IsVideoAvailable() override { return isAvailable; }
    void SetIsVideoAvailable(bool value) { isAvailable = value; }
    void ShowVideo(const std::string& placement) override {
        AdvertisingEditorCanvas::Prefab()->ShowRewardedVideo(placement, settings.videoSettings, OnShow());
    }
};

class AdvertisingEditorBannerModuleImplementor final : public EditorModuleImplementor<BannerModuleImplementor> {
public:
    using EditorModuleImplementor::EditorModuleImplementor;
    bool IsBannerAvailable() override { return isAvailable; }
    void SetIsBannerAvailable(bool value) { isAvailable = value; }
    // Passes all the settings, as the banner's size depends on the device's DPI as well as on its
    // own part.
    void ShowBanner(const std::string& placement) override { AdvertisingEditorCanvas::Prefab()->ShowBanner(placement, settings, OnShow()); }
    void HideBanner() override { AdvertisingEditorCanvas::Prefab()->HideAdView(AdModule::Banner, true); }
};

}  // namespace Modules::Advertising
