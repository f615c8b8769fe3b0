/*
 * Waits for groups of tasks and spreads work over a small thread pool. Enqueue hands work to the
 * pool's queue, from which its threads take it in order of arrival. ForEach shares out indices
 * between the calling thread and up to three queued helpers, and returns once all indices are
 * done.
 */
#include "engine/base/Task.h"

#include <condition_variable>
#include <deque>
#include <thread>

#include "engine/base/Log.h"

namespace Engine {

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr first;
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            // Keeps the first error in list order and goes on waiting, so the tasks have all
            // finished before it is rethrown.
            if (!first) first = std::current_exception();
        }
    }
    if (first) std::rethrow_exception(first);
}

namespace {

class Pool {
public:
    Pool() {
        // Two to four threads; hardware_concurrency may return 0 if the number is unknown.
        const unsigned count = std::max(2u, std::min(4u, std::thread::hardware_concurrency()));
        for (unsigned i = 0; i < count; ++i) std::thread([this] { Loop(); }).detach();
    }
    void Add(std::function<void()> work) {
        {
            std::lock_guard lock(mutex);
            waiting.push_back(std::move(work));
        }
        ready.notify_one();
    }

private:
    [[noreturn]] void Loop() {
        for (;;) {
            std::function<void()> work;
            {
                std::unique_lock lock(mutex);
                ready.wait(lock, [this] { return !waiting.empty(); });
                work = std::move(waiting.front());
                waiting.pop_front();
            }
            // Runs after the lock is released, so that other threads can take work and this work
            // can add more.
            Guarded("work in the pool", nullptr, work);
        }
    }

    std::mutex mutex;
    std::condition_variable ready;
    std::deque<std::function<void()>> waiting;
};

}  // namespace

void Workers::Enqueue(std::function<void()> work) {
    static auto* pool = new Pool();  // its threads run to the end of the program
    pool->Add(std::move(work));
}

void Workers::ForEach(size_t count, const std::function<void(size_t)>& work) {
    struct Shared {
        std::atomic<size_t> next{0}, done{0};
    };
    const auto shared = std::make_shared<Shared>();
    // A helper that comes late finds no number left and never looks at the work, which may be gone by then.
    const auto help = [shared, count, &work] {
        for (size_t i = shared->next++; i < count; i = shared->next++) {
            work(i);
            if (++shared->done == count) shared->done.notify_all();
        }
    };
    // The caller takes part too, so a count of 3 queues two helpers, and a count of 0 or 1 none.
    for (size_t i = 1; i < std::min<size_t>(count, 4); ++i) Enqueue(help);
    help();
    // The caller may run out of indices while helpers are still busy with theirs. The loop reads
    // the counter again after each wake-up.
    for (size_t done = shared->done; done < count; done = shared->done) shared->done.wait(done);
}

}  // namespace Engine
