/*
 * Polls the engine's connection and reports differences to the setter. Initialize records the
 * starting state and starts a loop that runs until its token is cancelled. Each round hands the
 * state to SetApplicationNetworkReachability, which stays silent if nothing has changed.
 */
#include "platform/activity/ReachabilityEditor.h"

namespace Modules::General {

using namespace Engine;

ReachabilityEditor::ReachabilityEditor(StatusSetter setter) : Reachability(std::move(setter)) { handler.Initialize(*this); }

void ReachabilityEditorHandler::Initialize(ReachabilityEditor& reachabilityEditor) {
    reachability = &reachabilityEditor;
    // Stored before the loop starts, so that the first check doesn't report the starting state as
    // a change.
    applicationNetworkReachability = Internet::Reachability();
    cancellation = CancellationSource();
    CheckNetworkReachability(cancellation.Token(), NetworkReachabilityCheckFrequency);
}

void ReachabilityEditorHandler::SetApplicationNetworkReachability(Engine::Reachability value) {
    if (std::exchange(applicationNetworkReachability, value) != value)
        reachability->networkStatusSetter(ReachabilityEditor::NetworkStatusByType(value));
}

Task<> ReachabilityEditorHandler::CheckNetworkReachability(CancellationToken token, float frequency) {
    while (!token.IsCancelled()) {
        SetApplicationNetworkReachability(Internet::Reachability());
        // Despite its name, frequency is a period in seconds: 1 waits 1000 ms, and a larger value
        // checks less often.
        co_await Delay(static_cast<int>(frequency * 1000), token);
    }
}

}  // namespace Modules::General
