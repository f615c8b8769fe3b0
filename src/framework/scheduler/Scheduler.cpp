/*
 * Runs callbacks once after a delay or repeatedly at an interval. New tasks wait in addList and
 * removed ones are only flagged; ApplyChanges carries both over to the schedulers list at the
 * start of a step, so that callbacks can schedule and unschedule while OnUpdate walks that list.
 * The lock guards addList alone, which is what lets other threads add single calls; the schedulers
 * list belongs to the main thread. While the frame loop is suspended, a hook runs just the single
 * calls without a delay.
 */
#include "framework/scheduler/Scheduler.h"

#include "engine/base/MainThread.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"
#include "framework/Services.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;

/// Thread-safe; null once the scheduler is destroyed with its scene.
static std::atomic<const Ref<IScheduler>*> instance{nullptr};
static const Statics::Reset reset{[] { delete instance.exchange(nullptr); }};

IScheduler* Scheduler::InstanceIfExist() {
    const Ref<IScheduler>* known = instance.load(std::memory_order_acquire);
    return known ? known->Get() : nullptr;
}

IScheduler& Scheduler::Instance() {
    if (IScheduler* known = InstanceIfExist()) return *known;
    // Reached on first use, and again when the remembered scheduler is gone. A registered service
    // is preferred, so a component is created only if there is none.
    IScheduler* found = Services::GetService<IScheduler>().get();
    if (!found) {
        if (!MainThread::IsCurrent()) throw InvalidOperationError("The scheduler must be created on the main thread");
        found = SceneObject::Create("Scheduler")->AddComponent<Scheduler>();
    }
    // The previous one isn't freed, since another thread may be reading it.
    instance.store(new Ref<IScheduler>(found), std::memory_order_release);
    return *found;
}

void Scheduler::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback&) {
    CreateService<IScheduler>(container).SetImplementationInstance(this).BindTo<IScheduler>().AsSingleton();
    onComplete.Call();
}

template <class F>
void Scheduler::ForEachTask(Target target, const Action* selector, F&& visit) {
    const LifeToken identity = IdentityOf(target);
    const auto visitAll = [&](const std::vector<SchedulerTaskPtr>& list) {
        for (const SchedulerTaskPtr& task : list)
            if (task->Target == identity && (!selector || task->Method == *selector) && !task->isRemoved) visit(*task);
    };
    visitAll(schedulers);
    // The visitor runs under this lock, so it must not call Add, which would lock the same mutex
    // again. ScheduleMethod therefore adds its task only after the visit.
    std::lock_guard lock(addListLock);
    visitAll(addList);
}

SchedulerTaskPtr Scheduler::Add(SchedulerTaskPtr task) {
    std::lock_guard lock(addListLock);
    addList.push_back(task);
    return task;
}

void Scheduler::ScheduleMethod(Target target, const Action& selector, float pInterval, bool isNeedUnscaledDeltaTime) {
    bool isKnown = false;
    ForEachTask(target, &selector, [&](SchedulerTask& task) {
        isKnown = true;
        CustomDebug::LogFormat("Scheduler: update interval for method of {} from: {} to: {}", target ? TypeOfObject(*target).name : "null",
                               task.Interval, pInterval);
        task.Interval = pInterval;
        task.Elapsed = 0;
    });
    if (!isKnown) Add(std::make_shared<SchedulerTask>(target, selector, pInterval, isNeedUnscaledDeltaTime));
}

SchedulerTaskPtr Scheduler::CallMethodWithDelay(Target target, const Action& selector, float delay, bool isNeedUnscaledDeltaTime) {
    return Add(std::make_shared<SchedulerTask>(target, selector, delay, isNeedUnscaledDeltaTime, true));
}

void Scheduler::Remove(SchedulerTask& task) {
    // The task is marked before hasRemoved is set: the other way round, a step in between could
    // clear hasRemoved without finding the task, which would then stay in the list until a later
    // removal.
    task.isRemoved = true;
    hasRemoved = true;
}

void Scheduler::UnscheduleAllMethodForTarget(Target target) {
    ForEachTask(target, nullptr, [&](SchedulerTask& task) { Remove(task); });
}
void Scheduler::UnscheduleMethod(Target target, const Action& selector) {
    ForEachTask(target, &selector, [&](SchedulerTask& task) { Remove(task); });
}
void Scheduler::UnscheduleTask(const SchedulerTaskPtr& unTask) {
    if (unTask) Remove(*unTask);
}

void Scheduler::PauseMethod(Target target, const Action& selector) {
    ForEachTask(target, &selector, [](SchedulerTask& task) { task.Paused = true; });
}
void Scheduler::UnpauseMethod(Target target, const Action& selector) {
    ForEachTask(target, &selector, [](SchedulerTask& task) { task.Paused = false; });
}
void Scheduler::PauseAllMethodForTarget(Target target) {
    ForEachTask(target, nullptr, [](SchedulerTask& task) { task.Paused = true; });
}
void Scheduler::UnpauseAllMethodForTarget(Target target) {
    ForEachTask(target, nullptr, [](SchedulerTask& task) { task.Paused = false; });
}

void Scheduler::ApplyChanges() {
    {
        std::lock_guard lock(addListLock);
        // New tasks are merged before the clean-up below, so one that was removed while still
        // waiting is dropped without running.
        schedulers.insert(schedulers.end(), addList.begin(), addList.end());
        addList.clear();
    }
    if (hasRemoved.exchange(false)) std::erase_if(schedulers, [](const SchedulerTaskPtr& task) { return task->isRemoved.load(); });
}

void Scheduler::OnUpdate() {
    ApplyChanges();
    const float delta = Time::Delta(), unscaledDelta = Time::UnscaledDelta();
    for (const SchedulerTaskPtr& task : schedulers) CustomUpdate(*task, task->IsNeedUnscaledDeltaTime ? unscaledDelta : delta);
}

void Scheduler::RunUndelayed() {
    ApplyChanges();
    // AutoRemove leaves out repeated calls with an interval of 0. The isRemoved check skips a call
    // that an earlier one in this loop has just unscheduled.
    for (const SchedulerTaskPtr& task : schedulers)
        if (task->AutoRemove && task->Interval <= 0 && !task->isRemoved) CustomUpdate(*task, 0);
}

static const FrameLoop::Hook runUndelayedWhileSuspended([] {
    if (!FrameLoop::IsSuspended()) return;
    // InstanceIfExist keeps the hook from creating a scheduler. The cast is needed because
    // RunUndelayed isn't part of IScheduler.
    if (auto* scheduler = dynamic_cast<Scheduler*>(Scheduler::InstanceIfExist())) scheduler->RunUndelayed();
});

void Scheduler::CustomUpdate(SchedulerTask& task, float deltaTime) {
    if (task.Paused) return;
    if (!task.Target.IsAlive() || !task.Method) return Remove(task);
    task.Elapsed += deltaTime;
    // With an interval of 1, an Elapsed of 0.75 and a frame of 0.5, a repeated task runs at 1.25
    // and keeps 0.25. It runs at most once per step: a frame of 3 from zero leaves 2, which the
    // following steps work off.
    if (task.Interval > task.Elapsed) return;
    // Remove it before the call, so that the callback can schedule the same method again, and an exception occurs only once.
    if (task.AutoRemove) Remove(task);
    else task.Elapsed -= task.Interval;  // carry the remainder over to the next call
    // An exception is stopped here, so the remaining tasks of the step still run.
    Guarded("a scheduled call", nullptr, [&] { task.Method(); });
}

}  // namespace Modules::General
