#pragma once
#include "engine/animation/Skeleton.h"

namespace Modules::Meta {

using namespace Engine;

/// Lamps that light up together, at a given time after the bar has started to rise.
class PowerMeterLampsAnimationState {
public:
    const std::vector<std::string>& LightBones() const { return lightBones; }
    float EnableDelay() const { return enableDelay; }

private:
    std::vector<std::string> lightBones;
    float enableDelay = 0;
    REFLECT_RECORD(PowerMeterLampsAnimationState, lightBones, enableDelay)
};

/// The effects of one hit on the tower.
class PowerMeterAnimationState {
public:
    float Delay() const { return delay; }
    const std::string& Hit() const { return hit; }
    const std::string& Slot() const { return slot; }
    const std::string& RewardBone() const { return rewardBone; }
    const std::vector<PowerMeterLampsAnimationState>& Lamps() const { return lamps; }
    SceneObject* RewardReachEffect() const { return rewardReachEffect; }

private:
    std::string hit;         // animation of the whole tower
    std::string slot;        // animation of the reward that is reached
    std::string rewardBone;  // position of that reward
    float delay = 1;         // seconds from the wind-up to the hit
    std::vector<PowerMeterLampsAnimationState> lamps;
    Ref<SceneObject> rewardReachEffect;
    REFLECT_RECORD(PowerMeterAnimationState, hit, slot, rewardBone, delay, lamps, rewardReachEffect)
};

/// The names of the tower's animations, and the tracks they play on.
class PowerMeterAnimations {
public:
    int PowerMeterAnimationIndex() const { return powerMeterAnimationIndex; }
    int FillAnimationIndex() const { return fillAnimationIndex; }
    int SlotsAnimationIndex() const { return slotsAnimationIndex; }
    const std::string& Idle() const { return idle; }
    /// An animation whose time is the bar's level: one second per hit.
    const std::string& FillProgress() const { return fillProgress; }
    /// The mark at which the bar starts to rise. It must be the first one of a hit's clip.
    const std::string& FillProgressEvent() const { return fillProgressEvent; }
    const std::vector<PowerMeterAnimationState>& States() const { return states; }
    /// Of a hit, counted from 1. Throws if there is none.
    const PowerMeterAnimationState& State(int hits) const;
    SceneObject* LampLightEffectPrefab() const { return lampLightEffectPrefab; }
    SceneObject* LampExplodeEffectPrefab() const { return lampExplodeEffectPrefab; }

    /// The position of a reward; that of the skeleton if there is no such bone.
    Vector3 FindRewardElementWorldPosition(int index, const Skeleton& skeleton) const;

private:
    int powerMeterAnimationIndex = 0;
    std::string idle;
    int fillAnimationIndex = 1;
    std::string fillProgress;
    std::string fillProgressEvent;
    int slotsAnimationIndex = 2;
    std::vector<PowerMeterAnimationState> states;  // one per hit
    Ref<SceneObject> lampLightEffectPrefab;
    Ref<SceneObject> lampExplodeEffectPrefab;
    REFLECT_RECORD(PowerMeterAnimations, powerMeterAnimationIndex, idle, fillAnimationIndex, fillProgress, fillProgressEvent,
                   slotsAnimationIndex, states, lampLightEffectPrefab, lampExplodeEffectPrefab)
};

}  // namespace Modules::Meta
