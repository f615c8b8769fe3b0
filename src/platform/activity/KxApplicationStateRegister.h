#pragma once
#include "engine/base/Event.h"

namespace Modules::General {

/// Tells when the game goes to the background (true), on the plug-in's thread, and when it comes back
/// (false), on the main thread. The main thread stands still until all have heard that the game goes, so
/// handlers may use everything, but must not wait for a frame.
class KxApplicationStateRegister {
public:
    static Engine::Event<bool>& OnApplicationEnteredBackground();

private:
    static void ApplicationChangedState(bool isVisible);
};

}  // namespace Modules::General
