#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// Ids that identify this device to others. They survive a reset of the player's progress, but not the deletion of the data folder.
class DeviceIdentity {
public:
    using Answer = Engine::Delegate<void(const std::string& advertisingId, bool isTrackingEnabled, const std::string& error)>;

    /// Always answers, in the next frame on the main thread. Without tracking there is no identifier.
    static void RequestAdvertisingIdentifier(Answer answer);
    static std::string UniqueIdentifier();
};

}  // namespace Modules::General
