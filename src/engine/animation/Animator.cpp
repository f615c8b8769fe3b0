/*
 * Runs state machines of animation clips on objects. An animator builds a Playback on demand,
 * which binds the tracks of its controller's states to values on the object and holds the
 * parameters, the current state and, during a blend, the previous one. An update enters the state,
 * advances the clips and calls their events, takes the transitions that have become possible and
 * finally writes the blended values. Events, state behaviours and written values can run code that
 * disables, restarts or updates the same animator, so the steps compare an interruption counter
 * and stop when it has changed.
 */
#include "engine/animation/Animator.h"

#include <algorithm>

#include "engine/animation/ClipTarget.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {

constexpr double TimeTolerance = 1e-5;  // times closer than this count as equal

/// A state being played.
struct StateInstance {
    // An index into Playback::states. -1 stands for no instance, which is how `previous` shows
    // that no blend is running.
    int state = -1;
    double time = 0;  // within the current loop of the clip
    int completedLoops = 0;
    // Index of the next event to call in this loop of the clip. It moves on before the call, so an
    // update from inside the event doesn't call it again.
    size_t nextEvent = 0;
    // Starts below 0, so that an exit time of 0 counts as not yet passed.
    double lastCheck = -1;  // normalised time of the last check for transitions
    bool entered = false;   // its behaviours have been notified
    bool settled = false;   // at its end, with all values written
};

}  // namespace

/// Active animators, in order of creation.
static std::vector<Animator*>& Running() {
    static auto* running = new std::vector<Animator*>();
    return *running;
}

/// A copy, since an event may activate or deactivate any of them.
static const std::vector<Animator*>& RunningSnapshot() {
    // One buffer whose memory is reused from frame to frame. Each call overwrites it, so a loop
    // over the result must not lead to another call.
    static auto* snapshot = new std::vector<Animator*>();
    *snapshot = Running();
    return *snapshot;
}

void Animator::RunAll() {
    for (Animator* animator : RunningSnapshot()) {
        const float delta = animator->unscaledTime ? Time::UnscaledDelta() : Time::Delta();
        // While the clock stands still, the update is skipped and pending transitions are left to
        // RunChanged. With a speed of 0 the update does run, so conditions are still checked.
        if (delta > 0) animator->Update(delta * animator->speed);
    }
}

// What one animator needs to play one controller. `states`, `tracks` and `behaviours` share the
// index of the state, and `values` follows the order of the controller's parameters, so the
// indices resolved when the controller was loaded apply here directly. It points into the
// controller and its clips and must not be used once they are gone.
struct Animator::Playback {
    struct Value {
        int hash;
        ParameterKind kind;
        float number = 0;
    };
    struct Channel {
        ClipTarget target;
        Vector4 rest;  // the original value
        Vector4 held;  // the value when the current blend began
        // Values of the previous and the current state, if they animate this channel.
        Vector4 from, to;
        bool hasFrom = false, hasTo = false;
    };
    struct Track {
        size_t channel;
        const std::vector<ClipKey>* keys;
    };

    Animator& animator;
    const AnimatorController& controller;
    std::vector<Value> values;
    std::vector<const AnimatorState*> states;
    std::vector<Channel> channels;
    std::vector<std::string> names;                                        // one per channel
    std::vector<std::vector<Track>> tracks;                                // one per state
    std::vector<std::vector<std::unique_ptr<StateBehaviour>>> behaviours;  // one per state

    StateInstance current, previous;  // there is a previous one during a blend
    double blendTime = 0, blendLength = 0;
    /// Incremented by everything that takes over this animator, such as Update. If it changes during a callback, the
    /// caller stops.
    unsigned interruptions = 0;

    Playback(Animator& animator, const AnimatorController& controller) : animator(animator), controller(controller) {
        for (const auto& [name, kind] : controller.parameters) values.push_back({Hash(name), kind});
        for (const auto& [name, state] : controller.states) {
            states.push_back(&state);
            BindTracks(name, state);
            auto& own = behaviours.emplace_back();
            for (const auto& original : state.behaviours) {
                const TypeInfo& type = TypeOfObject(*original);
                own.emplace_back(static_cast<StateBehaviour*>(type.create()));
                // The mapping passes objects through unchanged, so a copy refers to the same
                // objects as its original.
                Instantiation::CopyMembers(type, type.fromObject(own.back().get()), type.fromObject(original.get()),
                                           [](Object* object) { return object; });
            }
        }
        current.state = 0;
    }

