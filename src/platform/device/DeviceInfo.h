#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

/// Anonymous information about the device.
class DeviceInfo {
public:
    /// An id generated once per installation, which can't be traced back to the device. Calls back
    /// immediately if the id is already known.
    static void RequestDeviceId(Engine::Delegate<void(const std::string& deviceId)> callback);
    static std::string UUID();
    static std::string OperationSystemVersion();
};

}  // namespace Modules::General
