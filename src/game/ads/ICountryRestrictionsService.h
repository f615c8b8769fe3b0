#pragma once
#include "game/base/Game.h"

namespace AbTest {
class AbTestServiceSettings;
}
namespace Modules::Advertising {
class AdvertisingManagerSettings;
}

namespace Hc::Services {

struct AbTestData;
using Modules::Advertising::AdvertisingManagerSettings;

/// Parameters for starting remote configuration and advertising, which can differ by country.
class ICountryRestriction {
public:
    virtual ~ICountryRestriction() = default;
    virtual std::shared_ptr<AbTest::AbTestServiceSettings> CreateAbTestServiceSettings(const std::string& projectName,
                                                                                       std::shared_ptr<AbTestData> abTestData) = 0;
    /// Uses the objects created by CreateAbTestServiceSettings.
    virtual std::shared_ptr<AdvertisingManagerSettings> CreateAdvertisingManagerSettings() = 0;
    /// Shows or hides the windows in a screen that advertise other games.
    virtual void ApplyInGameVideoRestrictions(SceneObject& screen, bool canShow) = 0;
};
class ICountryRestrictionsService : public ICountryRestriction {};

}  // namespace Hc::Services
