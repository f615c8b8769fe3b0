#pragma once
#include "ads/mediation/MoPubAdapters.h"
#include "engine/base/Math.h"
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::Advertising {

struct MoPubBannerSettings {
    enum class MoPubBannerSizeType { BannerType_320x50, BannerType_300x250, BannerType_728x90, BannerType_160x600, BaneerType_Custom };
    enum class MoPubBannerPosition { Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight };

    bool isNeedUseSafeArea = true;
    MoPubBannerSizeType sizeType = MoPubBannerSizeType::BannerType_320x50;
    MoPubBannerPosition position = MoPubBannerPosition::Bottom;
    Engine::Vector2 customBannerSize;
    REFLECT_RECORD(MoPubBannerSettings, isNeedUseSafeArea, sizeType, position, customBannerSize)
};
REFLECT_ENUM(MoPubBannerSettings::MoPubBannerSizeType, BannerType_320x50, BannerType_300x250, BannerType_728x90, BannerType_160x600,
             BaneerType_Custom)
REFLECT_ENUM(MoPubBannerSettings::MoPubBannerPosition, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight)

/// An ad unit of the mediation.
struct ModuleInfo {
    AdModule module = AdModule::None;
    std::string moduleId;
    REFLECT_RECORD(ModuleInfo, module, moduleId)
};

/// The mediation's start parameters. Ad units and networks are those of KxMoPubSettings, with their later changes.
struct MoPubSettings {
    std::vector<std::shared_ptr<ModuleInfo>> ModuleInfos;
    MoPubBannerSettings BannerSettings;
    bool IsTestModeActive = false;
    std::vector<const MoPubAdapter*> Adapters;
    bool IsNeedShowUserConsentDialog = false;

    std::vector<AdModule> GetModules() const;
    AdModule GetAllSelectedModules() const;
    std::vector<std::string> GetModuleIds() const;
    /// Networks that the mediation has to load by their class names.
    std::vector<const MoPubAdapter*> CustomAdapters() const;
    std::vector<std::string> GetCustomAdaptersNames() const;
};

/// Ids and networks for the mediation. Ids left empty in the file come from the environment:
/// `chartboostMoPubAdapter.appId`, for example, from MIROVANE_CHARTBOOST_APPID.
class KxMoPubSettings final : public ScriptableSingleton<KxMoPubSettings> {
public:
    static MoPubSettings GetMoPubSettings();
    /// Remote ids override these settings.
    static void SetAbTestKeysData(std::shared_ptr<const MoPubAbTestKeysData> keys);
    /// All networks, by field name.
    Engine::OrderedMap<std::string, MoPubAdapter*> Adapters();
    /// The enabled ones.
    std::vector<MoPubAdapter*> SelectedAdapters();

    std::vector<std::shared_ptr<ModuleInfo>> moduleInfos;
    MoPubBannerSettings bannerSettings;
    bool isTestModeActive = false;
    int moPubAdapterTypes = static_cast<int>(MoPubAdapterType::All);  // flags
    AdColonyMoPubAdapter adColonyMoPubAdapter;
    AdMobMoPubAdapter adMobMoPubAdapter;
    ApplovinMoPubAdapter applovinMoPubAdapter;
    ChartboostMoPubAdapter chartboostMoPubAdapter;
    FacebookMoPubAdapter facebookMoPubAdapter;
    IronSourceMoPubAdapter ironSourceMoPubAdapter;
    MotorAdsMoPubAdapter motorAdsMoPubAdapter;
    VungleMoPubAdapter vungleMoPubAdapter;
    PangleMoPubAdapter pangleMoPubAdapter;

    REFLECT(KxMoPubSettings, Engine::Asset, moduleInfos, bannerSettings, isTestModeActive, moPubAdapterTypes, adColonyMoPubAdapter,
            adMobMoPubAdapter, applovinMoPubAdapter, chartboostMoPubAdapter, facebookMoPubAdapter, ironSourceMoPubAdapter,
            motorAdsMoPubAdapter, vungleMoPubAdapter, pangleMoPubAdapter)
};

}  // namespace Modules::Advertising
