/*
 * Describes the ad networks behind the mediation and turns their ids into the pairs of text that
 * configure them. Each network is a small class that hands its type, its ad types and its class
 * names to a shared base and keeps its own ids as fields. When the dictionary is requested, the
 * ids are generally read through accessors that prefer the remote data in AbTestKeysData. That
 * pointer therefore has to be set before the dictionary is requested, or the fields are used.
 */
#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/AbTest.h"

namespace Modules::Advertising {

using namespace General;

// Each network has a bit of its own, so values can be combined into a mask, and All, being -1, has
// every bit set. A new network needs a power of two that isn't taken yet, and an entry in the
// reflection list below.
enum class MoPubAdapterType {
    AdColony = 1,
    AdMob = 2,
    Applovin = 4,
    Chartboost = 8,
    Facebook = 16,
    IronSource = 32,
    Vungle = 128,
    MotorAds = 256,
    Pangle = 1024,
    All = -1
};
REFLECT_ENUM(MoPubAdapterType, AdColony, AdMob, Applovin, Chartboost, Facebook, IronSource, Vungle, MotorAds, Pangle, All)

enum class MoPubAdapterPlatform { None = 0, Ios = 1, Android = 2 };
REFLECT_ENUM(MoPubAdapterPlatform, None, Ios, Android)
constexpr MoPubAdapterPlatform operator|(MoPubAdapterPlatform a, MoPubAdapterPlatform b) {
    // A scoped enum has no bitwise operators of its own, hence the casts. Ios | Android gives 3, a
    // valid mask without a name.
    return static_cast<MoPubAdapterPlatform>(static_cast<int>(a) | static_cast<int>(b));
}

/// Ids from remote configuration. Unless empty, they override the settings.
struct MoPubAbTestKeysData final : Engine::Object, IAbTestData {
    std::string moPubRewardedVideoModuleId, moPubInterstitialModuleId, moPubBannerModuleId;
    std::string adColonyMoPubAdapterAppId;
    std::optional<std::vector<std::string>> adColonyMoPubAdapterAllZoneIds;  // an empty list counts as set
    std::string adMobMoPubAdapterApplicationId;
    bool adMobMoPubAdapterNpa = false;
    std::string applovinMoPubAdapterSdkKey;
    std::string chartboostMoPubAdapterAppId, chartboostMoPubAdapterAppSignature;
    std::string ironSourceMoPubAdapterApplicationKey, motorAdsMoPubAdapterGameId, vungleMoPubAdapterAppId, pangleMoPubAdapterAppId;

    REFLECT(MoPubAbTestKeysData, Engine::Object, moPubRewardedVideoModuleId, moPubInterstitialModuleId, moPubBannerModuleId,
            adColonyMoPubAdapterAppId, adColonyMoPubAdapterAllZoneIds, adMobMoPubAdapterApplicationId, adMobMoPubAdapterNpa,
            applovinMoPubAdapterSdkKey, chartboostMoPubAdapterAppId, chartboostMoPubAdapterAppSignature,
            ironSourceMoPubAdapterApplicationKey, motorAdsMoPubAdapterGameId, vungleMoPubAdapterAppId, pangleMoPubAdapterAppId)
};

/// A network behind the mediation: the name of the phone's class that initialises it, and its ids. Accessors like AppId
/// return the remote id, if there is one, instead of the field.
class MoPubAdapter {
public:
    using Parameters = Engine::OrderedMap<std::string, std::string>;

    /// Determines which class names are used. The simulated phone runs Android.
    static constexpr MoPubAdapterPlatform RunningPlatform = MoPubAdapterPlatform::Android;

