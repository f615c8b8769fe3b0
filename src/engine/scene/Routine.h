#pragma once
#include <coroutine>
#include <functional>
#include <memory>

#include "engine/base/Object.h"

namespace Engine {

class Component;
struct RoutinePromise;

/// A coroutine that spans several frames:
///
///     Routine Blink() {
///         for (;;) {
///             co_await Seconds(0.5f);
///             light->SetEnabled(!light->IsEnabled());
///         }
///     }
///     StartRoutine(Blink());
///
/// StartRoutine runs it up to its first wait; after that it continues at most once per frame.
class Routine {
public:
    struct Wait {
        enum class Kind { Frame, Seconds, RealSeconds, Condition } kind = Kind::Frame;
        double left = 0;  // a float would never end a wait of a week
        std::function<bool()> condition;

        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<RoutinePromise> routine);
        void await_resume() const noexcept {}
    };
    using promise_type = RoutinePromise;

    Routine(Routine&&) = default;
    Routine& operator=(Routine&&) = default;
    /// For std::coroutine_handle<RoutinePromise>::from_address.
    void* Address() const { return coroutine.get(); }

private:
    friend struct RoutinePromise;
    using Handle = std::coroutine_handle<RoutinePromise>;
    struct Destroy {
        void operator()(void* coroutine) const;
    };
    explicit Routine(void* coroutine) : coroutine(coroutine) {}
    std::unique_ptr<void, Destroy> coroutine;
};

struct RoutinePromise {
    Routine::Wait* wait = nullptr;

    Routine get_return_object();
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();
};

/// In scaled time, so it stops while the game is paused.
Routine::Wait Seconds(float seconds);
Routine::Wait RealSeconds(float seconds);
Routine::Wait NextFrame();
/// Checked once per frame.
Routine::Wait Until(std::function<bool()> condition);

/// Refers to a started routine.
class RoutineHandle {
public:
    /// False once it has ended or was stopped.
    bool IsRunning() const { return life.IsAlive(); }

private:
    friend class Routines;
    LifeToken life;
};

/// All running routines.
class Routines {
public:
    static RoutineHandle Start(Component* owner, Routine routine);
    static void Stop(const Component* owner, const RoutineHandle& routine);
    static void StopAllOf(const Component* owner);
    static void RunAll();  // called by the frame loop
};

}  // namespace Engine
