/*
 * Presents the mediation as an ordinary advertising service. The constructor creates one
 * implementor for each ad type in the settings; it passes calls on to the static functions of
 * KxMoPubManager and relays the manager's events to its own listeners. Initialize connects the
 * consent event, installs the remote keys and then starts the manager, in that order. The result
 * of the consent event comes back as the initialization status of the service.
 */
#include "ads/mediation/MoPubAdvertisingServiceImplementor.h"

namespace Modules::Advertising {

using namespace Engine;

namespace {

/// Forwards the mediation's events for one type of ad.
template <class Base>
class MoPubModuleImplementor : public Base {
public:
    using Text = const std::string&;

    // Subscribes on construction, so events are relayed from then on, even before the service is
    // initialized. The methods come from Base, which lets one constructor serve all ad types.
    explicit MoPubModuleImplementor(IAdvertisingService* service) : Base(service) {
        Relay(KxMoPubManager::OnAdRequested(), &Base::Invoke_OnAdRequested);
        Relay(KxMoPubManager::OnAdRespond(), &Base::Invoke_OnAdRespond);
        Relay(KxMoPubManager::OnImpressionDataReceive(), &Base::Invoke_OnImpressionDataReceive);
        Relay(KxMoPubManager::OnMoPubAdShow(), &Base::Invoke_OnAdShow);
        Relay(KxMoPubManager::OnMoPubAdHide(), &Base::Invoke_OnAdHide);
        Relay(KxMoPubManager::OnMoPubAdClick(), &Base::Invoke_OnAdClick);
        Relay(KxMoPubManager::OnMoPubAdExpire(), &Base::Invoke_OnAdExpire);
    }

protected:
    /// Reports an error if there was no ad to show, since an available ad may have expired meanwhile.
    void ReportResult(bool isShown) {
        // Success isn't reported here but left to the relay of OnMoPubAdShow, so that a shown ad
        // isn't announced twice. The this-> is required because the method belongs to a base that
        // depends on the template parameter.
        if (!isShown) this->Invoke_OnAdShow(AdActionResultType::Error, 0, "Not available", "");
    }

private:
    // The argument types after the module are deduced from the event, so events with different
    // arguments can share this function. A method that can't take them fails to compile.
    template <class... A, class Method>
    void Relay(Event<AdModule, A...>& event, Method invoke) {
        event.Add({this, [this, invoke](AdModule module, A... arguments) {
                       // The ad types share the manager's events. If a banner is clicked, the
                       // interstitial implementor is called as well, and this test makes it ignore
                       // the click.
                       if (module == this->AdModule()) (this->*invoke)(arguments...);
                   }});
    }
};

class MoPubInterstitialModuleImplementor final : public MoPubModuleImplementor<InterstitialModuleImplementor> {
public:
    using MoPubModuleImplementor::MoPubModuleImplementor;
    bool IsInterstitialAvailable() override { return KxMoPubManager::IsInterstitialAvailable(); }
    // The string argument is dropped, since the manager's function takes none.
    void ShowInterstitial(const std::string&) override { ReportResult(KxMoPubManager::ShowInterstitial()); }
};

class MoPubRewardedVideoModuleImplementor final : public MoPubModuleImplementor<RewardedVideoModuleImplementor> {
public:
    using MoPubModuleImplementor::MoPubModuleImplementor;
    bool IsVideoAvailable() override { return KxMoPubManager::IsVideoAvailable(); }
    void ShowVideo(const std::string&) override { ReportResult(KxMoPubManager::ShowVideo()); }
};

class MoPubBannerModuleImplementor final : public MoPubModuleImplementor<BannerModuleImplementor> {
public:
    using MoPubModuleImplementor::MoPubModuleImplementor;
    bool IsBannerAvailable() override { return KxMoPubManager::IsBannerAvailable(); }
    void ShowBanner(const std::string&) override { ReportResult(KxMoPubManager::ShowBanner()); }
    void HideBanner() override { KxMoPubManager::HideBanner(); }
};

// Expects a single ad type. A combination, such as rewarded video with interstitial, matches no
// case and throws.
std::shared_ptr<IEventAds> CreateImplementor(AdModule module, IAdvertisingService* service) {
    switch (module) {
        case AdModule::RewardedVideo:
            return std::make_shared<MoPubRewardedVideoModuleImplementor>(service);
        case AdModule::Interstitial:
            return std::make_shared<MoPubInterstitialModuleImplementor>(service);
        case AdModule::Banner:
            return std::make_shared<MoPubBannerModuleImplementor>(service);
        default:
            throw NotImplementedError("Module " + EnumName(module) + " not implemented in MoPub");
    }
}

}  // namespace

// The other constructor runs first and creates the implementors from the settings alone, so the
// keys have no influence on which ad types exist.
MoPubAdvertisingServiceImplementor::MoPubAdvertisingServiceImplementor(std::shared_ptr<const MoPubAbTestKeysData> keys)
    : MoPubAdvertisingServiceImplementor(KxMoPubSettings::GetMoPubSettings()) {
    moPubAbTestKeysData = std::move(keys);
}

MoPubAdvertisingServiceImplementor::MoPubAdvertisingServiceImplementor(MoPubSettings settings) : moPubSettings(std::move(settings)) {
    // Keeps the order of the settings. If CreateImplementor throws for one entry, the whole
    // construction fails, so there is never a service with part of its ad types.
    for (const AdModule module : moPubSettings.GetModules()) supportedAdsModules.push_back(CreateImplementor(module, this));
}

void MoPubAdvertisingServiceImplementor::SetUserConsent(bool value) { KxMoPubManager::SetUserConsent(value); }

void MoPubAdvertisingServiceImplementor::Initialize() {
    // Connected before the manager starts, so that a status raised during its initialization isn't
    // missed.
    KxMoPubManager::OnUserConsentStatusChange().Add(this, &MoPubAdvertisingServiceImplementor::KxMoPubManager_OnUserConsentStatusChange);
    // The keys go in before the manager starts, so they are in place when it reads its settings.
    if (moPubAbTestKeysData) KxMoPubSettings::SetAbTestKeysData(moPubAbTestKeysData);
    KxMoPubManager::Initialize(moPubSettings);
}

// Only the result counts; the consent value and the error text are dropped. A user who refuses
// consent still leads to Success if the result is Success. Results other than Error and Success
// become None, and listeners are notified in each case.
void MoPubAdvertisingServiceImplementor::KxMoPubManager_OnUserConsentStatusChange(bool, AdActionResultType result, const std::string&) {
    const InitializationStatus status = result == AdActionResultType::Error     ? InitializationStatus::Failed
                                        : result == AdActionResultType::Success ? InitializationStatus::Success
                                                                                : InitializationStatus::None;
    onServiceInitialized.Raise(this, status);
}

}  // namespace Modules::Advertising
