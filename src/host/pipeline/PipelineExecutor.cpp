#include "host/pipeline/PipelineExecutor.h"

#include "engine/base/Log.h"
#include "engine/base/Statics.h"

namespace Modules::Vessik::Pipeline {

using namespace Engine;

static std::unique_ptr<PipelineExecutor>& Shared() {
    static auto* instance = new std::unique_ptr<PipelineExecutor>();
    return *instance;
}
static const Statics::Reset reset{[] { Shared() = nullptr; }};

PipelineExecutor& PipelineExecutor::Instance() {
    if (!Shared()) Shared() = std::make_unique<PipelineExecutor>();
    return *Shared();
}

void PipelineExecutor::Add(const std::shared_ptr<PipelineBase>& pipeline) {
    if (pipeline->Status() != PipelineStatus::None)
        throw InvalidOperationError("The pipeline is already added to another pipeline executor");
    pipeline->status = PipelineStatus::WaitingToRun;
    pipelines.push_back(pipeline);
    Execute();
}

void PipelineExecutor::Execute() {
    if (isRunning || pipelines.empty()) return;
    Log::Info("Executor: Started.");
    isRunning = true;
    RunNext();
}

void PipelineExecutor::RunNext() {
    if (pipelines.empty()) {
        Log::Info("Executor: Finished.");
        isRunning = false;
        return;
    }
    const std::shared_ptr<PipelineBase> pipeline = pipelines.front();
    pipelines.pop_front();
    // Posted, since a direct call would overflow the stack if there are many short pipelines.
    pipeline->ExecuteAsync().Then({this, [this, pipeline] { MainThread::Post({this, &PipelineExecutor::RunNext}); }});
}

}  // namespace Modules::Vessik::Pipeline
