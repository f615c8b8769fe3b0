#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// Determines whether the phone is in a country where consent is required.
class KxEeaLocationManager {
public:
    using Callback = Engine::Delegate<void(bool isInEea)>;

    /// Calls back on the plug-in's thread. Requests made while one is pending share its result.
    static void RequestIsEeaLocation(Callback callback);
    static bool IsLocationInEeaOrUnknown();
    static bool IsLocationReceived();

private:
    static void LocationReceived(bool result);
};

}  // namespace Modules::General
