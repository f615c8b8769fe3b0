/*
 * Declares the rules for starting A/B tests and advertising, and a service that forwards each call
 * to the rule set of the selected country. A rule set is not stateless: it remembers the test data
 * between its two creation calls, so both must reach the same object.
 */
#pragma once
#include "game/ads/ICountryRestrictionsService.h"

namespace CrossPromo {
class CrossPromoAbTestData;
}
namespace Mirovane {
class RewardedVideoAbTestData;
}
namespace Modules::Advertising {
class DefaultAdvertisingTestData;
struct MoPubAbTestKeysData;
}  // namespace Modules::Advertising

namespace Hc::Services {

/// The parameters for all countries.
class CommonCountryRestriction final : public ICountryRestriction {
public:
    std::shared_ptr<AbTest::AbTestServiceSettings> CreateAbTestServiceSettings(const std::string& projectName,
                                                                               std::shared_ptr<AbTestData> abTestData) override;
    std::shared_ptr<AdvertisingManagerSettings> CreateAdvertisingManagerSettings() override;
    void ApplyInGameVideoRestrictions(SceneObject& screen, bool canShow) override;

private:
    // These four pointers are null until CreateAbTestServiceSettings has run, and
    // CreateAdvertisingManagerSettings copies them without a check.
    std::shared_ptr<Modules::Advertising::MoPubAbTestKeysData> moPubAbTestKeysData;
    std::shared_ptr<Modules::Advertising::DefaultAdvertisingTestData> advertisingAbTestData;
    std::shared_ptr<Mirovane::RewardedVideoAbTestData> rewardedVideoAbSettingsData;
    std::shared_ptr<CrossPromo::CrossPromoAbTestData> crossPromoAbTestData;
};

// Implements the same interface as the rule sets it forwards to, so callers don't see that a
// selection takes place.
class CountryRestrictionsService final : public Object, public ICountryRestrictionsService {
public:
    enum class CountryType { None, Common };

    CountryRestrictionsService();
    std::shared_ptr<AbTest::AbTestServiceSettings> CreateAbTestServiceSettings(const std::string& projectName,
                                                                               std::shared_ptr<AbTestData> abTestData) override {
        return Restriction().CreateAbTestServiceSettings(projectName, std::move(abTestData));
    }
    std::shared_ptr<AdvertisingManagerSettings> CreateAdvertisingManagerSettings() override {
        return Restriction().CreateAdvertisingManagerSettings();
    }
    void ApplyInGameVideoRestrictions(SceneObject& screen, bool canShow) override {
        Restriction().ApplyInGameVideoRestrictions(screen, canShow);
    }

private:
    // Expects an entry for the selected country; the constructor adds one for both values of
    // CountryType. A new value needs an entry there as well.
    ICountryRestriction& Restriction() const { return *countryToRestriction.at(country); }

    OrderedMap<CountryType, std::shared_ptr<ICountryRestriction>> countryToRestriction;
    // Constant, so that all calls on one service reach the same rule set and find the data stored
    // by earlier calls.
    const CountryType country = CountryType::Common;
};

}  // namespace Hc::Services
