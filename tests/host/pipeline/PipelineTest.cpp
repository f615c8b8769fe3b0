/*
 * Runs small pipelines of recording tasks and checks which tasks run, in what order and with which
 * final status. The fixture gathers tasks through Add(), and Step's ExecuteAsync writes the task's
 * name into the context that the builder holds, which the tests compare afterwards. That context
 * outlives a single Build(), so the names from several pipelines add up in it until a test clears
 * them.
 */
#include "engine/EngineTest.h"
#include "framework/events/EventAggregator.h"
#include "host/pipeline/PipelineBuilder.h"

using namespace Engine;
using namespace Modules::Vessik::Pipeline;
using TaskRunCase = PipelineTaskRunCase;
using testing::ElementsAre;

namespace {

struct Context {
    std::vector<std::string> steps;
};

struct Step : IPipelineTask<Context> {
    Step(std::string name, TaskRunCase runCase, std::function<void(IPipeline&)> action = {})
        : name(std::move(name)), runCase(runCase), action(std::move(action)) {}
    std::string name;
    TaskRunCase runCase;
    std::function<void(IPipeline&)> action;

    TaskRunCase RunCase() const override { return runCase; }
    PipelineTaskStatus Status() const override { return PipelineTaskStatus::None; }
    void Prepare(IPipelineOf<Context>&) override {}
    Task<PipelineTaskStatus> ExecuteAsync(IPipelineOf<Context>& pipeline, Context& context) override {
        // The name is recorded before the action runs, so a task whose action throws still appears
        // in steps.
        context.steps.push_back(name);
        if (action) action(pipeline);
        return Task<PipelineTaskStatus>::FromResult(PipelineTaskStatus::Succeeded);
    }
};

class PipelineTest : public EngineTest {
protected:
    PipelineBuilderOf<Context> builder = PipelineBuilder::Create<Context>();
    void Add(const std::string& name, TaskRunCase runCase, std::function<void(IPipeline&)> action = {}) {
        builder.AddTask(std::make_shared<Step>(name, runCase, std::move(action)));
    }
    static void Fail(IPipeline&) { throw Error("broken"); }
};

}  // namespace

// The first task throws, so "on success" is skipped while "on failure" still runs.
TEST_F(PipelineTest, RunCaseDecidesWhichTasksRun) {
    Add("always", TaskRunCase::Always, &Fail);
    Add("on success", TaskRunCase::OnSuccess);
    Add("on failure", TaskRunCase::OnFailure);
    ExpectLog("broken");
    const auto pipeline = builder.Build();
    EXPECT_EQ(pipeline->ExecuteAsync().Result(), PipelineStatus::Failed);
    EXPECT_THAT(builder.Context->steps, ElementsAre("always", "on failure"));
    // The task's error arrives wrapped in an AggregateError, and a finished pipeline refuses to
    // run again.
    EXPECT_THROW(std::rethrow_exception(pipeline->Exceptions()), Foundation::Ioc::AggregateError);
    EXPECT_THROW(pipeline->ExecuteAsync().Result(), InvalidOperationError);

    // The next Build() doesn't repeat the tasks of the first one, but the context is still the
    // same object and has to be emptied.
    builder.Context->steps.clear();
    Add("on failure", TaskRunCase::OnFailure, [](IPipeline& each) { each.Cancel(); });  // without a failure, all tasks run
    Add("on success", TaskRunCase::OnSuccess);
    Add("on cancel", TaskRunCase::OnCancel);
    // The first task cancels the pipeline from inside, so "on success" is skipped and "on cancel"
    // runs.
    EXPECT_EQ(builder.Build()->ExecuteAsync().Result(), PipelineStatus::Canceled);
    EXPECT_THAT(builder.Context->steps, ElementsAre("on failure", "on cancel"));
}

TEST_F(PipelineTest, FinishesWithoutReferences) {
    struct Slow : Step {
        using Step::Step;
        TaskSource<PipelineTaskStatus> end;
        // Records no name and ends only when the test sets the result, so steps holds just "next".
        Task<PipelineTaskStatus> ExecuteAsync(IPipelineOf<Context>&, Context&) override { return end.GetTask(); }
    };
    const auto slow = std::make_shared<Slow>("slow", TaskRunCase::Always);
    builder.AddTask(slow);
    Add("next", TaskRunCase::Always);
    // The pointer from Build() is gone after this line and only the task is kept. The pipeline has
    // to stay alive while "slow" is pending, or "next" would never run.
    const auto running = builder.Build()->ExecuteAsync();
    slow->end.SetResult(PipelineTaskStatus::Succeeded);
    EXPECT_EQ(running.Result(), PipelineStatus::Succeeded);
    EXPECT_THAT(builder.Context->steps, ElementsAre("next"));
}

TEST_F(PipelineTest, ExecutorRunsPipelinesOneAfterAnother) {
    Add("first", TaskRunCase::Always);
    const auto first = builder.BuildAndSubmit();
    Add("second", TaskRunCase::Always);
    const auto second = builder.BuildAndSubmit();
    // Submitting doesn't run the second pipeline at once; it waits until Run() lets the engine go
    // on.
    EXPECT_EQ(second->Status(), PipelineStatus::WaitingToRun);
    EXPECT_THROW(PipelineExecutor::Instance().Add(first), InvalidOperationError);
    Run(0.1);
    EXPECT_EQ(second->Status(), PipelineStatus::Succeeded);
    EXPECT_THAT(builder.Context->steps, ElementsAre("first", "second"));
    // One pair of messages covers both pipelines, so the executor doesn't stop and start again
    // between them.
    EXPECT_THAT(log, ElementsAre("Executor: Started.", "Executor: Finished."));
}
