/*
 * Passes connection changes to the game as the integer values of Reachability, and answers status
 * queries with the same conversion, so both use the same numbers. Each Init call adds a further
 * listener.
 */
#include "engine/base/Statics.h"
#include "engine/net/Internet.h"
#include "platform/desktop/PluginClass.h"

// Reports the desktop's network connection as the phone's.

namespace Ostrakit {

using namespace Engine;

static const PluginClass plugin{
    "KxNetworkReachability",
    {{"KxNetworkReachabilityInit",
      [](Callback<int> changed) {
          Internet::ReachabilityChanged().Add([changed](Reachability value) { changed(static_cast<int>(value)); });
      }},
     {"KxNetworkReachabilityNetworkStatus", [] { return static_cast<int>(Internet::Reachability()); }}}};

}  // namespace Ostrakit
