#pragma once
#include "engine/scene/SceneObject.h"
#include "framework/startup/IRegisterable.h"
#include "uikit/flow/SequencerState.h"

namespace Modules::UiKit::FlowKit {

class IDataStateService;

/// Starts the program's services behind a loading screen, and finishes when all have started.
class LoaderState final : public SequencerState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void Queue_OnError(General::IRegisterable* service, General::InitializationStatus status);

    Ref<Engine::SceneObject> loaderInstance;
};

/// Asks for a rating, unless the player was asked before.
class RateUsState final : public SequencerState {
public:
    void OnEnter() override;
    void OnExit() override;
};

/// Counts how often the program was started.
class RunsCounterState final : public SequencerState {
public:
    static constexpr const char* RUNS_KEY = "app.runs";
    IDataStateService* data = nullptr;

    void OnEnter() override;
};

}  // namespace Modules::UiKit::FlowKit
