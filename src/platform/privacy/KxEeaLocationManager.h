#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// Whether the phone is in a country where consent is required.
class KxEeaLocationManager {
public:
    using Callback = Engine::Delegate<void(bool isInEea)>;

    /// Answers on the plug-in's thread. Requests made while one is pending share its answer.
    static void RequestIsEeaLocation(Callback callback);
    static bool IsLocationInEeaOrUnknown();
    static bool IsLocationReceived();

private:
    static void LocationReceived(bool result);
};

}  // namespace Modules::General
