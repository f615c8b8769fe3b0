/*
 * Provides a network status that comes from asking the engine once a second, not from plug-in
 * callbacks. ReachabilityEditor owns a handler that does the polling and calls the setter on
 * changes. GetNetworkStatus asks the engine directly, so it can be ahead of the last reported
 * change.
 */
#pragma once
#include "engine/base/Cancellation.h"
#include "engine/net/Internet.h"
#include "platform/activity/Reachability.h"

namespace Modules::General {

class ReachabilityEditor;

/// Checks the engine's connection regularly.
class ReachabilityEditorHandler final : public Engine::Object {
public:
    static constexpr float NetworkReachabilityCheckFrequency = 1;  // seconds between two checks

    void Initialize(ReachabilityEditor& reachabilityEditor);
    Engine::Reachability ApplicationNetworkReachability() const { return applicationNetworkReachability; }
    /// Reports changes.
    void SetApplicationNetworkReachability(Engine::Reachability value);
    Engine::Task<> CheckNetworkReachability(Engine::CancellationToken token, float frequency);
    void StopChecking() { cancellation.Cancel(); }

private:
    // Points back to the object that contains this handler. Initialize sets it, so that has to run
    // before a change can be reported.
    ReachabilityEditor* reachability = nullptr;
    Engine::Reachability applicationNetworkReachability = Engine::Reachability::None;
    Engine::CancellationSource cancellation;
};

/// Uses the engine's own check, for programs without the phone's plug-in.
class ReachabilityEditor final : public Reachability {
public:
    explicit ReachabilityEditor(StatusSetter networkStatusSetter);
    NetworkStatus GetNetworkStatus() override { return NetworkStatusByType(Engine::Internet::Reachability()); }

private:
    friend ReachabilityEditorHandler;
    // The cast needs both enums to list their values in the same order: a value of 1 becomes
    // ReachableViaWwan.
    static NetworkStatus NetworkStatusByType(Engine::Reachability type) { return static_cast<NetworkStatus>(type); }

    ReachabilityEditorHandler handler;
};

}  // namespace Modules::General
