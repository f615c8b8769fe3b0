#pragma once
#include <optional>

#include "framework/abstraction/AdTypes.h"
#include "game/base/LevelTypes.h"

namespace Engine {
struct RaycastHit;
}

namespace Mirovane {

class CannonShot;
class LevelWall;
class TargetDef;

namespace Services::Events {

struct GrindableInitEventInfo {
    SceneObject* Positive = nullptr;    // the part to remove
    SceneObject* Negative = nullptr;    // the part that must remain
    SceneObject* GrindLimit = nullptr;  // the blinking limit
};

struct GrindFinishEventInfo {
    float CorrectProgress = 0;
    float IncorrectProgress = 0;
};

struct AimFinishEventInfo {
    float Power = 0;  // currently unused
    Mirovane::AimZone AimZone = Mirovane::AimZone::None;
};

struct ShootFinishEventInfo {
    Mirovane::CannonShot* CannonShot = nullptr;
    TargetDef* FinalTarget = nullptr;  // the last target it hit that still had health
};

struct ShootGrindableHitInfo {
    Mirovane::CannonShot* CannonShot = nullptr;
    Mirovane::TargetDef* TargetDef = nullptr;
    const RaycastHit* GrindableHit = nullptr;  // where the shot's axis hits the target, if it does
};

struct TargetApproachingInfo {
    Mirovane::CannonShot* CannonShot = nullptr;
    Mirovane::TargetDef* TargetDef = nullptr;
    float Distance = 0;
};

struct WallHitEventInfo {
    Mirovane::CannonShot* CannonShot = nullptr;
    LevelWall* Wall = nullptr;
};

enum class BossExtraTryStatus { None, Approved, Skipped };
REFLECT_ENUM(BossExtraTryStatus, None, Approved, Skipped)

struct BossExtraTryResult {
    RewardedVideoShowingAdsState RewardedState = RewardedVideoShowingAdsState::None;  // how it was paid for
    BossExtraTryStatus ExtraTryStatus = BossExtraTryStatus::None;
    std::optional<std::string> AdPlacement;
};

/// Currently unused.
struct ProgressBarActivateInfo {
    bool isActive = false;
    bool isAnimated = false;
};

}  // namespace Services::Events
}  // namespace Mirovane