    // Virtual, so that a network can be deleted through a pointer to this class.
    virtual ~MoPubAdapter() = default;
    // The spelling of the keys is up to the network: an app id is appId, appid or app_id. Making
    // them uniform here would change what the receiver gets.
    virtual Parameters AdapterDictionaryInfo() const = 0;
    virtual AdModule AdapterModule() const { return modules; }
    /// Flags. All networks support both.
    virtual MoPubAdapterPlatform GetAdapterPlatform() const { return MoPubAdapterPlatform::Ios | MoPubAdapterPlatform::Android; }
    // The platform test passes if the masks share at least one bit. With support for both
    // platforms (3), Android (2) passes because 2 & 3 is 2, while None always fails.
    bool IsAdapterSupported(AdModule adType, MoPubAdapterPlatform platform) const {
        return Includes(adType, AdapterModule()) && (static_cast<int>(platform) & static_cast<int>(GetAdapterPlatform())) != 0;
    }
    virtual MoPubAdapterType GetAdapterType() const { return type; }
    virtual std::string GetAdapterConfigurationClassName() const;

    // Null means that there are no remote values. The accessors check this on each call and copy
    // nothing in advance, so data set later takes effect at the next call.
    std::shared_ptr<const MoPubAbTestKeysData> AbTestKeysData;

protected:
    static constexpr AdModule FullScreen = AdModule::RewardedVideo | AdModule::Interstitial, Every = FullScreen | AdModule::Banner;

    // Only the pointers to the names are kept, so the text must outlive the adapter, as string
    // literals do. Without an iOS name, className serves both platforms.
    MoPubAdapter(MoPubAdapterType type, AdModule modules, const char* className, const char* iosClassName = nullptr)
        : type(type), modules(modules), className(className), iosClassName(iosClassName ? iosClassName : className) {}

    // The pointer to member lets one function serve every remote string. With a remote "r" and a
    // local "a" the result is "r"; with an empty remote string, or no remote data, it is "a".
    std::string GetValidKey(std::string MoPubAbTestKeysData::*remote, const std::string& localKey) const {
        return AbTestKeysData && !((*AbTestKeysData).*remote).empty() ? (*AbTestKeysData).*remote : localKey;
    }

private:
    MoPubAdapterType type;
    AdModule modules;
    const char *className, *iosClassName;
};

/// A network unknown to the mediation, which has to load it by its class name.
class CustomMoPubAdapter : public MoPubAdapter {
    using MoPubAdapter::MoPubAdapter;
};

class AdColonyMoPubAdapter final : public MoPubAdapter {
public:
    AdColonyMoPubAdapter() : MoPubAdapter(MoPubAdapterType::AdColony, Every, "AdColony") {}
    Parameters AdapterDictionaryInfo() const override;
    std::string AppId() const { return GetValidKey(&MoPubAbTestKeysData::adColonyMoPubAdapterAppId, appId); }
    // Refers to the remote list or to the field without copying, so don't keep the reference once
    // AbTestKeysData is replaced or the field is changed. A remote list that is set but empty wins
    // over the field, unlike an empty string in GetValidKey.
    const std::vector<std::string>& AllZoneIds() const;

    std::string appId;
    std::vector<std::string> allZoneIds;
    REFLECT_RECORD(AdColonyMoPubAdapter, appId, allZoneIds)
};

class AdMobMoPubAdapter final : public MoPubAdapter {
public:
    // The one network here whose class is named differently on the two platforms.
    AdMobMoPubAdapter() : MoPubAdapter(MoPubAdapterType::AdMob, Every, "GooglePlayServices", "GoogleAdMob") {}
    Parameters AdapterDictionaryInfo() const override;
    // AdapterDictionaryInfo reads the field directly, so a remote id changes what this returns but
    // not the dictionary.
    std::string ApplicationId() const { return GetValidKey(&MoPubAbTestKeysData::adMobMoPubAdapterApplicationId, applicationId); }
    // A bool can't be empty, so the remote flag wins whenever there is remote data: a remote false
    // replaces a local true.
    bool Npa() const { return AbTestKeysData ? AbTestKeysData->adMobMoPubAdapterNpa : npa; }

    std::string applicationId;
    bool npa = false;
    REFLECT_RECORD(AdMobMoPubAdapter, applicationId, npa)
};

class ApplovinMoPubAdapter final : public MoPubAdapter {
public:
    ApplovinMoPubAdapter() : MoPubAdapter(MoPubAdapterType::Applovin, Every, "AppLovin") {}
    Parameters AdapterDictionaryInfo() const override { return {{"sdk_key", SdkKey()}}; }
    std::string SdkKey() const { return GetValidKey(&MoPubAbTestKeysData::applovinMoPubAdapterSdkKey, sdkKey); }

