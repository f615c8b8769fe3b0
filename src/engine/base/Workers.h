#pragma once
#include "engine/base/Task.h"

namespace Engine {

/// The threads that take work off the main thread.
class Workers {
public:
    /// Runs work on a thread of the pool. Its result and its errors are those of the task.
    template <class F>
    static auto Run(F work) -> Task<std::invoke_result_t<F>> {
        TaskSource<std::invoke_result_t<F>> source;
        Add(JobOf(source, std::move(work)));
        return source.GetTask();
    }

    /// Calls work(i) for every number below count, on this thread and on those of the pool that are free.
    /// Returns when all is done; the work must not throw.
    static void ForEach(size_t count, const std::function<void(size_t)>& work);

    /// For work that nobody awaits. An error in it is logged.
    static void Add(Action work);

private:
    friend class WorkerQueue;
    template <class T, class F>
    static Action JobOf(const TaskSource<T>& source, F work) {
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

/// Does its work off the main thread, one piece after the other, in the order in which it was handed in.
/// What was handed in is done even when the queue has gone.
class WorkerQueue {
public:
    WorkerQueue();

    template <class F>
    auto Run(F work) -> Task<std::invoke_result_t<F>> {
        TaskSource<std::invoke_result_t<F>> source;
        Add(Workers::JobOf(source, std::move(work)));
        return source.GetTask();
    }

    /// Blocks until everything handed in so far is done: for the end of the program.
    void Finish();

private:
    struct State;
    void Add(Action work);
    std::shared_ptr<State> state;
};

}  // namespace Engine