    // States that animate the same name share one channel and thus one rest value, which lets a
    // blend lead from one state's value to the other's. A list is added even if there is no clip,
    // to keep its index equal to that of the state.
    void BindTracks(const std::string& stateName, const AnimatorState& state) {
        std::vector<Track>& own = tracks.emplace_back();
        const AnimationClip* clip = state.Clip();
        if (!clip) return;
        for (const auto& [name, keys] : clip->tracks) {
            size_t channel = std::find(names.begin(), names.end(), name) - names.begin();
            if (channel == names.size()) {
                try {
                    // The value is read before anything is stored, so a failure leaves `channels`
                    // and `names` in step. The failed name isn't remembered; another state that
                    // uses it logs it again.
                    ClipTarget target(animator.GetTransform(), name);
                    const Vector4 rest = target.Read();
                    channels.push_back({target, rest, rest, rest, rest});
                    names.push_back(name);
                } catch (const Error& error) {
                    Log::Error("{}: states.{}: {}: {}, on {}", controller.Path(), stateName, name, error.Message(),
                               animator.Owner().Name());
                    continue;
                }
            }
            own.push_back({channel, &keys});
        }
    }
    const AnimationClip* ClipOf(const StateInstance& instance) const { return states[static_cast<size_t>(instance.state)]->Clip(); }
    // The minimum keeps Progress from dividing by zero for an empty clip.
    double LengthOf(const StateInstance& instance) const {
        const AnimationClip* clip = ClipOf(instance);
        return clip ? std::max(static_cast<double>(clip->length), 0.001) : 1;  // without a clip, times are in seconds
    }
    // Two completed loops and 0.3 s into a clip of 0.6 s give 2.5. Without looping, the time runs
    // on past the length, so the result exceeds 1 and can reach later exit times.
    double Progress(const StateInstance& instance) const { return instance.completedLoops + instance.time / LengthOf(instance); }

    // The interrupted state gets no OnStateExit. The new instance isn't entered yet, so the next
    // update calls OnStateEnter of the first state.
    void Restart() {
        ++interruptions;
        current = {0};
        previous = {};
        for (Value& value : values) value.number = 0;
        if (controller.returnsToRest)
            for (Channel& channel : channels) channel.target.Write(channel.rest);
    }

    /// Returns false if the callback interrupted this animator.
    template <class F>
    bool RunCallback(const char* what, F&& call) {
        // A callback can restart or update this animator and leave it running, which only the
        // changed counter reveals.
        const unsigned expected = interruptions;
        Guarded(what, &animator, call);
        return interruptions == expected && animator.IsAlive() && animator.IsRunning();
    }
    bool NotifyBehaviours(int state, void (StateBehaviour::*call)(Animator&)) {
        for (const auto& behaviour : behaviours[static_cast<size_t>(state)])
            if (!RunCallback("state behaviour", [&] { (behaviour.get()->*call)(animator); })) return false;
        return true;
    }

    // Calls the method on each living component that has it. If none does, that is logged and the
    // clip goes on. An index stays usable if a called method changes the list of components.
    bool CallEvent(const ClipEvent& event) {
        bool handled = false;
        const auto& components = animator.Owner().Components();
        for (size_t i = 0; i < components.size(); ++i) {
            Component& component = *components[i];
            const Method* method = component.IsAlive() ? component.Type().FindMethod(event.method) : nullptr;
            if (!method) continue;
            handled = true;
            if (!RunCallback("clip event", [&] { method->Call(component.Type().fromObject(&component)); })) return false;
        }
        if (!handled) Log::Error("{}: no component of {} has the method {}", controller.Path(), animator.Owner().Name(), event.method);
        return true;
    }

    /// Advances the clip and calls each event once. Returns false if a callback interrupted this animator.
    bool Advance(StateInstance& instance, double seconds) {
        const AnimationClip* clip = ClipOf(instance);
        const double length = LengthOf(instance);
        double newTime = instance.time + seconds * static_cast<double>(states[static_cast<size_t>(instance.state)]->speed);
        // One event or one wrap per pass; events come first, so those near the end are called
        // before the clip starts over. This relies on events being sorted by time. With a length
        // of 1 s, an event at 0.5 and a step from 0 to 2.5, the event is called at 0.5, 1.5 and
        // 2.5, and the instance ends at 0.5 with two completed loops.
        for (;;) {
            if (clip && instance.nextEvent < clip->events.size() &&
                static_cast<double>(clip->events[instance.nextEvent].time) <= newTime + TimeTolerance) {
                const ClipEvent& event = clip->events[instance.nextEvent++];
                // While the event runs, the clip stands at the event's time, not at the end of the
                // frame. An update from inside the event continues from there, and the rest of
                // this step is dropped.
                instance.time = std::max(instance.time, static_cast<double>(event.time));
                if (!CallEvent(event)) return false;
            } else if (clip && clip->loops && clip->length > 0 && newTime >= length) {
                newTime -= length;
                instance.time = 0;
                instance.nextEvent = 0;
                ++instance.completedLoops;
            } else {
                instance.time = newTime;
                return true;
            }
        }
    }

