/*
 * Turns the settings singleton into the start parameters for the mediation. GetMoPubSettings first
 * fills empty adapter ids from the environment, then selects networks by their flags.
 * SetAbTestKeysData writes remote ids into the same singleton. The returned parameters share its
 * ad units and point to its adapters, so later changes reach them too.
 */
#include "ads/mediation/KxMoPubSettings.h"

#include <algorithm>

#include "engine/base/Program.h"
#include "engine/base/Text.h"
#include "platform/http/Servers.h"

namespace Modules::Advertising {

using namespace Engine;

std::vector<AdModule> MoPubSettings::GetModules() const {
    std::vector<AdModule> modules;
    for (const auto& info : ModuleInfos) modules.push_back(info->module);
    return modules;
}

// Joins the modules as flags; an empty list gives None.
AdModule MoPubSettings::GetAllSelectedModules() const {
    AdModule all = AdModule::None;
    for (const auto& info : ModuleInfos) all = all | info->module;
    return all;
}

// Returns one id per ad unit, empty ones included, so that position i belongs to the module at
// position i in GetModules.
std::vector<std::string> MoPubSettings::GetModuleIds() const {
    std::vector<std::string> ids;
    for (const auto& info : ModuleInfos) ids.push_back(info->moduleId);
    return ids;
}

std::vector<const MoPubAdapter*> MoPubSettings::CustomAdapters() const {
    std::vector<const MoPubAdapter*> custom;
    // The cast gives null for an adapter of another type, which drops it from the copy.
    std::copy_if(Adapters.begin(), Adapters.end(), std::back_inserter(custom),
                 [](const MoPubAdapter* each) { return dynamic_cast<const CustomMoPubAdapter*>(each); });
    return custom;
}

std::vector<std::string> MoPubSettings::GetCustomAdaptersNames() const {
    std::vector<std::string> names;
    for (const MoPubAdapter* adapter : CustomAdapters()) names.push_back(adapter->GetAdapterConfigurationClassName());
    return names;
}

// A new adapter field has to be listed here as well, or SelectedAdapters can't find it.
OrderedMap<std::string, MoPubAdapter*> KxMoPubSettings::Adapters() {
    return {{"adColonyMoPubAdapter", &adColonyMoPubAdapter}, {"adMobMoPubAdapter", &adMobMoPubAdapter},
            {"applovinMoPubAdapter", &applovinMoPubAdapter}, {"chartboostMoPubAdapter", &chartboostMoPubAdapter},
            {"facebookMoPubAdapter", &facebookMoPubAdapter}, {"ironSourceMoPubAdapter", &ironSourceMoPubAdapter},
            {"motorAdsMoPubAdapter", &motorAdsMoPubAdapter}, {"vungleMoPubAdapter", &vungleMoPubAdapter},
            {"pangleMoPubAdapter", &pangleMoPubAdapter}};
}

std::vector<MoPubAdapter*> KxMoPubSettings::SelectedAdapters() {
    std::vector<MoPubAdapter*> selected;
    // Selects an adapter if its type shares a bit with the mask. With a mask of 5, type 4 is taken
    // (4 & 5 = 4) and type 2 is not (2 & 5 = 0).
    for (const auto& [name, adapter] : Adapters())
        if (static_cast<int>(adapter->GetAdapterType()) & moPubAdapterTypes) selected.push_back(adapter);
    return selected;
}

/// Fills the adapters' empty strings with values from the environment.
static void ReadEnvironment(KxMoPubSettings& settings) {
    constexpr std::string_view suffix = "MoPubAdapter";
    const auto toUpper = [](std::string text) {
        std::transform(text.begin(), text.end(), text.begin(), [](char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c - 32) : c; });
        return text;
    };
    TypeOf<KxMoPubSettings>().ForEachMember(&settings, [&](const Member& adapter, void* owner) {
        if (!adapter.name.ends_with(suffix)) return;
        // Cuts off the 12 characters of the suffix: adColonyMoPubAdapter becomes adColony, and its
        // variables start with MIROVANE_ADCOLONY_.
        const std::string network(adapter.name.substr(0, adapter.name.size() - suffix.size()));
        adapter.type().ForEachMember(adapter.field(owner), [&](const Member& id, void* adapterObject) {
            // The cast below is valid only for text members.
            if (id.type().kind != TypeKind::Text) return;
            std::string& text = *static_cast<std::string*>(id.field(adapterObject));
            // Existing text wins over the environment. A value found is kept in the singleton, so
            // later calls skip it.
            if (text.empty()) text = Http::Servers::FromEnvironment(toUpper("MIROVANE_" + network + "_" + std::string(id.name)).c_str());
        });
    });
}

MoPubSettings KxMoPubSettings::GetMoPubSettings() {
    KxMoPubSettings& settings = Instance();
    ReadEnvironment(settings);
    const std::vector<MoPubAdapter*> selected = settings.SelectedAdapters();
    // Test mode needs both the setting and a development build. IsNeedShowUserConsentDialog isn't
    // set and stays false, so these parameters require a prior SetUserConsent.
    return {.ModuleInfos = settings.moduleInfos,
            .BannerSettings = settings.bannerSettings,
            .IsTestModeActive = settings.isTestModeActive && Program::IsDevelopmentBuild(),
            .Adapters = {selected.begin(), selected.end()}};
}

void KxMoPubSettings::SetAbTestKeysData(std::shared_ptr<const MoPubAbTestKeysData> keys) {
    KxMoPubSettings& settings = Instance();
    for (MoPubAdapter* adapter : settings.SelectedAdapters()) adapter->AbTestKeysData = keys;
    for (const auto& info : settings.moduleInfos) {
        // The keys are dereferenced here, so they must not be null if there are ad units.
        const std::string& remote = info->module == AdModule::RewardedVideo  ? keys->moPubRewardedVideoModuleId
                                    : info->module == AdModule::Interstitial ? keys->moPubInterstitialModuleId
                                                                             : keys->moPubBannerModuleId;
        // An empty remote id leaves the configured one in place.
        if (!remote.empty()) info->moduleId = remote;
    }
}

}  // namespace Modules::Advertising
