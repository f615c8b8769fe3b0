#pragma once
#include "engine/base/Task.h"

namespace Engine {

/// The thread pool for work off the main thread.
class Workers {
public:
    /// Runs a function on the pool. The task gets its result or its exception.
    template <class F>
    static auto Run(F work) -> Task<std::invoke_result_t<F>> {
        TaskSource<std::invoke_result_t<F>> source;
        Add(MakeJob(source, std::move(work)));
        return source.GetTask();
    }

    /// Calls work(i) for every i below count, on this thread and on free threads of the pool. Returns when all
    /// are done; `work` must not throw.
    static void ForEach(size_t count, const std::function<void(size_t)>& work);

    /// Fire-and-forget. Errors are logged.
    static void Add(Action work);

private:
    friend class WorkerQueue;
    /// Runs the work and passes its result or exception to the source.
    template <class T, class F>
    static Action MakeJob(const TaskSource<T>& source, F work) {
        return [source, work = std::move(work)]() mutable {
            try {
                if constexpr (std::is_void_v<T>) {
                    work();
                    source.SetResult();
                } else {
                    source.SetResult(work());
                }
            } catch (...) {
                source.SetError(std::current_exception());
            }
        };
    }
};

/// Runs work off the main thread, one item at a time and in order. Destroying the queue doesn't cancel the work
/// in it.
class WorkerQueue {
public:
    WorkerQueue();

    template <class F>
    auto Run(F work) -> Task<std::invoke_result_t<F>> {
        TaskSource<std::invoke_result_t<F>> source;
        Add(Workers::MakeJob(source, std::move(work)));
        return source.GetTask();
    }

    /// Blocks until everything queued so far is done. For shutdown.
    void Finish();

private:
    struct State;
    void Add(Action work);
    std::shared_ptr<State> state;
};

}  // namespace Engine
