#pragma once
#include <coroutine>
#include <functional>
#include <memory>

#include "engine/base/Object.h"

namespace Engine {

class Component;
struct RoutinePromise;

/// Something that waits across frames, written as one story:
///
///     Routine Blink() {
///         for (;;) {
///             co_await Seconds(0.5f);
///             light->SetEnabled(!light->IsEnabled());
///         }
///     }
///     StartRoutine(Blink());
///
/// It runs up to its first wait inside StartRoutine, then once a frame at most.
class Routine {
public:
    struct Wait {
        enum class Kind { Frame, Seconds, RealSeconds, Condition } kind = Kind::Frame;
        float left = 0;
        std::function<bool()> condition;

        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<RoutinePromise> routine);
        void await_resume() const noexcept {}
    };
    using promise_type = RoutinePromise;

    Routine(Routine&&) = default;
    Routine& operator=(Routine&&) = default;
    void* Frame() const { return frame.get(); }

private:
    friend struct RoutinePromise;
    using Handle = std::coroutine_handle<RoutinePromise>;
    struct Destroy {
        void operator()(void* frame) const;
    };
    explicit Routine(void* frame) : frame(frame) {}
    std::unique_ptr<void, Destroy> frame;
};

struct RoutinePromise {
    Routine::Wait* wait = nullptr;

    Routine get_return_object();
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();
};

/// Scaled time: stands still while the game does.
Routine::Wait Seconds(float seconds);
Routine::Wait RealSeconds(float seconds);
Routine::Wait NextFrame();
/// Looked at once a frame.
Routine::Wait Until(std::function<bool()> condition);

/// A started routine. Reads as not running once it has ended, for whatever reason.
class RoutineHandle {
public:
    bool IsRunning() const { return life.IsAlive(); }

private:
    friend class Routines;
    LifeToken life;
};

/// The routines that are under way.
class Routines {
public:
    static RoutineHandle Start(Component* owner, Routine routine);
    static void Stop(const RoutineHandle& routine);
    static void StopAllOf(const Component* owner);
    static void RunAll();  // for the frame loop
};

}  // namespace Engine
