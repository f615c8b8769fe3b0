#pragma once
#include "host/pipeline/PipelineExecutor.h"

namespace Modules::Vessik::Pipeline {

/// Builds a pipeline:
///
///     PipelineBuilder::Create().AddTask(load).AddTask(clean).BuildAndSubmit();
///
/// All pipelines of a builder share one queue of tasks: the first one to run takes everything added so far.
template <class T>
class PipelineBuilderOf {
public:
    explicit PipelineBuilderOf(std::shared_ptr<T> context) : Context(std::move(context)) {}

    const std::shared_ptr<T> Context;
    IPipelineExecutor<PipelineBase>* Executor = nullptr;  // null: PipelineExecutor::Instance()

    PipelineBuilderOf& SetExecutor(IPipelineExecutor<PipelineBase>* value) { return Executor = value, *this; }
    PipelineBuilderOf& AddTask(PipelineTaskPtr<T> task) { return tasks->push_back(std::move(task)), *this; }
    std::shared_ptr<Pipeline<T>> Build() const { return std::make_shared<Pipeline<T>>(Context, tasks); }
    std::shared_ptr<Pipeline<T>> BuildAndSubmit() const {
        const auto pipeline = Build();
        (Executor ? *Executor : PipelineExecutor::Instance()).Add(pipeline);
        return pipeline;
    }

private:
    const std::shared_ptr<typename Pipeline<T>::Queue> tasks = std::make_shared<typename Pipeline<T>::Queue>();
};

class PipelineBuilder {
public:
    static PipelineBuilderOf<IPipelineContext> Create() {
        return PipelineBuilderOf<IPipelineContext>(std::make_shared<NullPipelineContext>());
    }
    template <class T>
    static PipelineBuilderOf<T> Create(std::shared_ptr<T> context = std::make_shared<T>()) {
        return PipelineBuilderOf<T>(std::move(context));
    }
};

}  // namespace Modules::Vessik::Pipeline
