#include "platform/desktop/PluginThread.h"

#include <condition_variable>
#include <map>
#include <thread>

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"

namespace Ostrakit {

using namespace Engine;

namespace {

using Work = std::function<void()>;

thread_local bool isPluginThread = false;

/// The thread's work, sorted by due time. 0 means immediately.
class Queue {
public:
    void Start() {
        std::thread([this] { Loop(); }).detach();  // runs until the program ends
    }

    void Add(double due, Work work) {
        {
            std::lock_guard lock(mutex);
            waiting.emplace(due, std::move(work));
        }
        changed.notify_one();
    }

    /// Waits until nothing due is left. On a driven clock, work only runs during this call. Otherwise, the frame in
    /// which a callback arrives would depend on the machine's speed.
    void Wait() {
        std::unique_lock lock(mutex);
        ++waiters;
        changed.notify_one();
        idle.wait(lock, [this] { return !isBusy && !HasDue(); });
        --waiters;
    }

    void Clear() {
        std::unique_lock lock(mutex);
        do {  // work may add more
            waiting.clear();
            idle.wait(lock, [this] { return !isBusy; });
        } while (!waiting.empty());
    }

private:
    bool HasDue() const { return !waiting.empty() && (waiting.begin()->first <= 0 || waiting.begin()->first <= Time::RealSinceStart()); }

    bool MayRun() const { return HasDue() && (waiters > 0 || !Time::IsDriven()); }

    void WaitForDue(std::unique_lock<std::mutex>& lock) {
        while (!MayRun()) {
            if (waiting.empty() || Time::IsDriven()) changed.wait(lock);
            else changed.wait_for(lock, std::chrono::duration<double>(waiting.begin()->first - Time::RealSinceStart()));
        }
    }

    [[noreturn]] void Loop() {
        isPluginThread = true;
        std::unique_lock lock(mutex);
        for (;;) {
            WaitForDue(lock);
            auto next = waiting.extract(waiting.begin());
            isBusy = true;
            lock.unlock();
            Guarded("plug-in thread", nullptr, next.mapped());
            next = {};  // release its captures before reporting it as finished
            lock.lock();
            isBusy = false;
            if (!HasDue()) idle.notify_all();
        }
    }

    std::mutex mutex;
    std::condition_variable changed, idle;
    std::multimap<double, Work> waiting;
    bool isBusy = false;
    int waiters = 0;
};

std::atomic<Queue*> started{nullptr};

Queue& TheQueue() {
    static Queue* queue = [] {
        auto* created = new Queue();
        created->Start();
        started = created;
        return created;
    }();
    return *queue;
}

const FrameLoop::Hook hook{[] {
    if (Time::IsDriven() && started) TheQueue().Wait();
}};

// The plug-in stores data on this thread, so wait for it before the program ends or may be killed.
const Program::AtLoad saving{[] {
    Program::Saving().Add([] {
        if (started && (Program::IsMinimised() || Program::IsQuitting())) PluginThread::RunAndWait([] {});
    });
}};

const Statics::Reset reset{[] {
    if (started) TheQueue().Clear();
}};

}  // namespace

void PluginThread::Post(Work work) { TheQueue().Add(0, std::move(work)); }
void PluginThread::PostDelayed(double seconds, Work work) { TheQueue().Add(Time::RealSinceStart() + seconds, std::move(work)); }

void PluginThread::RunAndWait(Work work) {
    if (IsCurrent()) return work();
    Post(std::move(work));
    TheQueue().Wait();
}

bool PluginThread::IsCurrent() { return isPluginThread; }

}  // namespace Ostrakit
