#include "host/apphost/CommonAppHostBehaviour.h"

#include "engine/base/Log.h"
#include "engine/base/Program.h"

namespace Modules::Vessik {

using namespace Engine;

void CommonAppHostBehaviour::OnWake() { Listen(Program::MinimisedChanged(), &CommonAppHostBehaviour::Program_OnMinimisedChanged); }

void CommonAppHostBehaviour::OnDestroy() { appHost->ProcessAppQuit(); }

void CommonAppHostBehaviour::Program_OnMinimisedChanged(bool isMinimised) {
    // An exception must not stop the other handlers.
    Guarded(isMinimised ? "Pausing the application" : "Resuming the application", this,
            [&] { isMinimised ? appHost->ProcessAppPause() : appHost->ProcessAppResume(); });
}

}  // namespace Modules::Vessik
