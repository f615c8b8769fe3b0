#pragma once
#include "engine/base/Delegate.h"
#include "engine/base/Enum.h"

namespace Modules::General {

enum class NetworkStatus { NotReachable, ReachableViaWwan, ReachableViaWiFi };
REFLECT_ENUM(NetworkStatus, NotReachable, ReachableViaWwan, ReachableViaWiFi)

/// A source that knows how the device is connected, and reports changes on a thread of its choice.
class Reachability {
public:
    using StatusSetter = Engine::Delegate<void(NetworkStatus)>;

    explicit Reachability(StatusSetter networkStatusSetter) : networkStatusSetter(std::move(networkStatusSetter)) {}
    virtual ~Reachability() = default;
    virtual NetworkStatus GetNetworkStatus() = 0;

protected:
    const StatusSetter networkStatusSetter;
};

/// Asks the phone.
class ReachabilityAndroid final : public Reachability {
public:
    explicit ReachabilityAndroid(StatusSetter networkStatusSetter);
    NetworkStatus GetNetworkStatus() override;
};

}  // namespace Modules::General
