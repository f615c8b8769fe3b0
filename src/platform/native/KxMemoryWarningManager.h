#pragma once
#include "engine/base/Event.h"

namespace Modules::General {

/// Tells who could let go of something that the phone is short of memory. A desktop never says so.
class KxMemoryWarningManager {
public:
    static void RegisterMemoryWarning(const Engine::Action& callback) { OnMemoryWarning().Add(callback); }
    static void UnregisterMemoryWarning(const Engine::Action& callback) { OnMemoryWarning().Remove(callback); }
    /// For the phone to call.
    static void MemoryWarningCallback() { OnMemoryWarning().Raise(); }

private:
    static Engine::Event<>& OnMemoryWarning();
};

}  // namespace Modules::General
