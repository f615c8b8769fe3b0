#pragma once
#include "engine/base/Event.h"

namespace Modules::General {

/// Notifies caches when the phone is low on memory. Never happens on the desktop.
class KxMemoryWarningManager {
public:
    static void RegisterMemoryWarning(const Engine::Action& callback) { OnMemoryWarning().Add(callback); }
    static void UnregisterMemoryWarning(const Engine::Action& callback) { OnMemoryWarning().Remove(callback); }
    /// Called by the phone.
    static void MemoryWarningCallback() { OnMemoryWarning().Raise(); }

private:
    static Engine::Event<>& OnMemoryWarning();
};

}  // namespace Modules::General
