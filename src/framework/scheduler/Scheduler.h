#pragma once
#include <mutex>

#include "engine/scene/SceneObject.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// One timed call, shared by the scheduler and whoever holds on to it.
class SchedulerTask {
public:
    SchedulerTask(const Engine::Object* target, Engine::Action method, float interval, bool isNeedUnscaledDeltaTime,
                  bool autoRemove = false)
        : Target(Engine::IdentityOf(target)),
          Method(std::move(method)),
          Interval(interval),
          AutoRemove(autoRemove),
          IsNeedUnscaledDeltaTime(isNeedUnscaledDeltaTime) {}

    const Engine::LifeToken Target;  // the task ends with it
    const Engine::Action Method;
    float Interval;     // between calls, or the delay of the only one
    float Elapsed = 0;  // since the last call
    const bool AutoRemove;
    bool Paused = false;
    const bool IsNeedUnscaledDeltaTime;

    float GetRemainingTime() const { return std::max(0.0f, std::min(Interval - Elapsed, Interval)); }

private:
    friend class Scheduler;
    std::atomic<bool> leaving{false};  // gone from the next step on
};
using SchedulerTaskPtr = std::shared_ptr<SchedulerTask>;

/// Calls methods later on the main thread: again and again, or once after a delay, in the game's time or
/// in real time. Calls that are added or taken out change the next step, pauses hold at once. Whoever
/// schedules is the target; his calls end with him. While the frame loop is held, calls without a delay go on:
/// they only lead to the main thread.
class IScheduler {
public:
    using Target = const Engine::Object*;

    virtual ~IScheduler() = default;
    /// Each target has one repeated call of a method: asking again sets its interval and begins anew.
    virtual void ScheduleMethod(Target target, const Engine::Action& selector, float pInterval, bool isNeedUnscaledDeltaTime = false) = 0;
    /// In every frame.
    virtual void ScheduleMethod(Target target, const Engine::Action& selector) = 0;
    /// The one operation for every thread: asked for twice, it calls twice.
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
    static constexpr int StepOrder = -1000;  // what is due comes before the frame's other updates

    /// The registered one, or one of its own making in a scene that has none.
    static IScheduler& Instance();
    /// None before anybody asked for it.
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

    /// For the frame loop in a hold.
    void RunUndelayed();

    int Order() const override { return -250; }
    int ServiceId() const override { return -250; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

protected:
    void OnUpdate() override;

private:
    /// Every task of the target, or those of one method, that has not been taken out.
    template <class F>
    void ForEachTask(Target target, const Engine::Action* selector, F&& visit);
    SchedulerTaskPtr Add(SchedulerTaskPtr task);
    void TakeChanges();
    void CustomUpdate(SchedulerTask& task, float deltaTime);
    void Leave(SchedulerTask& task);

    std::vector<SchedulerTaskPtr> schedulers;  // in the order of adding; changed only at the beginning of a step
    std::mutex addListLock;
    std::vector<SchedulerTaskPtr> addList;  // join at the next step
    std::atomic<bool> hasLeaving{false};

    REFLECT(Scheduler, Engine::Component)
};

}  // namespace Modules::General
