#pragma once
#include "meta/PowerMeterAnimations.h"
#include "meta/PowerMeterEffects.h"

namespace Modules::Meta {

/// The tower of a strength tester. After a blow its bar rises by one level, lamps light beside it, and the
/// reward of that level shows itself; at the last one the lamps burst and the wires shine.
///
/// Who counts the blows, and who hears when one is over, is for the room around it to say.
class PowerMeterMachine : public Component {
public:
    const PowerMeterAnimations& Animations() const { return animations; }
    /// Of the reward of an index.
    Vector3 RewardPosition(int index) const { return animations.FindRewardElementWorldPosition(index, *animator); }

protected:
    void OnDestroy() override;

    /// As it waits for the first blow.
    void Prepare();
    /// Nothing moves or shines any more.
    void Rest();
    /// Undoes all blows, for a machine that serves again.
    void Rewind();
    void StartHit(int hits);
    /// An unknown name is logged, then the skeleton refuses it.
    SkeletonTrack* PlayAnimation(const std::string& name, bool isLoop, int track);

    /// The blows struck so far, the one that is being shown included.
    virtual int Hits() = 0;
    virtual int MaxHits() = 0;
    /// The hammer is down.
    virtual void OnBlow() {}
    virtual void OnHitAnimationEnd() {}
    virtual void OnSlotAnimationEnd() = 0;

    Ref<Transform> root;  // of all that is made meanwhile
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
