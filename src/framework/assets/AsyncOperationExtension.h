#pragma once
#include "engine/base/Task.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/Component.h"

namespace Modules::General {

/// Carries the routines that belong to no object.
class AsyncOperationBehaviour final : public Engine::Component {
    REFLECT(AsyncOperationBehaviour, Engine::Component)
};

/// Waiting for things that take several frames, without a component of one's own.
class AsyncOperationExtension {
public:
    /// Takes one step of the routine a frame, whatever it waits for.
    static Engine::RoutineHandle StartCoroutine(Engine::Routine iterator, Engine::Action finishCallback = {});
    /// These look once a frame, the first time at once.
    static Engine::RoutineHandle StartCoroutine(Engine::Task<> operation, Engine::Action finishCallback = {});
    static Engine::RoutineHandle StartCoroutine(std::shared_ptr<Engine::WebRequest> webRequest, Engine::Action finishCallback = {});
    static void StopCoroutine(const Engine::RoutineHandle& routine);

    /// Makes the hidden object that carries the routines, when there is none.
    static void Initialize();
};

}  // namespace Modules::General
