#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// Ids by which servers recognise this device. They survive a reset of the player's progress, but not the
/// deletion of the data folder.
class DeviceIdentity {
public:
    using Callback = Engine::Delegate<void(const std::string& advertisingId, bool isTrackingEnabled, const std::string& error)>;

    /// Always calls back, on the main thread in the next frame. The id is empty if tracking is disabled.
    static void RequestAdvertisingIdentifier(Callback callback);
    static std::string UniqueIdentifier();
};

}  // namespace Modules::General
