#pragma once
#include "engine/base/Event.h"

namespace Modules::General {

/// Reports when the game goes to the background (true), on the plug-in's thread, and when it returns (false), on the
/// main thread. When it goes to the background, the main thread waits until all handlers have returned. So they may
/// access everything, but must not wait for a frame.
class KxApplicationStateRegister {
public:
    static Engine::Event<bool>& OnApplicationEnteredBackground();

private:
    static void ApplicationChangedState(bool isVisible);
};

}  // namespace Modules::General