    // The index is valid, since Resolve removes transitions with unknown parameters. All kinds are
    // stored as floats, and Equal and NotEqual compare them exactly.
    bool IsMet(const AnimatorCondition& condition) const {
        const float number = values[static_cast<size_t>(condition.index)].number;
        using Test = AnimatorCondition::Test;
        switch (condition.test) {
            case Test::IsSet:
                return number != 0;
            case Test::IsNotSet:
                return number == 0;
            case Test::Equal:
                return number == condition.value;
            case Test::NotEqual:
                return number != condition.value;
            case Test::Greater:
                return number > condition.value;
            default:
                return number < condition.value;
        }
    }

    /// Whether the transition can be taken now. `late` returns for how many seconds that has been possible.
    bool IsPossible(const AnimatorTransition& transition, double& late) const {
        late = 0;
        for (const AnimatorCondition& condition : transition.when)
            if (!IsMet(condition)) return false;
        if (!transition.exitTime) return true;
        const auto exit = static_cast<double>(*transition.exitTime);
        const double now = Progress(current);
        const AnimationClip* clip = ClipOf(current);
        double earliest = exit;
        // With an exit time of 0.75 and a progress of 2.8, `loop` is floor(2.05) = 2 and
        // `earliest` is 2.75. If the last check was at 2.7, the point has just been passed. If it
        // was at 2.76, the chance in this loop is gone and the next comes at 3.75.
        if (clip && clip->loops && exit <= 1) {  // possible at one point of each loop
            const double loop = std::floor(now - exit + TimeTolerance);
            earliest = exit + loop;
            if (loop < 0 || earliest <= current.lastCheck) return false;
        }
        if (now < earliest - TimeTolerance) return false;
        // Counts only if the exit point was passed since the last check. If it was passed earlier
        // and a condition has just been met, `late` stays 0. A progress of 1.1 for an exit time of
        // 1 and a length of 0.5 s gives 0.05 s.
        if (current.lastCheck < earliest) late = std::max(now - earliest, 0.0) * LengthOf(current);
        return true;
    }

    // The first match wins, in the order of the lists. Nothing is changed, triggers included, so
    // RunChanged can use this as a mere test.
    const AnimatorTransition* FindTransition(double& late) const {
        for (const AnimatorTransition& transition : controller.anyState) {
            // Only a trigger can restart the current state. Other conditions would restart it in every frame.
            const bool hasTrigger = std::any_of(transition.when.begin(), transition.when.end(), [&](const AnimatorCondition& each) {
                return values[static_cast<size_t>(each.index)].kind == ParameterKind::Trigger;
            });
            if ((transition.index != current.state || hasTrigger) && IsPossible(transition, late)) return &transition;
        }
        for (const AnimatorTransition& transition : states[static_cast<size_t>(current.state)]->transitions)
            if (IsPossible(transition, late)) return &transition;
        return nullptr;
    }

    /// Returns false if a callback interrupted this animator, as do Enter and Step.
    bool Take(const AnimatorTransition& transition, double late) {
        // Cleared before any callback runs, so a trigger that a callback sets is kept for a later
        // transition.
        for (const AnimatorCondition& condition : transition.when) {
            Value& value = values[static_cast<size_t>(condition.index)];
            if (value.kind == ParameterKind::Trigger) value.number = 0;
        }
        // Apply blends from these where the old state doesn't animate the channel, so the blend
        // starts at whatever is set now, even by a tween.
        for (Channel& channel : channels) channel.held = channel.target.Read();
        const StateInstance unfinished = std::exchange(previous, {});  // of a blend that ends now
        const StateInstance old = std::exchange(current, StateInstance{transition.index});
        blendLength = static_cast<double>(transition.blend);
        // Without a blend the old state ends at once and is notified below; otherwise Step does
        // that when the blend is over. So `blendLength` is above 0 whenever there is a previous
        // state, and Apply can divide by it.
        if (blendLength > 0) previous = old;
        if (unfinished.state >= 0 && !NotifyBehaviours(unfinished.state, &StateBehaviour::OnStateExit)) return false;
        if (blendLength <= 0 && !NotifyBehaviours(old.state, &StateBehaviour::OnStateExit)) return false;
        blendTime = late;
        // The new state starts `late` seconds in, which keeps sequences in time at low frame
        // rates. If a clip should end at 1 s and the frame arrives at 1.03 s, the next one begins
        // at 0.03 s.
        return Enter() && Advance(current, late);
    }

