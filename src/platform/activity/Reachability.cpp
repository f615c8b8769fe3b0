/*
 * Connects the Android plug-in's network status to the setter given by the owner: changes arrive
 * through a callback, and GetNetworkStatus asks for the current value.
 */
#include "platform/activity/Reachability.h"

#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"

namespace Modules::General {

using Bridge = KxAndroidJavaSingletone<ReachabilityAndroid>;

ReachabilityAndroid::ReachabilityAndroid(StatusSetter setter) : Reachability(std::move(setter)) {
    Bridge::RegisterClassName("KxNetworkReachability");
    // The setter is captured by value, so the callback doesn't refer to this object. The plug-in's
    // numbers have to match the order of NetworkStatus, where 1 is ReachableViaWwan.
    const auto report = [set = networkStatusSetter](int status) { set(static_cast<NetworkStatus>(status)); };
    Bridge::CallStatic("KxNetworkReachabilityInit", {KxAndroidJavaCallback::ProxyCallback<int>(report, -1)});
}

NetworkStatus ReachabilityAndroid::GetNetworkStatus() {
    return static_cast<NetworkStatus>(Bridge::CallStatic<int>("KxNetworkReachabilityNetworkStatus"));
}

}  // namespace Modules::General
