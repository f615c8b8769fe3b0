/*
 * Holds five points and the times for a crow's visit, declared in the order in which they are
 * used, from start to end.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// A crow's path along the counter, with its durations.
class CrowCounterAnimations {
public:
    Transform* Start() const { return start; }
    float StartToLandTime() const { return startToLandTime; }
    Transform* Land() const { return land; }
    float LandToLookAroundTime() const { return landToLookAroundTime; }
    Transform* LookAround() const { return lookAround; }
    // Time spent at the point itself, as is PeckTime(); the times with "To" in their names are for
    // moving between two points.
    float LookAroundTime() const { return lookAroundTime; }
    float LookAroundToPeckTime() const { return lookAroundToPeckTime; }
    Transform* Peck() const { return peck; }
    float PeckTime() const { return peckTime; }
    float PeckToEndTime() const { return peckToEndTime; }
    Transform* End() const { return end; }

private:
    // The points have no defaults and must be set before the crow appears, as their positions are
    // read without a check.
    Ref<Transform> start;
    // In seconds. The six defaults add up to 13.01, without the pauses that the controller adds.
    float startToLandTime = 1.251f;
    Ref<Transform> land;
    float landToLookAroundTime = 0.834f;
    Ref<Transform> lookAround;
    float lookAroundTime = 1.334f;
    float lookAroundToPeckTime = 4.17f;
    Ref<Transform> peck;
    float peckTime = 4.17f;
    float peckToEndTime = 1.251f;
    Ref<Transform> end;
    REFLECT_RECORD(CrowCounterAnimations, start, startToLandTime, land, landToLookAroundTime, lookAround, lookAroundTime,
                   lookAroundToPeckTime, peck, peckTime, peckToEndTime, end)
};

}  // namespace Mirovane::Lobby
