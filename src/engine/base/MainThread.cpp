#include "engine/base/MainThread.h"

#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"

namespace Engine {

namespace {

const std::thread::id mainThread = std::this_thread::get_id();  // static objects are made on it

struct Posted {
    std::mutex mutex;
    std::vector<Action> waiting;
    std::vector<Action> running;
};
Posted& State() {
    static auto* state = new Posted();
    return *state;
}

const Statics::Reset reset{[] {
    std::lock_guard lock(State().mutex);
    State().waiting.clear();
}};

}  // namespace

bool MainThread::IsCurrent() { return std::this_thread::get_id() == mainThread; }

void MainThread::Post(Action work) {
    std::lock_guard lock(State().mutex);
    State().waiting.push_back(std::move(work));
}

void MainThread::RunPosted() {
    Posted& state = State();
    {
        std::lock_guard lock(state.mutex);
        if (state.waiting.empty()) return;
        state.running.swap(state.waiting);
    }
    for (const Action& work : state.running) Guarded("posted work", nullptr, [&] { work(); });
    state.running.clear();
}

}  // namespace Engine
