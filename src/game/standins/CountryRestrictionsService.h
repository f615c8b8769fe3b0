/*
 * Builds the settings objects for two services, A/B tests and advertising. Callers work with the
 * interface; the implementation here takes no country into account and makes a new object for each
 * call, so changing one result doesn't affect another.
 */
#pragma once
#include "game/base/AbTestData.h"
#include "game/standins/FrameworkServices.h"
#include "platform/abtest/AbTestServiceSettings.h"

namespace Hc::Services {

/// What the start-up settings of the services are, which differ from country to country.
class ICountryRestrictionsService {
public:
    virtual ~ICountryRestrictionsService() = default;
    virtual std::shared_ptr<AbTest::IAbTestServiceSettings> CreateAbTestServiceSettings(
        const std::string& projectName, std::shared_ptr<AbTestData> abTestData) = 0;
    virtual std::shared_ptr<Modules::General::AdvertisingManagerSettings> CreateAdvertisingManagerSettings() = 0;
};

class CountryRestrictionsService final : public Object, public ICountryRestrictionsService {
public:
    std::shared_ptr<AbTest::IAbTestServiceSettings> CreateAbTestServiceSettings(const std::string& projectName,
                                                                                          std::shared_ptr<AbTestData> abTestData) override {
        auto settings = std::make_shared<AbTest::AbTestServiceSettings>();
        settings->ProjectName = projectName;
        // abTestData came in by value, so its share of ownership can be passed on without a
        // further copy. Don't use it after this line.
        settings->SetTestData({std::move(abTestData)});
        return settings;
    }
    std::shared_ptr<Modules::General::AdvertisingManagerSettings> CreateAdvertisingManagerSettings() override {
        // Nothing needs filling in, as the type adds no members to its interface.
        return std::make_shared<Modules::General::AdvertisingManagerSettings>();
    }
};

}  // namespace Hc::Services
