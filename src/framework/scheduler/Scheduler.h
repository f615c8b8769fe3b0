#pragma once
#include <mutex>

#include "engine/scene/SceneObject.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// A scheduled call. Also serves as a handle to it.
class SchedulerTask {
public:
    SchedulerTask(const Engine::Object* target, Engine::Action method, float interval, bool isNeedUnscaledDeltaTime,
                  bool autoRemove = false)
        : Target(Engine::IdentityOf(target)),
          Method(std::move(method)),
          Interval(interval),
          AutoRemove(autoRemove),
          IsNeedUnscaledDeltaTime(isNeedUnscaledDeltaTime) {}

    const Engine::LifeToken Target;  // the task ends when this is destroyed
    const Engine::Action Method;
    float Interval;      // between calls, or the delay of a single call
    double Elapsed = 0;  // since the last call; a float would be 20 seconds off after an hour
    const bool AutoRemove;
    bool Paused = false;
    const bool IsNeedUnscaledDeltaTime;

    float GetRemainingTime() const { return std::max(0.0f, std::min(static_cast<float>(Interval - Elapsed), Interval)); }

private:
    friend class Scheduler;
    std::atomic<bool> isRemoved{false};  // removed at the next step
};
using SchedulerTaskPtr = std::shared_ptr<SchedulerTask>;

/// Schedules calls on the main thread: repeated ones, or a single one after a delay, in scaled or real time.
///
/// Calls are added and removed at the start of the next step; pausing takes effect immediately. Calls end when their
/// target (the object that scheduled them) is destroyed. Single calls without a delay run even while the frame loop is
/// suspended, since they are used to get onto the main thread.
class IScheduler {
public:
    using Target = const Engine::Object*;

    virtual ~IScheduler() = default;
    /// Each target has at most one repeated call per method: scheduling it again sets a new interval and restarts it.
    virtual void ScheduleMethod(Target target, const Engine::Action& selector, float pInterval, bool isNeedUnscaledDeltaTime = false) = 0;
    /// Every frame.
    virtual void ScheduleMethod(Target target, const Engine::Action& selector) = 0;
    /// The only thread-safe method here. Scheduling twice calls twice.
    virtual SchedulerTaskPtr CallMethodWithDelay(Target target, const Engine::Action& selector, float delay,
                                                 bool isNeedUnscaledDeltaTime = false) = 0;
    virtual void UnscheduleAllMethodForTarget(Target target) = 0;
    virtual void UnscheduleMethod(Target target, const Engine::Action& selector) = 0;
    virtual void UnscheduleTask(const SchedulerTaskPtr& unTask) = 0;
    virtual void PauseMethod(Target target, const Engine::Action& selector) = 0;
    virtual void UnpauseMethod(Target target, const Engine::Action& selector) = 0;
    virtual void PauseAllMethodForTarget(Target target) = 0;
    virtual void UnpauseAllMethodForTarget(Target target) = 0;
};

class Scheduler final : public Engine::Component, public IScheduler, public IRegisterable {
public:
    static constexpr int StepOrder = -1000;  // runs before the frame's other updates

    /// The registered scheduler; in a scene without one, it is created on demand. Other threads can't create it: if they
    /// may be the first to use it, call this once on the main thread.
    static IScheduler& Instance();
    /// Null if Instance was never called.
    static IScheduler* InstanceIfExist();

    void ScheduleMethod(Target target, const Engine::Action& selector, float pInterval, bool isNeedUnscaledDeltaTime = false) override;
    void ScheduleMethod(Target target, const Engine::Action& selector) override { ScheduleMethod(target, selector, 0); }
    SchedulerTaskPtr CallMethodWithDelay(Target target, const Engine::Action& selector, float delay,
                                         bool isNeedUnscaledDeltaTime = false) override;
    void UnscheduleAllMethodForTarget(Target target) override;
    void UnscheduleMethod(Target target, const Engine::Action& selector) override;
    void UnscheduleTask(const SchedulerTaskPtr& unTask) override;
    void PauseMethod(Target target, const Engine::Action& selector) override;
    void UnpauseMethod(Target target, const Engine::Action& selector) override;
    void PauseAllMethodForTarget(Target target) override;
    void UnpauseAllMethodForTarget(Target target) override;

    /// Called every frame while the frame loop is suspended.
    void RunUndelayed();

    int Order() const override { return -250; }
    int ServiceId() const override { return -250; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

protected:
    void OnUpdate() override;

private:
    /// Visits the target's tasks, or only those for one method.
    template <class F>
    void ForEachTask(Target target, const Engine::Action* selector, F&& visit);
    SchedulerTaskPtr Add(SchedulerTaskPtr task);
    void ApplyChanges();
    void CustomUpdate(SchedulerTask& task, float deltaTime);
    void Remove(SchedulerTask& task);

    std::vector<SchedulerTaskPtr> schedulers;  // in the order they were added; changed only at the start of a step
    std::mutex addListLock;
    std::vector<SchedulerTaskPtr> addList;  // added at the next step
    std::atomic<bool> hasRemoved{false};

    REFLECT(Scheduler, Engine::Component)
};

}  // namespace Modules::General
