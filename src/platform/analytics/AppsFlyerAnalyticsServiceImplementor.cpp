/*
 * Connects the analytics interface to KxAppsFlyerManager. Initialize subscribes to the manager's
 * start event and starts it; the handler then unsubscribes, translates the status and raises
 * onServiceInitialized with it. Events take another path: SendEvent queues them, and the queue's
 * thread passes them to the plug-in in the order of the calls.
 */
#include "platform/analytics/AppsFlyerAnalyticsServiceImplementor.h"

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Workers.h"

namespace Modules::General {

using namespace Engine;

/// Shared by all instances. The program waits for its events before it ends or may be killed in the background.
static WorkerQueue& SendQueue() {
    // Never deleted, so it can still be used while other static objects are being destroyed.
    static auto* queue = new WorkerQueue();
    return *queue;
}
static const Statics::Reset reset{[] { SendQueue().Finish(); }};
static const Program::AtLoad saving{[] { Program::Saving().Add([] { SendQueue().Finish(); }); }};

void AppsFlyerAnalyticsServiceImplementor::Initialize() {
    // Subscribes before starting, so that a status raised during the call below isn't missed.
    KxAppsFlyerManager::OnAppsFlyerInit().Add(this, &AppsFlyerAnalyticsServiceImplementor::KxAppsFlyerManager_OnAppsFlyerInit);
    KxAppsFlyerManager::Initialize(appsFlyerSettings);
}

void AppsFlyerAnalyticsServiceImplementor::KxAppsFlyerManager_OnAppsFlyerInit(KxAppsFlyerManager::InitializationStatus status) {
    // The manager's event outlives this start, so a second raise would otherwise report this
    // service as initialized again.
    KxAppsFlyerManager::OnAppsFlyerInit().Remove(this, &AppsFlyerAnalyticsServiceImplementor::KxAppsFlyerManager_OnAppsFlyerInit);
    const auto result = [&] {
        switch (status) {
            case KxAppsFlyerManager::InitializationStatus::None:
            // A status of None after the start means that something went wrong, so it is reported
            // as a failure.
            case KxAppsFlyerManager::InitializationStatus::Failed:
                return InitializationStatus::Failed;
            case KxAppsFlyerManager::InitializationStatus::Success:
                return InitializationStatus::Success;
            case KxAppsFlyerManager::InitializationStatus::Warning:
                return InitializationStatus::Warning;
        }
        // Reached only if the number from the plug-in matches no enumerator, because OnStarted
        // casts it without a check.
        return InitializationStatus::None;
    };
    onServiceInitialized.Raise(this, result());
}

void AppsFlyerAnalyticsServiceImplementor::SendEvent(const std::string& eventName, const EventParameters& parameters) {
    // The lambda copies both arguments, because the caller's strings may be gone by the time the
    // queue runs it.
    SendQueue().Run([eventName, parameters] { KxAppsFlyerManager::LogRichEvent(eventName, parameters); });
}

}  // namespace Modules::General
