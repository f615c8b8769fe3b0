#include "host/apphost/CommonAppHostBehaviour.h"

#include "engine/base/Log.h"
#include "engine/base/Program.h"

namespace Modules::Vessik {

using namespace Engine;

void CommonAppHostBehaviour::OnWake() {
    Listen(Program::MinimisedChanged(), &CommonAppHostBehaviour::Program_OnMinimisedChanged);
    Listen(Program::Quitting(), &CommonAppHostBehaviour::Program_OnQuitting);
}

void CommonAppHostBehaviour::OnDestroy() { appHost->ProcessAppQuit(); }

void CommonAppHostBehaviour::Program_OnMinimisedChanged(bool isMinimised) {
    // An exception must not stop the other handlers.
    Guarded(isMinimised ? "Pausing the application" : "Resuming the application", this,
            [&] { isMinimised ? appHost->ProcessAppPause() : appHost->ProcessAppResume(); });
}

void CommonAppHostBehaviour::Program_OnQuitting() {
    Program_OnMinimisedChanged(true);   // pause now, since handlers may store what is in the scene
    GetTransform().SetAsLastSibling();  // quit after the other objects are destroyed, since these may store something, too
}

}  // namespace Modules::Vessik
