/*
 * Three special steps of a flow that end through CloseState: one when the service queue completes,
 * one when the rating popup exits or can't be shown, and one at once. CloseState may be called
 * within OnEnter, as the sequencer then holds back the next state until the entry is over.
 */
#include "uikit/flow/FlowStates.h"

#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "framework/startup/InitializationQueue.h"
#include "uikit/RateUsPopup.h"
#include "uikit/flow/DataStateService.h"

namespace Modules::UiKit::FlowKit {

using namespace Engine;
using General::InitializationQueue;

// ---- LoaderState

void LoaderState::OnEnter() {
    loaderInstance = Instantiate(Resources::Load<SceneObject>(PrefabAlias));
    InitializationQueue::Instance()
        .SetOnComplete({this, &LoaderState::CloseState})
        .SetOnError({this, &LoaderState::Queue_OnError})
        .Apply(General::InitializationQueueConfiguration::Instance());
}

void LoaderState::OnExit() {
    SequencerState::OnExit();
    Destroy(loaderInstance);
}

void LoaderState::Queue_OnError(General::IRegisterable* service, General::InitializationStatus status) {
    const Object* object = AsObject(service);
    Log::Error("Initialization failed on {} with {}.", object ? TypeOfObject(*object).FullName() : "", EnumName(status));
}

// ---- RateUsState

void RateUsState::OnEnter() {
    SequencerState::OnEnter();
    RateUsPopup::OnExit().Remove(this, &RateUsState::CloseState);  // if it was suspended, and now starts again
    RateUsPopup::OnExit().Add(this, &RateUsState::CloseState);
    if (!RateUsPopup::Show()) CloseState();
}

void RateUsState::OnExit() {
    RateUsPopup::OnExit().Remove(this, &RateUsState::CloseState);
    SequencerState::OnExit();
}

// ---- RunsCounterState

void RunsCounterState::OnEnter() {
    // The count goes up before closing, because CloseState may check the conditions of the
    // outgoing transitions right away, and these may read it. The data service must be set before
    // the state is entered.
    data->Set(RUNS_KEY, data->Get<int>(RUNS_KEY) + 1);
    CloseState();
}

}  // namespace Modules::UiKit::FlowKit
