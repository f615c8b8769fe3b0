#pragma once
#include <deque>

#include "host/pipeline/IPipeline.h"

namespace Modules::Vessik::Pipeline {

class PipelineBase : public Engine::Object, public IExecutablePipeline {
public:
    PipelineStatus Status() const override { return status; }
    bool IsCompleted() const override { return status >= PipelineStatus::Succeeded; }
    bool IsCancellationRequested() const override { return isCancellationRequested; }
    bool HasFailedTasks() const override { return hasFailedTasks; }
    void RegisterException(std::exception_ptr exception) override { exceptions.push_back(std::move(exception)); }
    void Cancel() override { isCancellationRequested = true; }

    /// An AggregateError with all recorded errors.
    std::exception_ptr Exceptions() const;

protected:
    /// Throws an invalid-operation error if it has already run.
    void Begin();
    PipelineStatus End();
    /// True if a task with this run case should run in the current state.
    bool ShouldRun(PipelineTaskRunCase runCase) const;
    /// Logs and records the exception being handled.
    PipelineTaskStatus RecordFailure();

    bool hasFailedTasks = false;

private:
    friend class PipelineExecutor;
    std::vector<std::exception_ptr> exceptions;
    PipelineStatus status = PipelineStatus::None;
    bool isCancellationRequested = false;
};

/// Runs its tasks one after another. After a failure, each remaining task's run case decides whether it still runs.
template <class T>
class Pipeline final : public PipelineBase, public IPipelineOf<T>, public std::enable_shared_from_this<Pipeline<T>> {
public:
    using Queue = std::deque<PipelineTaskPtr<T>>;

    Pipeline(std::shared_ptr<T> context, Queue tasks) : Pipeline(std::move(context), std::make_shared<Queue>(std::move(tasks))) {}
    /// Shares the queue of tasks: see PipelineBuilderOf.
    Pipeline(std::shared_ptr<T> context, std::shared_ptr<Queue> tasks) : tasksQueue(std::move(tasks)), context(std::move(context)) {}

    T& Context() const override { return *context; }

    Engine::Task<PipelineStatus> ExecuteAsync() override {
        const auto self = this->weak_from_this().lock();  // keeps the pipeline alive until it has finished
        Begin();
        for (const PipelineTaskPtr<T>& task : Queue(*tasksQueue)) task->Prepare(*this);
        while (!tasksQueue->empty()) {
            const PipelineTaskPtr<T> task = tasksQueue->front();
            tasksQueue->pop_front();
            const PipelineTaskStatus result = co_await ExecuteTaskAsync(task);
            if (result == PipelineTaskStatus::Failed) hasFailedTasks = true;
        }
        co_return End();
    }

private:
    Engine::Task<PipelineTaskStatus> ExecuteTaskAsync(PipelineTaskPtr<T> task) {
        if (!ShouldRun(task->RunCase())) co_return PipelineTaskStatus::None;
        try {
            const PipelineTaskStatus result = co_await task->ExecuteAsync(*this, *context);
            co_return result;
        } catch (...) {
            co_return RecordFailure();
        }
    }

    const std::shared_ptr<Queue> tasksQueue;
    const std::shared_ptr<T> context;
};

}  // namespace Modules::Vessik::Pipeline
