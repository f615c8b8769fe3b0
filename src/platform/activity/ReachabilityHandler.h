#pragma once
#include "engine/base/Event.h"
#include "platform/activity/Reachability.h"

namespace Modules::General {

/// How the device is connected to the network right now.
class ReachabilityHandler final : public Engine::Object {
public:
    /// Made by the first who asks, on the main thread.
    static ReachabilityHandler& Instance();

    /// Raised on the thread that reports the change, which is the plug-in's.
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
