/*
 * Names the built-in rules and declares the store from which placements get them. The settings of
 * a placement list rules by name; AdPlacementBuilder looks up each one here for the placement's ad
 * type and copies it. A rule therefore has to be added before a placement that names it is built.
 */
#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/AdTypes.h"

namespace Modules::Advertising {

using namespace General;

/// Names of the advertising manager's built-in rules.
namespace AdAvailabilityParameterType {
// These texts are lookup keys. Whoever changes one must also change the settings that use it, or
// the lookup throws.
inline constexpr const char* DefaultParameter = "Default";
inline constexpr const char* PersonalDataNotDeleted = "PersonalDataNotDeleted";
inline constexpr const char* DelayBetweenInterstitials = "DelayBetweenInterstitials";
// The key is compared letter by letter, so settings have to use exactly this spelling.
inline constexpr const char* MinLevelForIntestitialShowing = "MinLevelForIntestitialShowing";
inline constexpr const char* GalleryOpenInterstitialAvailable = "GalleryOpenInterstitialAvailable";
inline constexpr const char* GalleryCloseInterstitialAvailable = "GalleryCloseInterstitialAvailable";
inline constexpr const char* SettingsOpenInterstitialAvailable = "SettingsOpenInterstitialAvailable";
inline constexpr const char* SettingsCloseInterstitialAvailable = "SettingsCloseInterstitialAvailable";
inline constexpr const char* AfterBackgroundInterstitialAvailable = "AfterBackgroundInterstitialAvailable";
inline constexpr const char* BeforeResultInterstitialAvailable = "BeforeResultInterstitialAvailable";
inline constexpr const char* AfterResultInterstitialAvailable = "AfterResultInterstitialAvailable";
inline constexpr const char* InGameRestartInterstitialAvailable = "InGameRestartInterstitialAvailable";
inline constexpr const char* NineChestInterstitialAvailable = "NineChestInterstitialAvailable";
inline constexpr const char* InactivityInterstitialAvailable = "InactivityInterstitialAvailable";
inline constexpr const char* InterstitialBetweenLevelSegmentsAvailable = "InterstitialBetweenLevelSegmentsAvailable";
// A separate key from DelayBetweenInterstitials, so both rules can apply to one placement.
inline constexpr const char* DelayBetweenInactivityInterstitials = "DelayBetweenInactivityInterstitials";
inline constexpr const char* CrossPromoAbTestDataExist = "CrossPromoAbTestDataExist";
inline constexpr const char* UpdateCrossPromoDailyData = "UpdateCrossPromoDailyData";
inline constexpr const char* CrossPromoPresentationOffset = "CrossPromoPresentationOffset";
inline constexpr const char* CrossPromoDailyLimit = "CrossPromoDailyLimit";
inline constexpr const char* DefaultCrossPromoAvailability = "DefaultCrossPromoAvailability";
inline constexpr const char* MinLevelForBannerShowing = "MinLevelForBannerShowing";
}  // namespace AdAvailabilityParameterType

/// All rules that placements can use, by type of ad.
class AdAvailabilityParametersLib {
public:
    /// Replaces a rule of the same name. Existing placements keep the old one.
    void Add(const AdAvailabilityParameter& parameter);
    // Adds them in order, so if two have the same ad type and name, the later one stays.
    void Add(const std::vector<AdAvailabilityParameter>& parameters);
    /// Throws if there is no such rule.
    const AdAvailabilityParameter& GetAdAvailabilityParameter(AdModule module, const std::string& key) const;

private:
    // With the ad type as the outer key, one name can stand for different rules: Default for
    // banners needn't be the Default for interstitials.
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, std::shared_ptr<AdAvailabilityParameter>>> adParameters;
};

}  // namespace Modules::Advertising
