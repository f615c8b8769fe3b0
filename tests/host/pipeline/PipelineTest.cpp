#include "engine/EngineTest.h"
#include "framework/events/EventAggregator.h"
#include "host/pipeline/PipelineBuilder.h"

using namespace Engine;
using namespace Modules::Vessik::Pipeline;
using When = PipelineTaskRunCase;
using testing::ElementsAre;

namespace {

struct Context {
    std::vector<std::string> steps;
};

struct Step : IPipelineTask<Context> {
    Step(std::string name, When runCase, std::function<void(IPipeline&)> action = {})
        : name(std::move(name)), runCase(runCase), action(std::move(action)) {}
    std::string name;
    When runCase;
    std::function<void(IPipeline&)> action;

    When RunCase() const override { return runCase; }
    PipelineTaskStatus Status() const override { return PipelineTaskStatus::None; }
    void Prepare(IPipelineOf<Context>&) override {}
    Task<PipelineTaskStatus> ExecuteAsync(IPipelineOf<Context>& pipeline, Context& context) override {
        context.steps.push_back(name);
        if (action) action(pipeline);
        return Task<PipelineTaskStatus>::FromResult(PipelineTaskStatus::Succeeded);
    }
};

class PipelineTest : public EngineTest {
protected:
    PipelineBuilderOf<Context> builder = PipelineBuilder::Create<Context>();
    void Add(const std::string& name, When runCase, std::function<void(IPipeline&)> action = {}) {
        builder.AddTask(std::make_shared<Step>(name, runCase, std::move(action)));
    }
    static void Fail(IPipeline&) { throw Error("broken"); }
};

}  // namespace

TEST_F(PipelineTest, RunCaseDecidesWhichTasksRun) {
    Add("always", When::Always, &Fail);
    Add("on success", When::OnSuccess);
    Add("on failure", When::OnFailure);
    ExpectLog("broken");
    const auto pipeline = builder.Build();
    EXPECT_EQ(pipeline->ExecuteAsync().Result(), PipelineStatus::Failed);
    EXPECT_THAT(builder.Context->steps, ElementsAre("always", "on failure"));
    EXPECT_THROW(std::rethrow_exception(pipeline->Exceptions()), Foundation::Ioc::AggregateError);
    EXPECT_THROW(pipeline->ExecuteAsync().Result(), InvalidOperationError);

    builder.Context->steps.clear();
    Add("on failure", When::OnFailure, [](IPipeline& each) { each.Cancel(); });  // without a failure, all tasks run
    Add("on success", When::OnSuccess);
    Add("on cancel", When::OnCancel);
    EXPECT_EQ(builder.Build()->ExecuteAsync().Result(), PipelineStatus::Canceled);
    EXPECT_THAT(builder.Context->steps, ElementsAre("on failure", "on cancel"));
}

TEST_F(PipelineTest, FinishesWithoutReferences) {
    struct Slow : Step {
        using Step::Step;
        TaskSource<PipelineTaskStatus> end;
        Task<PipelineTaskStatus> ExecuteAsync(IPipelineOf<Context>&, Context&) override { return end.GetTask(); }
    };
    const auto slow = std::make_shared<Slow>("slow", When::Always);
    builder.AddTask(slow);
    Add("next", When::Always);
    const auto running = builder.Build()->ExecuteAsync();
    slow->end.SetResult(PipelineTaskStatus::Succeeded);
    EXPECT_EQ(running.Result(), PipelineStatus::Succeeded);
    EXPECT_THAT(builder.Context->steps, ElementsAre("next"));
}

TEST_F(PipelineTest, ExecutorRunsPipelinesOneAfterAnother) {
    Add("first", When::Always);
    const auto first = builder.BuildAndSubmit();
    Add("second", When::Always);
    const auto second = builder.BuildAndSubmit();
    EXPECT_EQ(second->Status(), PipelineStatus::WaitingToRun);
    EXPECT_THROW(PipelineExecutor::Instance().Add(first), InvalidOperationError);
    Run(0.1);
    EXPECT_EQ(second->Status(), PipelineStatus::Succeeded);
    EXPECT_THAT(builder.Context->steps, ElementsAre("first", "second"));
    EXPECT_THAT(log, ElementsAre("Executor: Started.", "Executor: Finished."));
}
