#include "host/apphost/CommonAppHostBehaviour.h"

#include "engine/base/Log.h"
#include "engine/base/Program.h"

namespace Modules::Vessik {

using namespace Engine;

void CommonAppHostBehaviour::OnWake() { Listen(Program::Paused(), &CommonAppHostBehaviour::Program_OnPaused); }

void CommonAppHostBehaviour::OnDestroy() { appHost->ProcessAppQuit(); }

void CommonAppHostBehaviour::Program_OnPaused(bool isPaused) {
    // An exception must not stop other listeners.
    Guarded(isPaused ? "Pausing the application" : "Resuming the application", this,
            [&] { isPaused ? appHost->ProcessAppPause() : appHost->ProcessAppResume(); });
}

}  // namespace Modules::Vessik
