#pragma once
#include "engine/animation/Skeleton.h"

namespace Modules::Meta {

using namespace Engine;

/// Lamps that light together, so long after the bar has begun to rise.
class PowerMeterLampsAnimationState {
public:
    const std::vector<std::string>& LightBones() const { return lightBones; }
    float EnableDelay() const { return enableDelay; }

private:
    std::vector<std::string> lightBones;
    float enableDelay = 0;
    REFLECT_RECORD(PowerMeterLampsAnimationState, lightBones, enableDelay)
};

/// What one blow does to the meter.
class PowerMeterAnimationState {
public:
    float Delay() const { return delay; }
    const std::string& Hit() const { return hit; }
    const std::string& Slot() const { return slot; }
    const std::string& RewardBone() const { return rewardBone; }
    const std::vector<PowerMeterLampsAnimationState>& Lamps() const { return lamps; }
    SceneObject* RewardReachEffect() const { return rewardReachEffect; }

private:
    std::string hit;         // the animation of the whole meter
    std::string slot;        // that of the reward it gets to
    std::string rewardBone;  // where that reward is
    float delay = 1;         // from the wind-up to the blow, in seconds
    std::vector<PowerMeterLampsAnimationState> lamps;
    Ref<SceneObject> rewardReachEffect;
    REFLECT_RECORD(PowerMeterAnimationState, hit, slot, rewardBone, delay, lamps, rewardReachEffect)
};

/// The animations of a power meter by name, and the tracks on which they run.
class PowerMeterAnimations {
public:
    int PowerMeterAnimationIndex() const { return powerMeterAnimationIndex; }
    int FillAnimationIndex() const { return fillAnimationIndex; }
    int SlotsAnimationIndex() const { return slotsAnimationIndex; }
    const std::string& Idle() const { return idle; }
    /// Its time is the level at which the bar stands: a second for each blow.
    const std::string& FillProgress() const { return fillProgress; }
    /// The mark in an animation of a blow at which the bar begins to rise.
    const std::string& FillProgressEvent() const { return fillProgressEvent; }
    /// That of a blow, counted from 1. There must be one.
    const PowerMeterAnimationState& State(int hits) const;
    SceneObject* LampLightEffectPrefab() const { return lampLightEffectPrefab; }
    SceneObject* LampExplodeEffectPrefab() const { return lampExplodeEffectPrefab; }

    /// Where the reward of that index is; where the skeleton is when it has no such bone.
    Vector3 FindRewardElementWorldPosition(int index, const Skeleton& skeleton) const;

private:
    int powerMeterAnimationIndex = 0;
    std::string idle;
    int fillAnimationIndex = 1;
    std::string fillProgress;
    std::string fillProgressEvent;
    int slotsAnimationIndex = 2;
    std::vector<PowerMeterAnimationState> states;  // one for each blow
    Ref<SceneObject> lampLightEffectPrefab;
    Ref<SceneObject> lampExplodeEffectPrefab;
    REFLECT_RECORD(PowerMeterAnimations, powerMeterAnimationIndex, idle, fillAnimationIndex, fillProgress, fillProgressEvent,
                   slotsAnimationIndex, states, lampLightEffectPrefab, lampExplodeEffectPrefab)
};

}  // namespace Modules::Meta
