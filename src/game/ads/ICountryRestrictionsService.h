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

/// What the remote configuration and the advertising are started with, which differs from country to country.
class ICountryRestriction {
public:
    virtual ~ICountryRestriction() = default;
    virtual std::shared_ptr<AbTest::AbTestServiceSettings> CreateAbTestServiceSettings(const std::string& projectName,
                                                                                       std::shared_ptr<AbTestData> abTestData) = 0;
    /// Works with the objects that the other call has made.
    virtual std::shared_ptr<AdvertisingManagerSettings> CreateAdvertisingManagerSettings() = 0;
    /// Switches the windows with films of other games on and off that lie in a screen.
    virtual void ApplyInGameVideoRestrictions(SceneObject& screen, bool canShow) = 0;
};
class ICountryRestrictionsService : public ICountryRestriction {};

}  // namespace Hc::Services
