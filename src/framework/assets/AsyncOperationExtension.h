#pragma once
#include "engine/base/Task.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/Component.h"

namespace Modules::General {

/// Runs the routines that don't belong to any object.
class AsyncOperationBehaviour final : public Engine::Component {
    REFLECT(AsyncOperationBehaviour, Engine::Component)
};

/// Waits for asynchronous operations, for code that isn't a component.
class AsyncOperationExtension {
public:
    /// Advances the routine by one step per frame, whatever it waits for.
    static Engine::RoutineHandle StartCoroutine(Engine::Routine iterator, Engine::Action finishCallback = {});
    /// These check once per frame whether the operation has completed, for the first time immediately.
    static Engine::RoutineHandle StartCoroutine(Engine::Task<> operation, Engine::Action finishCallback = {});
    static Engine::RoutineHandle StartCoroutine(std::shared_ptr<Engine::WebRequest> webRequest, Engine::Action finishCallback = {});
    static void StopCoroutine(const Engine::RoutineHandle& routine);

    /// Creates the hidden object that runs the routines, if it doesn't exist.
    static void Initialize();
};

}  // namespace Modules::General
