/*
 * Runs work on a few shared threads that take items from one list. ForEach spreads indices over
 * them and the calling thread. WorkerQueue uses the same threads but keeps at most one RunAll
 * scheduled, so that its items run one after the other.
 */
#include "engine/base/Workers.h"

#include <condition_variable>
#include <deque>
#include <thread>

#include "engine/base/Log.h"

namespace Engine {

namespace {

class Pool {
public:
    Pool() {
        const unsigned count = std::max(2u, std::min(4u, std::thread::hardware_concurrency()));
        for (unsigned i = 0; i < count; ++i) std::thread([this] { Loop(); }).detach();
    }
    void Add(Action work) {
        {
            std::lock_guard lock(mutex);
            waiting.push_back(std::move(work));
        }
        ready.notify_one();
    }

private:
    [[noreturn]] void Loop() {
        for (;;) {
            Action work;
            {
                std::unique_lock lock(mutex);
                ready.wait(lock, [this] { return !waiting.empty(); });
                work = std::move(waiting.front());
                waiting.pop_front();
            }
            // Outside the lock, so that other threads can take items and the work itself can add
            // some.
            Guarded("background work", nullptr, [&] { work(); });
        }
    }

    std::mutex mutex;
    std::condition_variable ready;
    std::deque<Action> waiting;
};

}  // namespace

void Workers::Add(Action work) {
    static auto* pool = new Pool();  // its threads run until the program ends
    pool->Add(std::move(work));
}

void Workers::ForEach(size_t count, const std::function<void(size_t)>& work) {
    struct Shared {
        std::atomic<size_t> next{0}, done{0};
    };
    // Shared, because a late helper still increments next after ForEach has returned.
    const auto shared = std::make_shared<Shared>();
    // A helper that starts late finds no index left and never touches `work`, which may already be destroyed.
    const auto help = [shared, count, &work] {
        for (size_t i = shared->next++; i < count; i = shared->next++) {
            work(i);
            if (++shared->done == count) shared->done.notify_all();
        }
    };
    // This thread takes indices too, so the call completes even if the whole pool is busy. Count 3
    // adds two helpers, 10 adds three, 0 or 1 none.
    for (size_t i = 1; i < std::min<size_t>(count, 4); ++i) Add(help);
    help();
    for (size_t done = shared->done; done < count; done = shared->done) shared->done.wait(done);
}

struct WorkerQueue::State {
    std::mutex mutex;
    std::deque<Action> waiting;
    bool isRunning = false;  // scheduled or running on the pool

    void RunAll() {
        for (;;) {
            Action work;
            {
                std::lock_guard lock(mutex);
                // Decided under the same lock as in Add: a new item is either seen here or finds
                // isRunning false and schedules another run.
                isRunning = !waiting.empty();
                if (!isRunning) return;
                work = std::move(waiting.front());
                waiting.pop_front();
            }
            Guarded("queued work", nullptr, [&] { work(); });
        }
    }
};

WorkerQueue::WorkerQueue() : state(std::make_shared<State>()) {}

void WorkerQueue::Add(Action work) {
    std::lock_guard lock(state->mutex);
    state->waiting.push_back(std::move(work));
    // The captured pointer keeps the state alive until the waiting items are done, even if the
    // WorkerQueue is destroyed.
    if (!std::exchange(state->isRunning, true)) Workers::Add([state = state] { state->RunAll(); });
}

// Waits for a marker item, which runs after everything queued before it. Don't call it from work
// on this same queue: the marker can't start before that work ends.
void WorkerQueue::Finish() {
    std::atomic<bool> isDone{false};
    Add([&] {
        isDone = true;
        isDone.notify_all();
    });
    isDone.wait(false);
}

}  // namespace Engine
