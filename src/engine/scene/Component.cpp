/*
 * Takes a component through waking, enabling, disabling and destruction. ApplyRunning compares
 * what the flags ask for with `running` and makes the one change needed, while Step keeps an
 * exception in a handler from leaving this sequence. The flags change before the handlers run, so
 * handlers may call back into these methods.
 */
#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneState.h"

namespace Engine {

Component::Component() = default;
Component::~Component() = default;

Transform& Component::GetTransform() const { return owner->GetTransform(); }

// The class's step order decides first: order 0 with sequence 9 comes before order 1 with sequence
// 2.
bool Component::StepsBefore(const Component* a, const Component* b) {
    return std::pair(a->type->stepOrder, a->sequence) < std::pair(b->type->stepOrder, b->sequence);
}

/// Names the null references among the fields: mostly, one was forgotten in the template.
static std::string NullFields(Component& component, const TypeInfo& type) {
    std::string names;
    type.ForEachMember(type.fromObject(&component), [&](const Member& member, void* declarer) {
        if (member.field && member.type().kind == TypeKind::Reference && !member.type().reference->get(member.field(declarer)))
            names += (names.empty() ? " (null fields: " : ", ") + std::string(member.name);
    });
    return names.empty() ? names : names + ")";
}

void Component::LogStepError(const char* name) {
    std::string source = type->FullName() + " on " + owner->Name() + ", " + name;
    // Rethrows the exception that Step is handling, just to learn its type. Afterwards it is the
    // current one again for LogCurrentException. Outside a catch block, this would end the
    // program.
    try {
        throw;
    } catch (const NullReferenceError&) {
        source += NullFields(*this, *type);
    } catch (...) {
    }
    LogCurrentException(source, this);
}

void Component::SetEnabled(bool value) {
    if (enabled == value) return;
    enabled = value;
    if (owner && owner->IsActiveInHierarchy()) ApplyRunning();
}

void Component::Wake() {
    if (woken || destroying || owner->IsDestroying()) return;
    woken = true;
    if (type->steps & ComponentSteps::PhysicsStep) SceneState::Get().physics.AddLater(*this);
    Step("wake", [this] { OnWake(); });
}

void Component::ApplyRunning() {
    const bool should = enabled && woken && owner->IsActiveInHierarchy();
    // Anything destroyed before it was running doesn't start; what is running continues until the end of the frame.
    if (should && (destroying || owner->IsDestroying())) return;
    if (should == running) return;
    if (should) {
        // Set before OnEnable, so that a component disabling itself there is seen as running and
        // gets its OnDisable.
        running = true;
        unsubscribesOnDisable = true;
        if (!started) SceneState::Get().starts.push_back(this);
        Step("enable", [this] { OnEnable(); });
    } else {
        StepDisable();
    }
}

void Component::StepDisable() {
    if (!running) return;
    running = false;
    Step("disable", [this] { OnDisable(); });
    // Reset only after OnDisable, so that subscriptions made in it are removed by the next line as
    // well.
    unsubscribesOnDisable = false;
    Unsubscribe(false);
}

void Component::StepDestroy() {
    // Comes first, so that a handler that enables the component again can't restart it:
    // ApplyRunning refuses.
    destroying = true;
    StepDisable();
    if (std::exchange(woken, false)) Step("destroy", [this] { OnDestroy(); });  // only once, even if components destroy each other
    Unsubscribe(true);
    StopAllRoutines();
}

void Component::TrackSubscription(AnyEvent& event, const AnyDelegate& handler) {
    subscriptions.push_back({&event, event.Life(), handler, unsubscribesOnDisable});
}

void Component::Unsubscribe(bool all) {
    std::vector<Subscription> removed;
    std::erase_if(subscriptions, [&](Subscription& each) {
        if (!all && !each.endsWithDisable) return false;
        removed.push_back(std::move(each));
        return true;
    });
    // The entries have already left `subscriptions` when the events are touched. Events that no
    // longer exist are skipped by their life token, since the pointer alone can't tell.
    for (const Subscription& each : removed)
        if (each.eventLife.IsAlive()) each.event->Remove(each.handler);
}

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Start(this, std::move(routine)); }
void Component::StopRoutine(const RoutineHandle& routine) { Routines::Stop(this, routine); }
void Component::StopAllRoutines() { Routines::StopAllOf(this); }

}  // namespace Engine
