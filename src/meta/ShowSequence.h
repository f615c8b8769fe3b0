#pragma once
#include <memory>
#include <vector>

#include "engine/base/Event.h"

namespace Modules::Meta {

/// One thing that happens in a show. It tells when the next one may begin.
class SequenceStepBase : public Engine::Object {
public:
    Engine::Event<SequenceStepBase*> Completed;

    virtual void Run() = 0;
    /// Lets go of whatever it waits for. Also called when it has ended, or has never begun.
    virtual void Dispose() {}

protected:
    void FireCompletedEvent() { Completed.Raise(this); }
};

/// A show: steps one after the other. It may be given up at any moment. After a step that fails comes the last one,
/// which leads on.
class ShowSequence final : public Engine::Object, public std::enable_shared_from_this<ShowSequence> {
public:
    void AddStep(std::unique_ptr<SequenceStepBase> step);
    void AddStep(Engine::Action action);
    template <class Step, class... Args>
    void Add(Args&&... args) {
        AddStep(std::make_unique<Step>(std::forward<Args>(args)...));
    }

    void Run();
    void Dispose();
    /// With all its steps.
    bool IsOver() const { return stepIndex == steps.size() && !hasFailed; }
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
