/*
 * Runs coroutines and completion checks for code that has no component of its own. The
 * StartCoroutine overloads wrap their argument in a routine that waits frame by frame and then
 * calls the callback. Start passes this routine to one shared behaviour, which is created on first
 * use.
 */
#include "framework/assets/AsyncOperationExtension.h"

#include "engine/scene/SceneObject.h"

namespace Modules::General {

using namespace Engine;

namespace {

Ref<AsyncOperationBehaviour> asyncOperationBehaviour;

Routine Advance(Routine iterator, Action finishCallback) {
    // Resuming the handle directly ignores what the iterator awaits. With two suspension points it
    // is resumed three times, and the callback follows the third, two frames after the first.
    const auto steps = std::coroutine_handle<RoutinePromise>::from_address(iterator.Address());
    for (steps.resume(); !steps.done(); steps.resume()) co_await NextFrame();
    finishCallback.Call();
}

// Polls only for completion, not for the outcome, so the callback has to find out itself whether
// the operation failed.
template <class IsDone>
Routine WaitFor(IsDone isDone, Action finishCallback) {
    while (!isDone()) co_await NextFrame();
    finishCallback.Call();
}

RoutineHandle Start(Routine routine) {
    AsyncOperationExtension::Initialize();
    return asyncOperationBehaviour->StartRoutine(std::move(routine));
}

}  // namespace

RoutineHandle AsyncOperationExtension::StartCoroutine(Routine iterator, Action finishCallback) {
    return Start(Advance(std::move(iterator), std::move(finishCallback)));
}

RoutineHandle AsyncOperationExtension::StartCoroutine(Task<> operation, Action finishCallback) {
    return Start(WaitFor([operation] { return operation.await_ready(); }, std::move(finishCallback)));
}

RoutineHandle AsyncOperationExtension::StartCoroutine(std::shared_ptr<WebRequest> webRequest, Action finishCallback) {
    // The captured pointer keeps the request alive while it is polled, even if the caller drops
    // its own.
    return Start(WaitFor([webRequest] { return webRequest->IsDone(); }, std::move(finishCallback)));
}

void AsyncOperationExtension::StopCoroutine(const RoutineHandle& routine) {
    // Before the first start there is no behaviour, and so nothing to stop.
    if (asyncOperationBehaviour) asyncOperationBehaviour->StopRoutine(routine);
}

void AsyncOperationExtension::Initialize() {
    if (!asyncOperationBehaviour)
        asyncOperationBehaviour = SceneObject::Create("AsyncOperationExtensionCoroutine")->AddComponent<AsyncOperationBehaviour>();
}

}  // namespace Modules::General
