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

/// Runs pipelines one after another, in the order in which they came.
class PipelineExecutor final : public Engine::Object, public IPipelineExecutor<PipelineBase> {
public:
    /// The one that all share who have none of their own.
    static PipelineExecutor& Instance();

    bool IsRunning() const override { return isRunning; }
    /// An invalid-operation error for one that has been added or has run before.
    void Add(const std::shared_ptr<PipelineBase>& pipeline) override;
    void Execute();

private:
    void RunNext();

    std::deque<std::shared_ptr<PipelineBase>> pipelines;
    bool isRunning = false;
};

}  // namespace Modules::Vessik::Pipeline