    bool Enter() {
        // The flag is set before the callbacks, so an update from inside OnStateEnter doesn't
        // enter the state again. Advancing by 0 calls the events at the start of the clip.
        if (std::exchange(current.entered, true)) return true;
        return NotifyBehaviours(current.state, &StateBehaviour::OnStateEnter) && Advance(current, 0);
    }

    bool Step(double seconds) {
        if (previous.state >= 0) {
            if (!Advance(previous, seconds)) return false;
            blendTime += seconds;
            if (blendTime >= blendLength - TimeTolerance) {
                // The weight has reached 1 here. This last write leaves channels that only the old
                // state animates at its final values.
                if (!ApplyBeforeLeaving()) return false;
                // Removed before the callback, so an update from inside OnStateExit doesn't end
                // the same blend twice.
                const int state = std::exchange(previous, {}).state;
                if (!NotifyBehaviours(state, &StateBehaviour::OnStateExit)) return false;
            }
        }
        return Advance(current, seconds);
    }

    void Update(double seconds) {
        // Stops an outer update of this playback, if this call comes from one of its callbacks.
        ++interruptions;
        if (!Enter() || !Step(seconds)) return;
        // A long frame may pass through several states. The limit prevents an endless loop in a cycle of states.
        for (int i = 0; i < 8; ++i) {
            double late = 0;
            const AnimatorTransition* transition = FindTransition(late);
            // Must follow the search, which compares with the previous check, and precede Take,
            // which replaces `current`.
            current.lastCheck = Progress(current);
            if (!transition) break;
            if (!ApplyBeforeLeaving() || !Take(*transition, late)) return;
        }
        Apply();
    }

    /// Values that the next state doesn't animate stay as this one leaves them, however long the frame was.
    /// Applying them may deactivate the animator; returns false in that case.
    bool ApplyBeforeLeaving() {
        const unsigned expected = interruptions;
        Apply();
        return interruptions == expected;
    }

    void SampleInto(const StateInstance& instance, Vector4 Channel::*value, bool Channel::*has) {
        const AnimationClip* clip = ClipOf(instance);
        if (!clip) return;
        // A clip that doesn't loop holds its last values, although its time runs on.
        const auto time = static_cast<float>(std::min(instance.time, LengthOf(instance)));
        for (const Track& track : tracks[static_cast<size_t>(instance.state)]) {
            Channel& channel = channels[track.channel];
            channel.*value = AnimationClip::Sample(*track.keys, time, channel.target.IsDiscrete());
            channel.*has = true;
        }
    }

    void Apply() {
        if (current.settled) return;
        const AnimationClip* clip = ClipOf(current);
        const bool blends = previous.state >= 0;
        const float t = blends ? static_cast<float>(std::min(blendTime / blendLength, 1.0)) : 1;
        // Eases in and out: a quarter of the way through the blend, the weight is 0.0625 * 2.5 =
        // 0.156.
        const float weight = t * t * (3 - 2 * t);
        // The values of the last call are still in the channels; only these flags tell which ones
        // are current.
        for (Channel& channel : channels) channel.hasFrom = channel.hasTo = false;
        SampleInto(current, &Channel::to, &Channel::hasTo);
        if (blends) SampleInto(previous, &Channel::from, &Channel::hasFrom);
        for (Channel& channel : channels) {
            if (!channel.hasTo && controller.returnsToRest) {
                channel.to = channel.rest;
                channel.hasTo = true;
            }
            // A channel that neither state animates is left alone. One that only the previous
            // state animates follows it without fading until the blend ends.
            if (!channel.hasTo && !channel.hasFrom) continue;
            const Vector4& from = channel.hasFrom ? channel.from : channel.held;
            Guarded("animated value", &animator,
                    [&] { channel.target.Write(channel.hasTo ? channel.target.Blend(from, channel.to, weight) : from); });
        }
        // Set only after the values have been written once at the end. From then on tweens and
        // other code can change them, until a transition or restart creates a new instance.
        current.settled = !blends && (!clip || (!clip->loops && current.time >= LengthOf(current)));
    }
};

