/*
 * Builds what the phone's side needs to set up a network: the name of its configuration class and
 * its ids as pairs of text.
 */
#include "ads/mediation/MoPubAdapters.h"

#include "engine/base/Text.h"

namespace Modules::Advertising {

std::string MoPubAdapter::GetAdapterConfigurationClassName() const {
    // For AdMob on Android this gives com.mopub.mobileads.GooglePlayServicesAdapterConfiguration.
    if (RunningPlatform == MoPubAdapterPlatform::Android) return std::string("com.mopub.mobileads.") + className + "AdapterConfiguration";
    return std::string(iosClassName) + "AdapterConfiguration";
}

const std::vector<std::string>& AdColonyMoPubAdapter::AllZoneIds() const {
    return AbTestKeysData && AbTestKeysData->adColonyMoPubAdapterAllZoneIds ? *AbTestKeysData->adColonyMoPubAdapterAllZoneIds : allZoneIds;
}

MoPubAdapter::Parameters AdColonyMoPubAdapter::AdapterDictionaryInfo() const {
    std::vector<std::string> zones;
    // The list travels as one string, so each id gets its own quotes: ids a and b become
    // ["a","b"], and no ids become [].
    for (const std::string& id : AllZoneIds()) zones.push_back("\"" + id + "\"");
    return {{"appId", AppId()}, {"allZoneIds", "[" + Engine::Join(zones, ",") + "]"}};
}

MoPubAdapter::Parameters AdMobMoPubAdapter::AdapterDictionaryInfo() const {
    return {{"appid", applicationId}, {"npa", Npa() ? "1" : "0"}};  // the id is part of the app package, so it can't be overridden remotely
}

}  // namespace Modules::Advertising
