#pragma once
#include "meta/PowerMeterAnimations.h"
#include "meta/PowerMeterEffects.h"

namespace Modules::Meta {

/// The tower of the strength tester. After a hit the bar rises by one level, lamps light up next to it, and that
/// level's reward is presented; after the last hit the lamps burst and the wires light up.
///
/// Derived classes count the hits, and are notified when one is over.
class PowerMeterMachine : public Component {
public:
    const PowerMeterAnimations& Animations() const { return animations; }
    /// By the reward's index.
    Vector3 RewardPosition(int index) const { return animations.FindRewardElementWorldPosition(index, *animator); }

protected:
    void OnDisable() override { StopAll(); }

    /// Starts the idle lights, and empties the bar.
    void Prepare();
    /// Stops all movement and lights.
    void StopAll();
    /// Resets the tower after a visit, if it is reused.
    void Rewind();
    void StartHit(int hits);
    /// Logs an unknown name, then throws.
    virtual SkeletonTrack* PlayAnimation(const std::string& name, bool isLoop, int track);

    /// The number of hits so far, including the one being shown.
    virtual int Hits() = 0;
    virtual int MaxHits() = 0;
    /// Called when the hammer hits.
    virtual void OnHammerHit() {}
    virtual void OnHitAnimationEnd() {}
    virtual void OnSlotAnimationEnd() = 0;

    Ref<Transform> root;  // parent of everything created at run time
    Ref<Skeleton> animator;
    PowerMeterAnimations animations;

private:
    void PlayHit(const PowerMeterAnimationState& state);
    void PowerMeterAnimation_Event(const std::string& name);
    void OnProgressStartFill(int hits);
    void OnProgressFillEnd();
    void LightLamp(const std::string& bone);
    void BurstLamps();
    SceneObject* Make(SceneObject* prefab, Transform* parent) const;

    Ref<PowerMeterEffects> effects;
    Ref<SkeletonTrack> powerMeterAnimation, fillProgressAnimation, slotAnimation;
    std::vector<Ref<SceneObject>> lamps;

    REFLECT(PowerMeterMachine, Component, root, animator, animations)
};

}  // namespace Modules::Meta
