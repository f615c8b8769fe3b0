/*
 * Builds one simulated module for each entry of the settings and plays a network that starts
 * without fail. Initialize reports success at once, and after LoadTime a single scheduled call
 * tells every module that an ad has arrived, which makes it available.
 */
#include "ads/simulator/EditorAdvertisingServiceImplementor.h"

#include "ads/simulator/EditorModuleImplementors.h"
#include "framework/scheduler/Scheduler.h"

namespace Modules::Advertising {

using namespace Engine;

namespace {

constexpr float LoadTime = 1;  // seconds until ads are ready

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
    // The modules keep a reference to the settings, so they must get the member: the parameter has
    // been moved from and ends with the constructor. A module of another type makes the
    // constructor throw, and an entry listed twice gives two modules.
    for (const AdModule module : advertisingEditorSettings.supportedModules)
        supportedAdsModules.push_back(CreateImplementor(module, this, advertisingEditorSettings));
}

void EditorAdvertisingServiceImplementor::Initialize() {
    onServiceInitialized.Raise(this, InitializationStatus::Success);
    const auto respond = [this] {
        // The cast is to a reference, so a module with another base would throw std::bad_cast
        // instead of being skipped silently.
        for (const auto& module : supportedAdsModules)
            dynamic_cast<EventAdsImplementor&>(*module).Invoke_OnAdRespond(1, AdActionResultType::Success, "", "");
    };
    Scheduler::Instance().CallMethodWithDelay(this, respond, LoadTime);
}

}  // namespace Modules::Advertising
