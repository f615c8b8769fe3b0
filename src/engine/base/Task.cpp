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
            if (!first) first = std::current_exception();
        }
    }
    if (first) std::rethrow_exception(first);
}

namespace {

class Pool {
public:
    Pool() {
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

}  // namespace Engine
