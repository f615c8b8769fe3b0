#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// What may be told about the device without naming it.
class DeviceInfo {
public:
    /// A number made once for each installation, from which nobody finds the way back. Answers at once when it is known.
    static void RequestDeviceId(Engine::Delegate<void(const std::string& deviceId)> callback);
    static std::string UUID();
    static std::string OperationSystemVersion();
};

}  // namespace Modules::General
