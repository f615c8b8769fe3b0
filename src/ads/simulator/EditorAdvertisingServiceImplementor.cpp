#include "ads/simulator/EditorAdvertisingServiceImplementor.h"

#include "ads/simulator/AdvertisingEditorCanvas.h"
#include "framework/scheduler/Scheduler.h"

namespace Modules::Advertising {

using namespace Engine;

namespace {

constexpr float LoadTime = 1;  // seconds until ads are ready

/// Common to all three types of ads. Once the first ad is ready, one is always available.
template <class Base>
class EditorModuleImplementor : public Base {
public:
    EditorModuleImplementor(IAdvertisingService* service, const AdvertisingEditorSettings& settings) : Base(service), settings(settings) {
        AdvertisingEditorCanvas::OnEditorAdHide().Add(this, &EditorModuleImplementor::AdvertisingEditorCanvas_OnEditorAdHide);
    }
    void Invoke_OnAdRespond(int delay, AdActionResultType result, const std::string& error, const std::string& adIdentifier) override {
        isAvailable |= result == AdActionResultType::Success;
        Base::Invoke_OnAdRespond(delay, result, error, adIdentifier);
    }

protected:
    AdvertisingEditorCanvas::ShowCallback OnShow() { return {this, &EditorModuleImplementor::Invoke_OnAdShow}; }

    const AdvertisingEditorSettings& settings;
    bool isAvailable = false;

private:
    void AdvertisingEditorCanvas_OnEditorAdHide(AdModule module, bool success) {
        if (module == this->AdModule())
            this->Invoke_OnAdHide(success ? AdActionResultType::Success : AdActionResultType::Skip, "", "adIdentifier");
    }
};

class AdvertisingEditorInterstitialModuleImplementor final : public EditorModuleImplementor<InterstitialModuleImplementor> {
public:
    using EditorModuleImplementor::EditorModuleImplementor;
    bool IsInterstitialAvailable() override { return isAvailable; }
    void ShowInterstitial(const std::string& placement) override {
        AdvertisingEditorCanvas::Prefab()->ShowInterstitial(placement, settings.videoSettings, OnShow());
    }
};

class AdvertisingEditorRewardedVideoModuleImplementor final : public EditorModuleImplementor<RewardedVideoModuleImplementor> {
public:
    using EditorModuleImplementor::EditorModuleImplementor;
    bool IsVideoAvailable() override { return isAvailable; }
    void ShowVideo(const std::string& placement) override {
        AdvertisingEditorCanvas::Prefab()->ShowRewardedVideo(placement, settings.videoSettings, OnShow());
    }
};

class AdvertisingEditorBannerModuleImplementor final : public EditorModuleImplementor<BannerModuleImplementor> {
public:
    using EditorModuleImplementor::EditorModuleImplementor;
    bool IsBannerAvailable() override { return isAvailable; }
    void ShowBanner(const std::string& placement) override { AdvertisingEditorCanvas::Prefab()->ShowBanner(placement, settings, OnShow()); }
    void HideBanner() override { AdvertisingEditorCanvas::Prefab()->HideAdView(AdModule::Banner, true); }
};

std::shared_ptr<IEventAds> CreateImplementor(AdModule module, IAdvertisingService* service, const AdvertisingEditorSettings& settings) {
    switch (module) {
        case AdModule::RewardedVideo:
            return std::make_shared<AdvertisingEditorRewardedVideoModuleImplementor>(service, settings);
        case AdModule::Banner:
            return std::make_shared<AdvertisingEditorBannerModuleImplementor>(service, settings);
        case AdModule::Interstitial:
            return std::make_shared<AdvertisingEditorInterstitialModuleImplementor>(service, settings);
        default:
            throw NotImplementedError("Module " + EnumName(module) + " not implemented in MoPub");
    }
}

}  // namespace

EditorAdvertisingServiceImplementor::EditorAdvertisingServiceImplementor(AdvertisingEditorSettings settings)
    : advertisingEditorSettings(std::move(settings)) {
    for (const AdModule module : advertisingEditorSettings.supportedModules)
        supportedAdsModules.push_back(CreateImplementor(module, this, advertisingEditorSettings));
}

void EditorAdvertisingServiceImplementor::Initialize() {
    onServiceInitialized.Raise(this, InitializationStatus::Success);
    const auto respond = [this] {
        for (const auto& module : supportedAdsModules)
            dynamic_cast<EventAdsImplementor&>(*module).Invoke_OnAdRespond(1, AdActionResultType::Success, "", "");
    };
    Scheduler::Instance().CallMethodWithDelay(this, respond, LoadTime);
}

}  // namespace Modules::Advertising
