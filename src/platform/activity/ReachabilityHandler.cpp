/*
 * Keeps the last known network status in one shared object and raises an event when it changes.
 * The plug-in's reports arrive through SetNetworkStatus.
 */
#include "platform/activity/ReachabilityHandler.h"

#include "engine/base/Statics.h"

namespace Modules::General {

using namespace Engine;

static std::unique_ptr<ReachabilityHandler>& TheHandler() {
    static auto* handler = new std::unique_ptr<ReachabilityHandler>();
    return *handler;
}
static const Statics::Reset reset{[] { TheHandler() = nullptr; }};

ReachabilityHandler& ReachabilityHandler::Instance() {
    // The constructor is private, so std::make_unique couldn't call it.
    if (!TheHandler()) TheHandler().reset(new ReachabilityHandler());
    return *TheHandler();
}

// Members are initialized in the order of their declaration, so reachability must stay declared
// before networkStatus, which asks it for the first value.
ReachabilityHandler::ReachabilityHandler()
    : reachability(std::make_unique<ReachabilityAndroid>(Reachability::StatusSetter(this, &ReachabilityHandler::SetNetworkStatus))),
      networkStatus(reachability->GetNetworkStatus()) {}

void ReachabilityHandler::SetNetworkStatus(General::NetworkStatus status) {
    // The exchange is atomic, so if two threads report the same new status, only one of them
    // raises the event.
    if (networkStatus.exchange(status) != status) NetworkReachabilityStatusChanged.Raise(status);
}

}  // namespace Modules::General
