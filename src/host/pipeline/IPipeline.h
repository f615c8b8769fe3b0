#pragma once
#include "engine/base/Enum.h"
#include "engine/base/Task.h"

namespace Modules::Vessik::Pipeline {

enum class PipelineStatus { None, WaitingToRun, Running, Succeeded, Failed, Canceled };
REFLECT_ENUM(PipelineStatus, None, WaitingToRun, Running, Succeeded, Failed, Canceled)

/// After what a task still runs. Where nothing has failed and nobody has cancelled, every task does.
enum class PipelineTaskRunCase { None = 0, OnSuccess = 1, OnFailure = 2, OnCancel = 4, Always = 7 };
REFLECT_ENUM(PipelineTaskRunCase, None, OnSuccess, OnFailure, OnCancel, Always)

enum class PipelineTaskStatus { None, Succeeded, Failed, Canceled };
REFLECT_ENUM(PipelineTaskStatus, None, Succeeded, Failed, Canceled)

/// What the tasks of a pipeline share.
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
    /// The task that runs goes on to its end.
    virtual void Cancel() = 0;
};

/// A pipeline that knows its context.
template <class T>
class IPipelineOf : public virtual IPipeline {
public:
    virtual T& Context() const = 0;
};

class IExecutablePipeline : public virtual IPipeline {
public:
    /// Once.
    virtual Engine::Task<PipelineStatus> ExecuteAsync() = 0;
};

template <class T>
class IPipelineTask {
public:
    virtual ~IPipelineTask() = default;
    virtual PipelineTaskRunCase RunCase() const = 0;
    virtual PipelineTaskStatus Status() const = 0;
    /// Called for all tasks before the first of them runs.
    virtual void Prepare(IPipelineOf<T>& pipeline) = 0;
    virtual Engine::Task<PipelineTaskStatus> ExecuteAsync(IPipelineOf<T>& pipeline, T& context) = 0;
};
template <class T>
using PipelineTaskPtr = std::shared_ptr<IPipelineTask<T>>;

}  // namespace Modules::Vessik::Pipeline
