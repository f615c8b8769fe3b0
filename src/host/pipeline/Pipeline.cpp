#include "host/pipeline/Pipeline.h"

#include "engine/base/Log.h"
#include "framework/events/EventAggregator.h"

namespace Modules::Vessik::Pipeline {

using namespace Engine;

std::exception_ptr PipelineBase::Exceptions() const { return std::make_exception_ptr(Foundation::Ioc::AggregateError(exceptions)); }

void PipelineBase::Begin() {
    if (status > PipelineStatus::WaitingToRun) throw InvalidOperationError("The pipeline is already awaiting execution.");
    status = PipelineStatus::Running;
}

PipelineStatus PipelineBase::End() {
    status = isCancellationRequested ? PipelineStatus::Canceled : hasFailedTasks ? PipelineStatus::Failed : PipelineStatus::Succeeded;
    return status;
}

bool PipelineBase::ShouldRun(PipelineTaskRunCase runCase) const {
    const auto includes = [&](PipelineTaskRunCase flag) { return (static_cast<int>(runCase) & static_cast<int>(flag)) != 0; };
    return (!hasFailedTasks || includes(PipelineTaskRunCase::OnFailure)) &&
           (!isCancellationRequested || includes(PipelineTaskRunCase::OnCancel));
}

PipelineTaskStatus PipelineBase::RecordFailure() {
    LogCurrentException("A task of a pipeline");
    RegisterException(std::current_exception());
    return PipelineTaskStatus::Failed;
}

}  // namespace Modules::Vessik::Pipeline
