#pragma once
#include "engine/base/Event.h"
#include "platform/activity/Reachability.h"

namespace Modules::General {

/// The device's current network connection.
class ReachabilityHandler final : public Engine::Object {
public:
    /// Created on first use, which must be on the main thread.
    static ReachabilityHandler& Instance();

    /// Raised on the plug-in's thread.
    Engine::Event<General::NetworkStatus> NetworkReachabilityStatusChanged;

    General::NetworkStatus NetworkStatus() const { return networkStatus; }
    bool IsReachable() const { return networkStatus != General::NetworkStatus::NotReachable; }
    void SetNetworkStatus(General::NetworkStatus status);

private:
    ReachabilityHandler();

    std::unique_ptr<Reachability> reachability;
    std::atomic<General::NetworkStatus> networkStatus;
};

}  // namespace Modules::General
