#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// The numbers by which others know this device. They outlive the player's progress, but not the player's data folder.
class DeviceIdentity {
public:
    using Answer = Engine::Delegate<void(const std::string& advertisingId, bool isTrackingEnabled, const std::string& error)>;

    /// Always answers, on the main thread in the next frame. Without tracking there is no identifier.
    static void RequestAdvertisingIdentifier(Answer answer);
    static std::string UniqueIdentifier();
};

}  // namespace Modules::General
