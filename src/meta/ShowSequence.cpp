/*
 * Runs the steps in order, each one's Completed event starting the next. The index names the
 * current step, and equals the number of steps once the last has completed.
 */
#include "meta/ShowSequence.h"

#include "engine/base/Log.h"
#include "meta/SequenceSteps.h"

namespace Modules::Meta {

void ShowSequence::AddStep(std::unique_ptr<SequenceStepBase> step) {
    if (hasRunStarted) throw Engine::InvalidOperationError();
    steps.push_back(std::move(step));
}

void ShowSequence::AddStep(Engine::Action action) { Add<ActionSequenceStep>(std::move(action)); }

void ShowSequence::Run() {
    if (hasRunStarted) throw Engine::InvalidOperationError();
    hasRunStarted = true;
    RunStep();
}

void ShowSequence::RunStep() {
    const auto keepAlive = shared_from_this();  // a step may end the show, whose owner then releases it
    // Throws if the show is empty, so at least one step has to be added before Run.
    SequenceStepBase& step = *steps.at(stepIndex);
    step.Completed.Add(this, &ShowSequence::Step_Completed);
    if (Engine::Guarded("A step of a show", this, [&] { step.Run(); })) return;
    hasFailed = true;
    step.Completed.Remove(this, &ShowSequence::Step_Completed);
    if (stepIndex + 1 == steps.size()) return;
    // With five steps, a failure at index 1 continues at index 4.
    stepIndex = steps.size() - 1;
    RunStep();
}

void ShowSequence::Step_Completed(SequenceStepBase* step) {
    step->Completed.Remove(this, &ShowSequence::Step_Completed);
    if (++stepIndex < steps.size()) RunStep();
}

void ShowSequence::Dispose() {
    const auto keepAlive = shared_from_this();
    for (const auto& step : steps) {
        // Unsubscribed first, so that a step which reports completion while being disposed can't
        // start the next one.
        step->Completed.Remove(this, &ShowSequence::Step_Completed);
        step->Dispose();
    }
}

}  // namespace Modules::Meta
