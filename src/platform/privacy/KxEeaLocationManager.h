#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// Whether the phone is in a country where players must be asked for their consent.
class KxEeaLocationManager {
public:
    using Callback = Engine::Delegate<void(bool isInEea)>;

    /// Answers on the plug-in's thread. Who asks while a question is on its way gets the same answer.
    static void RequestIsEeaLocation(Callback callback);
    static bool IsLocationInEeaOrUnknown();
    static bool IsLocationReceived();

private:
    static void LocationReceived(bool result);
};

}  // namespace Modules::General
