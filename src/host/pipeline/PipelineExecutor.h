#pragma once
#include "host/pipeline/Pipeline.h"

namespace Modules::Vessik::Pipeline {

template <class T>
class IPipelineExecutor {
public:
    virtual ~IPipelineExecutor() = default;
    virtual bool IsRunning() const = 0;
    virtual void Add(const std::shared_ptr<T>& pipeline) = 0;
};

/// Runs pipelines one after another, in the order they were added.
class PipelineExecutor final : public Engine::Object, public IPipelineExecutor<PipelineBase> {
public:
    /// The default executor, used by builders that don't set one.
    static PipelineExecutor& Instance();

    bool IsRunning() const override { return isRunning; }
    /// Throws an invalid-operation error if the pipeline was already added or has run.
    void Add(const std::shared_ptr<PipelineBase>& pipeline) override;
    void Execute();

private:
    void RunNext();

    std::deque<std::shared_ptr<PipelineBase>> pipelines;
    bool isRunning = false;
};

}  // namespace Modules::Vessik::Pipeline
