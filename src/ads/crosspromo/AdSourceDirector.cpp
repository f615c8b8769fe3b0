/*
 * Runs a source's loading cycle as at most one task at a time. StartLoadingCycle launches it in
 * the background, and ShutdownLoadingCycle cancels it and waits for its end, after which it can be
 * started again.
 */
#include "ads/crosspromo/AdSourceDirector.h"

#include "ads/crosspromo/CrossPromoSettings.h"

namespace CrossPromo {

using namespace Engine;

void AdSourceDirector::StartLoadingCycle(ContentProvider& contentProvider) {
    if (!loadingCycle.IsEmpty() && !loadingCycle.IsCompleted()) {
        if (isShuttingDown) throw InvalidOperationError("Cannot start loading cycle because it's shutting down.");
        return;
    }
    CrossPromoDebug::Log(std::string("[") + AdSource->Identifier() + " Director] Start loading cycle.");
    // A cancelled source stays cancelled, so each run needs its own.
    cancellation = CancellationSource();
    loadingCycle = LogExceptions(AdSource->RunLoadingCycleAsync(contentProvider, cancellation.Token()));
}

// Keeps exceptions out of loadingCycle, so that the wait in ShutdownLoadingCycle completes
// normally and isShuttingDown is reset.
Task<> AdSourceDirector::LogExceptions(Task<> task) {
    try {
        co_await task;
    } catch (const CancelledError&) {
    } catch (const std::exception& error) {
        CrossPromoDebug::Log(std::string("Task exception: ") + error.what());
    }
}

Task<> AdSourceDirector::ShutdownLoadingCycle() {
    if (loadingCycle.IsEmpty()) co_return;
    isShuttingDown = true;
    cancellation.Cancel();
    co_await loadingCycle;
    CrossPromoDebug::Log(std::string("[") + AdSource->Identifier() + " Director] Shutdown loading cycle.");
    loadingCycle = {};
    isShuttingDown = false;
}

}  // namespace CrossPromo
