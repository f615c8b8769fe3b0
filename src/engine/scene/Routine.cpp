/*
 * Keeps the started coroutines in one list and resumes them when their waits are over. Start runs
 * a routine up to its first co_await, which leaves the address of its Wait in the promise; RunAll
 * then asks IsDue about that Wait, resumes what is due and finally removes what has ended.
 * Stopping only ends the Lifetime, so the entry and its coroutine frame stay until that removal.
 */
#include "engine/scene/Routine.h"

#include <algorithm>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/scene/Component.h"

namespace Engine {

namespace {

struct Running {
    Ref<Component> owner;
    Routine routine;
    Lifetime life;
    int lastFrame = 0;  // in which it ran. Its wait starts with the next one.

    void Resume() {
        lastFrame = Time::FrameCount();
        const auto handle = std::coroutine_handle<RoutinePromise>::from_address(routine.Address());
        handle.resume();
        if (handle.done()) life.End();
    }

    // Must be asked at most once per frame, since it counts down the wait: 0.5 seconds at 0.2 per
    // frame leave 0.3, 0.1 and -0.1, so the routine goes on in the third.
    bool IsDue() const {
        Routine::Wait& wait = *std::coroutine_handle<RoutinePromise>::from_address(routine.Address()).promise().wait;
        switch (wait.kind) {
            case Routine::Wait::Kind::Frame:
                return true;
            case Routine::Wait::Kind::Seconds:
                // The second test holds back even an elapsed wait while the time is paused.
                return (wait.left -= Time::Delta()) <= 0 && Time::Delta() > 0;
            case Routine::Wait::Kind::RealSeconds:
                return (wait.left -= Time::UnscaledDelta()) <= 0;
            case Routine::Wait::Kind::Condition: {
                bool met = false;
                // A condition that fails ends the wait, otherwise it could fail again in each
                // frame.
                const bool failed = !Guarded("condition of a routine", owner, [&] { met = wait.condition(); });
                return (met || failed) && !life.HasEnded();  // the condition may have stopped the routine
            }
        }
        return true;
    }
};

/// Stopped routines are only removed at the end of RunAll, since a routine may stop itself while it runs.
std::vector<std::unique_ptr<Running>>& All() {
    static auto* list = new std::vector<std::unique_ptr<Running>>();
    return *list;
}

const Statics::Reset reset{[] { All().clear(); }};

}  // namespace

void Routine::Destroy::operator()(void* coroutine) const { Handle::from_address(coroutine).destroy(); }
// A Wait awaited as a temporary lives in the coroutine's frame, so the pointer holds while the
// routine is suspended.
void Routine::Wait::await_suspend(std::coroutine_handle<RoutinePromise> routine) { routine.promise().wait = this; }
Routine RoutinePromise::get_return_object() { return Routine(std::coroutine_handle<RoutinePromise>::from_promise(*this).address()); }
void RoutinePromise::unhandled_exception() { LogCurrentException("routine", nullptr); }

Routine::Wait Seconds(float seconds) { return {Routine::Wait::Kind::Seconds, seconds, {}}; }
Routine::Wait RealSeconds(float seconds) { return {Routine::Wait::Kind::RealSeconds, seconds, {}}; }
Routine::Wait NextFrame() { return {}; }
Routine::Wait Until(std::function<bool()> condition) { return {Routine::Wait::Kind::Condition, 0, std::move(condition)}; }

RoutineHandle Routines::Start(Component* owner, Routine routine) {
    if (!owner->Owner().IsActiveInHierarchy()) throw InvalidOperationError("A routine needs an active object: " + owner->Owner().Name());
    // Each entry is allocated separately so that this reference survives when the routine starts
    // others and the list grows.
    Running& running = *All().emplace_back(new Running{owner, std::move(routine)});
    RoutineHandle handle;
    handle.life = running.life.Token();
    running.Resume();
    return handle;
}

void Routines::Stop(const Component* owner, const RoutineHandle& routine) {
    for (const auto& running : All())
        if (running->owner.Raw() == owner && !running->life.HasEnded() && running->life.Token() == routine.life) running->life.End();
}

void Routines::StopAllOf(const Component* owner) {
    for (const auto& running : All())
        if (running->owner.Raw() == owner) running->life.End();
}

void Routines::RunAll() {
    auto& all = All();
    // Counts by index because a routine may start others. These already ran in this frame, so the
    // lastFrame test skips them before IsDue would shorten their wait.
    for (size_t i = 0; i < all.size(); ++i)
        if (!all[i]->life.HasEnded() && all[i]->lastFrame != Time::FrameCount() && all[i]->IsDue()) all[i]->Resume();
    std::erase_if(all, [](auto& each) { return each->life.HasEnded(); });
}

}  // namespace Engine
