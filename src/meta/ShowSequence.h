#pragma once
#include <memory>
#include <vector>

#include "engine/base/Event.h"

namespace Modules::Meta {

/// A step of a show. It reports when the next one may start.
class SequenceStepBase : public Engine::Object {
public:
    Engine::Event<SequenceStepBase*> Completed;

    virtual void Run() = 0;
    /// Removes its subscriptions and stops its timers. Also called if the step has finished or never started.
    virtual void Dispose() {}

protected:
    void FireCompletedEvent() { Completed.Raise(this); }
};

/// A show: steps that run one after another. It can be aborted at any time. If a step fails, all but the last one are
/// skipped, so that the player can continue.
class ShowSequence final : public Engine::Object, public std::enable_shared_from_this<ShowSequence> {
public:
    void AddStep(std::unique_ptr<SequenceStepBase> step);
    void AddStep(Engine::Action action);
    template <class Step, class... Args>
    void Add(Args&&... args) {
        AddStep(std::make_unique<Step>(std::forward<Args>(args)...));
    }

    void Run();
    /// Aborts the show if it hasn't finished.
    void Dispose();
    /// True once all steps have finished without a failure.
    bool IsComplete() const { return stepIndex == steps.size() && !hasFailed; }
    bool HasFailed() const { return hasFailed; }

private:
    void RunStep();
    void Step_Completed(SequenceStepBase* step);

    std::vector<std::unique_ptr<SequenceStepBase>> steps;
    size_t stepIndex = 0;
    bool hasRunStarted = false;
    bool hasFailed = false;
};

}  // namespace Modules::Meta
