/*
 * Defines the shared vocabulary of advertising: kinds of ads, outcomes, placement names and the
 * rules that decide whether an ad may be shown. A placement carries its own predicate, the names
 * of shared rules and optionally another placement's name, while each shared rule pairs a name
 * with a predicate. Both classes are only filled by their constructors and then read. Combining
 * the rules is left to the manager, whose Initialize takes lists of both.
 */
#pragma once
#include <optional>

#include "engine/base/Delegate.h"
#include "engine/base/Reflect.h"

namespace Modules::General {
inline namespace Abstraction {

/// Kinds of ads, usable as flags.
enum class AdModule { None = 0, RewardedVideo = 1, Interstitial = 2, Banner = 4 };
REFLECT_ENUM(AdModule, None, RewardedVideo, Interstitial, Banner)
constexpr AdModule operator|(AdModule a, AdModule b) { return static_cast<AdModule>(static_cast<int>(a) | static_cast<int>(b)); }
// True if the two values share a bit. RewardedVideo | Banner is 1 | 4 = 5, so asking for Banner
// gives 5 & 4 = 4, true, and for Interstitial 5 & 2 = 0, false. Asking for None is always false,
// and a combined second argument matches as soon as one of its kinds is present.
constexpr bool Includes(AdModule all, AdModule one) { return (static_cast<int>(all) & static_cast<int>(one)) != 0; }

// Error comes first and so has the value 0: a zero-initialized result reads as a failure, not as a
// success.
enum class AdActionResultType { Error, Success, Skip, NoInternet, NotAvailable };
REFLECT_ENUM(AdActionResultType, Error, Success, Skip, NoInternet, NotAvailable)

/// How a feature is paid for; None hides it.
enum class RewardedVideoShowingAdsState { None, Rewarded, FreeReward };
REFLECT_ENUM(RewardedVideoShowingAdsState, None, Rewarded, FreeReward)

/// Names of the framework's own placements.
namespace AdPlacementType {
// These are character pointers, so comparing two of them with == compares addresses; compare with
// a std::string instead.
inline constexpr const char* GalleryOpen = "GalleryOpen";
inline constexpr const char* GalleryClose = "GalleryClose";
inline constexpr const char* SettingsOpen = "SettingsOpen";
inline constexpr const char* SettingsClose = "SettingsClose";
inline constexpr const char* Background = "Background";
inline constexpr const char* Inactivity = "Inactivity";
inline constexpr const char* BeforeResult = "BeforeResult";
inline constexpr const char* AfterResult = "AfterResult";
inline constexpr const char* InGameRestart = "InGameRestart";
// Here and in the Default constants below, the text differs from the constant's name, so use the
// constant rather than typing its name as a string.
inline constexpr const char* NineChests = "9ChestInterstitial";
inline constexpr const char* NextLevelSegment = "NextLevelSegment";
inline constexpr const char* DefaultPlacement = "Default";
inline constexpr const char* DefaultPlacementWithoutTimeAndMinLevelLimit = "Default_WithoutTimeAndMinLevelLimit";
inline constexpr const char* DefaultCrossPromoPlacement = "DefaultCrossPromo";
}  // namespace AdPlacementType

using PlacementPredicate = Engine::Delegate<bool(const std::string& placementName)>;

/// A point in the game at which an ad may be shown, with the rules that decide whether it is.
class AdPlacementModel {
public:
    // The type of the third argument selects the constructor: a string names another placement,
    // while a vector of strings selects the overload below, which passes nullopt for that name.
    // With only a kind and a name, this one is used and the placement has no rules of its own.
    AdPlacementModel(AdModule module, std::string name, std::optional<std::string> existedName = {}, std::vector<std::string> keys = {},
                     PlacementPredicate checker = {})
        : module(module), name(std::move(name)), existedName(std::move(existedName)), keys(std::move(keys)), checker(std::move(checker)) {}
    /// A placement with only its own rules.
    AdPlacementModel(AdModule module, std::string name, std::vector<std::string> keys, PlacementPredicate checker = {})
        : AdPlacementModel(module, std::move(name), std::nullopt, std::move(keys), std::move(checker)) {}

    AdModule PlacementModule() const { return module; }
    const std::string& PlacementName() const { return name; }
    /// Another placement whose rules also apply.
    const std::optional<std::string>& ExistedPlacementName() const { return existedName; }
    // Names of the AdAvailabilityParameter rules that apply here; an empty list refers to none.
    const std::vector<std::string>& AvailabilityParametersKeys() const { return keys; }
    // Empty unless one was given to the constructor, so check for that before calling it.
    const PlacementPredicate& PlacementAvailabilityChecker() const { return checker; }

private:
    AdModule module;
    std::string name;
    std::optional<std::string> existedName;
    std::vector<std::string> keys;
    PlacementPredicate checker;
};

/// A rule that placements can refer to by name.
class AdAvailabilityParameter {
public:
    // The predicate has no default, unlike a placement's checker, because IsAvailable calls it
    // without testing whether it is set.
    AdAvailabilityParameter(AdModule module, std::string name, PlacementPredicate predicate, int priority = 0)
        : module(module), name(std::move(name)), priority(priority), predicate(std::move(predicate)) {}

    AdModule ParameterModule() const { return module; }
    const std::string& ParameterName() const { return name; }
    // Only stored here; the class itself doesn't order anything by it.
    int Priority() const { return priority; }
    // The placement's name is passed on, so one shared rule can answer differently for different
    // placements.
    bool IsAvailable(const std::string& placement) const { return predicate(placement); }

private:
    AdModule module;
    std::string name;
    int priority;
    PlacementPredicate predicate;
};

// A default object describes a rewarded offer with a reward of 0, not a hidden one; to hide the
// offer, set the state to None. The default reward also differs from the 50 in AbTestRvSettings.
struct RewardedVideoPlacementSettings {
    RewardedVideoShowingAdsState showAdsState = RewardedVideoShowingAdsState::Rewarded;
    float reward = 0;
    REFLECT_RECORD(RewardedVideoPlacementSettings, showAdsState, reward)
};

}  // namespace Abstraction
}  // namespace Modules::General
