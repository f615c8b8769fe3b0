#include "engine/base/MainThread.h"

#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {

const std::thread::id mainThread = std::this_thread::get_id();  // which also initialises static objects

struct Posted {
    std::mutex mutex;
    std::vector<Action> waiting;
    std::vector<Action> running;          // only used by the main thread
    std::multimap<double, Action> later;  // sorted by due time

    void TakeDue() {
        waiting.swap(running);
        if (later.empty()) return;
        const auto end = later.upper_bound(Time::RealSinceStart());
        for (auto due = later.begin(); due != end; due = later.erase(due)) running.push_back(std::move(due->second));
    }
};
Posted& State() {
    static auto* state = new Posted();
    return *state;
}

const Statics::Reset reset{[] {
    // Repeat until nothing is left, since destroying work cancels tasks, which posts their callbacks.
    for (bool isEmpty = false; !isEmpty;) {
        std::vector<Action> waiting;  // these are destroyed after the lock is released
        std::multimap<double, Action> later;
        std::lock_guard lock(State().mutex);
        waiting.swap(State().waiting);
        later.swap(State().later);
        isEmpty = waiting.empty() && later.empty();
    }
}};

}  // namespace

bool MainThread::IsCurrent() { return std::this_thread::get_id() == mainThread; }

void MainThread::Post(Action work) {
    std::lock_guard lock(State().mutex);
    State().waiting.push_back(std::move(work));
}

void MainThread::PostLater(double seconds, Action work) {
    std::lock_guard lock(State().mutex);
    State().later.emplace(Time::RealSinceStart() + seconds, std::move(work));
}

void MainThread::RunPosted() {
    Posted& state = State();
    {
        std::lock_guard lock(state.mutex);
        state.TakeDue();
    }
    for (const Action& work : state.running) Guarded("posted work", nullptr, [&] { work(); });
    state.running.clear();
}

}  // namespace Engine