    std::string sdkKey;
    REFLECT_RECORD(ApplovinMoPubAdapter, sdkKey)
};

class ChartboostMoPubAdapter final : public MoPubAdapter {
public:
    // FullScreen leaves out banners, so the mask holds just rewarded videos and interstitials.
    ChartboostMoPubAdapter() : MoPubAdapter(MoPubAdapterType::Chartboost, FullScreen, "Chartboost") {}
    Parameters AdapterDictionaryInfo() const override { return {{"appId", AppId()}, {"appSignature", AppSignature()}}; }
    std::string AppId() const { return GetValidKey(&MoPubAbTestKeysData::chartboostMoPubAdapterAppId, appId); }
    std::string AppSignature() const { return GetValidKey(&MoPubAbTestKeysData::chartboostMoPubAdapterAppSignature, appSignature); }

    std::string appId, appSignature;
    REFLECT_RECORD(ChartboostMoPubAdapter, appId, appSignature)
};

// Has no ids, so remote data makes no difference here. Its dictionary is derived from the ad types
// alone.
class FacebookMoPubAdapter final : public MoPubAdapter {
public:
    FacebookMoPubAdapter() : MoPubAdapter(MoPubAdapterType::Facebook, Every, "Facebook") {}
    Parameters AdapterDictionaryInfo() const override {
        return {{"native_banner", Includes(AdapterModule(), AdModule::Banner) ? "1" : "0"}};
    }
    REFLECT_RECORD(FacebookMoPubAdapter)
};

class IronSourceMoPubAdapter final : public MoPubAdapter {
public:
    IronSourceMoPubAdapter() : MoPubAdapter(MoPubAdapterType::IronSource, FullScreen, "IronSource") {}
    Parameters AdapterDictionaryInfo() const override { return {{"applicationKey", ApplicationKey()}}; }
    std::string ApplicationKey() const { return GetValidKey(&MoPubAbTestKeysData::ironSourceMoPubAdapterApplicationKey, applicationKey); }

    std::string applicationKey;
    REFLECT_RECORD(IronSourceMoPubAdapter, applicationKey)
};

class MotorAdsMoPubAdapter final : public MoPubAdapter {
public:
    MotorAdsMoPubAdapter() : MoPubAdapter(MoPubAdapterType::MotorAds, Every, "MotorAds") {}
    Parameters AdapterDictionaryInfo() const override { return {{"gameId", GameId()}}; }
    std::string GameId() const { return GetValidKey(&MoPubAbTestKeysData::motorAdsMoPubAdapterGameId, gameId); }

    std::string gameId;
    REFLECT_RECORD(MotorAdsMoPubAdapter, gameId)
};

class VungleMoPubAdapter final : public MoPubAdapter {
public:
    VungleMoPubAdapter() : MoPubAdapter(MoPubAdapterType::Vungle, Every, "Vungle") {}
    Parameters AdapterDictionaryInfo() const override { return {{"appId", AppId()}}; }
    std::string AppId() const { return GetValidKey(&MoPubAbTestKeysData::vungleMoPubAdapterAppId, appId); }

    std::string appId;
    REFLECT_RECORD(VungleMoPubAdapter, appId)
};

// The base adds no behaviour; it only marks the network as a custom one. The class name is still
// formed in the same way, so on Android it is com.mopub.mobileads.PangleAdapterConfiguration.
class PangleMoPubAdapter final : public CustomMoPubAdapter {
public:
    PangleMoPubAdapter() : CustomMoPubAdapter(MoPubAdapterType::Pangle, FullScreen, "Pangle") {}
    Parameters AdapterDictionaryInfo() const override { return {{"app_id", AppId()}}; }
    std::string AppId() const { return GetValidKey(&MoPubAbTestKeysData::pangleMoPubAdapterAppId, appId); }

    std::string appId;
    REFLECT_RECORD(PangleMoPubAdapter, appId)
};

}  // namespace Modules::Advertising
