#pragma once
#include "engine/base/Delegate.h"
#include "engine/base/Enum.h"

namespace Modules::General {

enum class NetworkStatus { NotReachable, ReachableViaWwan, ReachableViaWiFi };
REFLECT_ENUM(NetworkStatus, NotReachable, ReachableViaWwan, ReachableViaWiFi)

/// Reports how the device is connected; changes may be raised on any thread.
class Reachability {
public:
    using StatusSetter = Engine::Delegate<void(NetworkStatus)>;

    explicit Reachability(StatusSetter networkStatusSetter) : networkStatusSetter(std::move(networkStatusSetter)) {}
    virtual ~Reachability() = default;
    virtual NetworkStatus GetNetworkStatus() = 0;

protected:
    const StatusSetter networkStatusSetter;
};

/// Uses the phone's plug-in.
class ReachabilityAndroid final : public Reachability {
public:
    explicit ReachabilityAndroid(StatusSetter networkStatusSetter);
    NetworkStatus GetNetworkStatus() override;
};

}  // namespace Modules::General
