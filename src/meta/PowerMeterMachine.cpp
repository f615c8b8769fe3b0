/*
 * Plays one hit on the tower as a chain of callbacks. StartHit waits for the hit's delay, PlayHit
 * starts the hit clip, a marker in that clip starts the fill and the lamps, and the end of the
 * fill starts the slot clip, whose end goes to the derived class. Prepare has to run before the
 * first hit, since it fetches the effects and creates the paused fill track. Hits() is read at the
 * marker and again at the end of the fill, so the count must stay the same in between.
 */
#include "meta/PowerMeterMachine.h"

#include "engine/animation/BoneFollower.h"
#include "engine/tween/Tweens.h"
#include "framework/log/CustomDebug.h"

namespace Modules::Meta {

void PowerMeterMachine::Prepare() {
    animator->ClearTracks();
    effects = GetComponent<PowerMeterEffects>();
    effects->StopAll();
    effects->IdleFrame()->Play();
    effects->IdleSign()->Play();
    fillProgressAnimation = PlayAnimation(animations.FillProgress(), false, animations.FillAnimationIndex());
    // The clip must not advance by itself: the tween in PowerMeterAnimation_Event sets its time,
    // and one second of the clip stands for one level.
    fillProgressAnimation->timeScale = 0;
}

void PowerMeterMachine::StopAll() {
    Tweens::Kill(this);
    for (SkeletonTrack* track : {powerMeterAnimation.Get(), slotAnimation.Get()})
        if (track) {
            // These subscriptions aren't tweens, so killing the tweens doesn't end them. Without
            // this, a clip that is still playing could continue the chain after the stop.
            track->Marked.Clear();
            track->Completed.Clear();
        }
    powerMeterAnimation = slotAnimation = nullptr;
    // Null if the object is disabled before Prepare has run.
    if (effects) effects->StopAll();
}

void PowerMeterMachine::Rewind() {
    // Each lamp hangs below a root of its own, so destroying the parent's object removes both.
    for (const Ref<SceneObject>& lamp : std::exchange(lamps, {}))
        if (lamp) Destroy(&lamp->GetTransform().Parent()->Owner());
    // Apply each clip's first pose, that of the first hit last.
    for (int hits = MaxHits(); hits > 0; --hits) {
        PlayAnimation(animations.State(hits).Slot(), false, animations.SlotsAnimationIndex());
        PlayAnimation(animations.State(hits).Hit(), false, animations.PowerMeterAnimationIndex());
    }
}

SkeletonTrack* PowerMeterMachine::PlayAnimation(const std::string& name, bool isLoop, int track) {
    if (!animator->HasAnimation(name)) General::CustomDebug::Log("Not found anim data. Name = " + name);
    return animator->SetAnimation(track, name, isLoop);
}

void PowerMeterMachine::StartHit(int hits) {
    effects->IdleFrame()->Stop();
    // The previous hit's clip may still be playing; ignore its end.
    if (powerMeterAnimation) powerMeterAnimation->Completed.Clear();
    const PowerMeterAnimationState& state = animations.State(hits);
    // Bound to this object, so StopAll also cancels a hit that is still waiting. The state is
    // captured by reference and must outlive the delay.
    Tweens::Sequence(this).Wait(state.Delay()).Then([this, &state] { PlayHit(state); });
}

void PowerMeterMachine::PlayHit(const PowerMeterAnimationState& state) {
    powerMeterAnimation = PlayAnimation(state.Hit(), false, animations.PowerMeterAnimationIndex());
    powerMeterAnimation->Marked.Add(this, &PowerMeterMachine::PowerMeterAnimation_Event);
    powerMeterAnimation->Completed.Add(this, &PowerMeterMachine::OnHitAnimationEnd);
    OnHammerHit();
}

void PowerMeterMachine::PowerMeterAnimation_Event(const std::string& name) {
    // One marker is handled per hit: the handler is removed before the name is checked, so the
    // fill marker has to be the clip's first.
    powerMeterAnimation->Marked.Remove(this, &PowerMeterMachine::PowerMeterAnimation_Event);
    if (name != animations.FillProgressEvent()) return;
    const int hits = Hits();
    OnProgressStartFill(hits);
    // The first hit moves the bar from 0 to 1, the second from 1 to 2, each in half a second.
    Tweens::Value(this, static_cast<float>(hits - 1), static_cast<float>(hits), 0.5f,
                  [this](float time) { fillProgressAnimation->SetTime(time); })
        .SetId(this)
        .OnComplete(this, &PowerMeterMachine::OnProgressFillEnd);
}

void PowerMeterMachine::OnProgressStartFill(int hits) {
    // The groups' delays all count from the start of the fill, not from one another.
    for (const PowerMeterLampsAnimationState& group : animations.State(hits).Lamps())
        Tweens::Sequence(this).Wait(group.EnableDelay()).Then([this, &group] {
            for (const std::string& bone : group.LightBones()) LightLamp(bone);
        });
}

void PowerMeterMachine::LightLamp(const std::string& bone) {
    SceneObject* lampRoot = SceneObject::Create("LampFxRoot", root);
    lampRoot->AddComponent<BoneFollower>()->Follow(*animator, bone);
    lamps.emplace_back(Make(animations.LampLightEffectPrefab(), &lampRoot->GetTransform()));
}

void PowerMeterMachine::OnProgressFillEnd() {
    const int hits = Hits();
    const PowerMeterAnimationState& state = animations.State(hits);
    slotAnimation = PlayAnimation(state.Slot(), false, animations.SlotsAnimationIndex());
    slotAnimation->Completed.Add(this, [this] {
        // Forgotten before the derived class is told, so that a StopAll called from there no
        // longer touches the finished track.
        slotAnimation = nullptr;
        OnSlotAnimationEnd();
    });
    // Hits count from 1 and rewards from 0, so the third hit uses index 2.
    Make(state.RewardReachEffect(), root)->GetTransform().SetPositionAndRotation(RewardPosition(hits - 1), Quaternion(1, 0, 0, 0));
    if (hits == MaxHits()) BurstLamps();
}

void PowerMeterMachine::BurstLamps() {
    effects->IdleSign()->Stop();
    effects->WiresSign()->Play();
    for (SceneObject* lamp : lamps) {
        // Attached to the lamp's parent, because the lamp itself is destroyed next.
        Make(animations.LampExplodeEffectPrefab(), lamp->GetTransform().Parent());
        Destroy(lamp);
    }
    lamps.clear();
}

SceneObject* PowerMeterMachine::Make(SceneObject* prefab, Transform* parent) const {
    SceneObject* object = Instantiate(prefab, parent);
    object->SetLayerRecursively(Owner().Layer());
    return object;
}

}  // namespace Modules::Meta
