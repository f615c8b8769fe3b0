#pragma once
#include "engine/base/Enum.h"
#include "engine/base/Task.h"

namespace Modules::Vessik::Pipeline {

enum class PipelineStatus { None, WaitingToRun, Running, Succeeded, Failed, Canceled };
REFLECT_ENUM(PipelineStatus, None, WaitingToRun, Running, Succeeded, Failed, Canceled)

/// Whether a task still runs after a failure or a cancellation. As long as there is neither, all tasks run.
enum class PipelineTaskRunCase { None = 0, OnSuccess = 1, OnFailure = 2, OnCancel = 4, Always = 7 };
REFLECT_ENUM(PipelineTaskRunCase, None, OnSuccess, OnFailure, OnCancel, Always)

enum class PipelineTaskStatus { None, Succeeded, Failed, Canceled };
REFLECT_ENUM(PipelineTaskStatus, None, Succeeded, Failed, Canceled)

/// State shared by the tasks of a pipeline.
class IPipelineContext {
public:
    virtual ~IPipelineContext() = default;
};
class NullPipelineContext final : public IPipelineContext {};

class IPipeline {
public:
    virtual ~IPipeline() = default;
    virtual PipelineStatus Status() const = 0;
    virtual bool IsCompleted() const = 0;
    virtual bool IsCancellationRequested() const = 0;
    virtual bool HasFailedTasks() const = 0;
    virtual void RegisterException(std::exception_ptr exception) = 0;
    /// The current task still finishes.
    virtual void Cancel() = 0;
};

/// A pipeline with a typed context.
template <class T>
class IPipelineOf : public virtual IPipeline {
public:
    virtual T& Context() const = 0;
};

class IExecutablePipeline : public virtual IPipeline {
public:
    /// Can only be called once.
    virtual Engine::Task<PipelineStatus> ExecuteAsync() = 0;
};

template <class T>
class IPipelineTask {
public:
    virtual ~IPipelineTask() = default;
    virtual PipelineTaskRunCase RunCase() const = 0;
    virtual PipelineTaskStatus Status() const = 0;
    /// Called for all tasks before the first one runs.
    virtual void Prepare(IPipelineOf<T>& pipeline) = 0;
    virtual Engine::Task<PipelineTaskStatus> ExecuteAsync(IPipelineOf<T>& pipeline, T& context) = 0;
};
template <class T>
using PipelineTaskPtr = std::shared_ptr<IPipelineTask<T>>;

}  // namespace Modules::Vessik::Pipeline