void Animator::RunChanged() {
    for (Animator* animator : RunningSnapshot()) {
        const Playback* at = animator->EnsurePlayback();
        double late = 0;
        // Without a transition, an update would only overwrite what tweens have set.
        if (at && at->FindTransition(late)) animator->Update(0);
    }
}

int Animator::Hash(std::string_view name) {
    // Unsigned, since the product overflows and has to wrap around.
    uint32_t hash = 2166136261u;  // FNV-1a
    for (const char c : name) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
    return static_cast<int>(hash);
}

// A playback refers to its controller's states, so it is dropped when the controller is gone.
// Building one reads the rest values from the object as it is at that moment, which may be before
// OnEnable if a parameter is set early.
Animator::Playback* Animator::EnsurePlayback() const {
    if (!controller) playback = nullptr;
    if (!playback && controller) playback = std::make_shared<Playback>(const_cast<Animator&>(*this), *controller);
    return playback.get();
}

void Animator::OnEnable() {
    std::vector<Animator*>& running = Running();
    // Keeps the list sorted, so the order of updates doesn't depend on when animators were
    // switched off and on.
    running.insert(std::upper_bound(running.begin(), running.end(), this,
                                    [](const Animator* a, const Animator* b) { return a->InstanceId() < b->InstanceId(); }),
                   this);
    if (Playback* at = EnsurePlayback()) at->Apply();  // so that the first frame shows the right pose
}

// Restarting here and not in OnEnable keeps the parameters that are set while the object is
// inactive.
void Animator::OnDisable() {
    std::erase(Running(), this);
    if (!playback || !EnsurePlayback()) return;  // its controller may already be unloaded
    ++playback->interruptions;
    // Disabling only the component just pauses it.
    if (!keepsState && !Owner().IsActiveInHierarchy()) playback->Restart();
}

void Animator::SetController(AnimatorController* value) {
    // An update still running in the old playback sees this and stops. Its own shared pointer
    // keeps the playback alive until it has returned.
    if (playback) ++playback->interruptions;
    playback = nullptr;
    controller = value;
    if (Playback* at = IsRunning() ? EnsurePlayback() : nullptr) at->Apply();
}

// The kind isn't checked, so a number can be written to a trigger: anything but 0 sets it.
bool Animator::Set(const Parameter& parameter, float number) {
    if (Playback* at = EnsurePlayback())
        for (Playback::Value& value : at->values)
            if (value.hash == parameter.hash) {
                value.number = number;
                return true;
            }
    Log::Warning("The animator of {} has no such parameter", Owner().Name());
    return false;
}

// Unlike Set, an unknown parameter gives 0 without a warning.
float Animator::Get(const Parameter& parameter) const {
    if (const Playback* at = EnsurePlayback())
        for (const Playback::Value& value : at->values)
            if (value.hash == parameter.hash) return value.number;
    return 0;
}

std::vector<std::string> Animator::TriggerNames() const {
    std::vector<std::string> names;
    if (controller)
        for (const auto& [name, kind] : controller->parameters)
            if (kind == ParameterKind::Trigger) names.push_back(name);
    return names;
}

void Animator::Update(float seconds) {
    if (!IsRunning() || !EnsurePlayback()) return;
    const std::shared_ptr<Playback> kept = playback;
    kept->Update(static_cast<double>(seconds));
}

// On a disabled animator this resets only the state and parameters, plus the rest values if the
// controller asks for that. OnEnable writes the first state's values later.
void Animator::Rebind() {
    Playback* at = EnsurePlayback();
    if (!at) return;
    at->Restart();
    if (IsRunning()) at->Apply();
}

// Also empty after a restart, until the next update enters the first state.
std::string Animator::CurrentState() const {
    if (!playback || !playback->current.entered) return {};
    return (playback->controller.states.begin() + playback->current.state)->first;
}

// Neither this nor ClipLength creates a playback, so both give 0 before there is one.
float Animator::NormalizedTime() const { return playback ? static_cast<float>(playback->Progress(playback->current)) : 0; }
float Animator::ClipLength() const { return playback ? static_cast<float>(playback->LengthOf(playback->current)) : 0; }

// Creates the playback if needed, so behaviours can be set up before the first update. The
// playback owns them: the pointers end with it, for instance when the controller is changed.
std::vector<StateBehaviour*> Animator::Behaviours() const {
    std::vector<StateBehaviour*> result;
    if (const Playback* at = EnsurePlayback())
        for (const auto& ofState : at->behaviours)
            for (const auto& behaviour : ofState) result.push_back(behaviour.get());
    return result;
}

}  // namespace Engine
