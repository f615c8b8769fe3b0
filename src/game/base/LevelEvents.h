/*
 * Declares the events raised during a level, grouped into one class for each phase or special part
 * of play. In every declaration the event comes first: it is the member to which a listener adds
 * its handler, as PlayerDataServiceImpl does with two of the ResultEvents. The imperative form of
 * the name follows, then the types and names of the arguments. Where several values belong
 * together they travel as one struct from LevelEventInfos.h, passed by const reference.
 */
#pragma once
#include "engine/base/Ease.h"
#include "game/base/GameEvent.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane::Services::Events {

/// The object being ground, from its creation until it is in the cannon. The "demo" in between presents the result.
class GrindEvents final : public Object {
public:
    // The struct holds plain pointers that default to null and keep none of the scene objects
    // alive, so a handler that stores them depends on the objects' own lifetime.
    GAME_EVENT1(GrindableInited, InitGrindable, const GrindableInitEventInfo&, info)
    GAME_EVENT(AutoAttackAngleInited, InitAutoAttackAngle)
    GAME_EVENT(StickGrindableMoverInited, InitStickGrindableMover)
    GAME_EVENT(GrindableCreated, CreateGrindable)
    GAME_EVENT(GrindStarted, StartGrind)
    GAME_EVENT2(GrindableMovedToGrinder, MoveGrindableToGrinder, bool, isNearGrinder, float, duration)
    GAME_EVENT1(GrindSliceMade, MakeGrindSlice, const Vector3&, position)
    GAME_EVENT1(ProgressChanged, ChangeProgress, float, progress)
    GAME_EVENT1(IncorrectProgressChanged, ChangeIncorrectProgress, float, progress)
    GAME_EVENT1(GrindFinished, FinishGrind, const GrindFinishEventInfo&, info)
    GAME_EVENT1(GrindAutoAttackAngleChanged, ChangeGrindAutoAttackAngle, float, autoAttackAngle)
    GAME_EVENT2(GrindableMovingToDemo, MoveGrindableToDemo, float, duration, const Ease&, ease)
    GAME_EVENT(GrindableDemoStarted, StartGrindableDemo)
    GAME_EVENT2(GrindableMovingToCannonBegan, BeginMovingGrindableToCannon, float, duration, const Ease&, ease)
    GAME_EVENT(GrindableLoadSoundBegan, BeginGrindableLoadSound)
    GAME_EVENT(GrindableLoadedInCannon, LoadGrindableInCannon)
    GAME_EVENT(TouchBegan, BeginTouch)
    GAME_EVENT(TouchEnded, EndTouch)
    GAME_EVENT(CameraMovingToCannonEnded, EndCameraMovingToCannon)
};

/// Aiming, shooting, hits and the end of a shot.
class ShootEvents final : public Object {
public:
    // TargetDestroyed and TargetDamaged carry the same struct, so one handler signature fits both.
    // Its GrindableHit is null when the shot's axis misses the target, and must be tested before
    // use.
    GAME_EVENT(CannonLoaded, LoadCannon)
    GAME_EVENT(IntroStarted, StartIntro)
    GAME_EVENT(IntroTargetShown, ShowIntroTarget)
    GAME_EVENT(IntroFinished, FinishIntro)
    GAME_EVENT1(AimFinished, FinishAim, const AimFinishEventInfo&, info)
    GAME_EVENT(CannonShot, ShootCannon)
    GAME_EVENT1(TargetApproaching, ApproachTarget, const TargetApproachingInfo&, info)
    GAME_EVENT1(TargetDestroyed, DestroyTarget, const ShootGrindableHitInfo&, hitInfo)
    GAME_EVENT1(TargetDamaged, DamageTarget, const ShootGrindableHitInfo&, hitInfo)
    GAME_EVENT1(WallHit, HitWall, const WallHitEventInfo&, info)
    GAME_EVENT1(ShootFinished, FinishShoot, const ShootFinishEventInfo&, info)
    GAME_EVENT1(ShakeCannonShootFinished, FinishShakeCannonShoot, Transform*, transform)
};

/// Between the last shot and the next level.
class ResultEvents final : public Object {
public:
    // PlayerDataServiceImpl counts a match on PreparingResultEnter and advances the level on
    // PreparingLevelExit, so raising either twice for one level counts it twice.
    GAME_EVENT(PreparingResultEnter, PrepareResultEnter)
    GAME_EVENT(PreparingLevelExit, PrepareLevelExit)
    GAME_EVENT1(AdTicketsReceived, AdReceiveTickets, const std::string&, adPlacement)
    GAME_EVENT1(AdStarsReceived, AdReceiveStars, const std::string&, adPlacement)
};

/// Events of a boss level.
class BossEvents final : public Object {
public:
    // ExtraTryRequested carries no data. The answer arrives separately through ExtraTryResponse,
    // whose AdPlacement is an optional and may be empty.
    GAME_EVENT(FirstGrindStarted, StartFirstGrind)
    GAME_EVENT(TargetFallDownBegan, BeginTargetFallDown)
    GAME_EVENT(TargetFallDownEnded, EndTargetFallDown)
    GAME_EVENT(ExtraTryRequested, RequestExtraTry)
    GAME_EVENT1(ExtraTryResponse, RespondOnExtraTry, const BossExtraTryResult&, extraTryResult)
    GAME_EVENT(LevelLost, LoseLevel)
    GAME_EVENT(LevelWon, WinLevel)
};

/// The fire button and the end of a minigun level.
class MinigunEvents final : public Object {
public:
    // Despite its name this is an event, not a query: the state is handed to the handler as value.
    GAME_EVENT1(IsShooting, Shooting, bool, value)
    GAME_EVENT(OnFinish, Finish)
};

/// Keys won in a level, which fly to the key bar.
class KeyEvents final : public Object {
public:
    // None of the key events has an argument, so a handler that needs a count or a position must
    // get it elsewhere.
    GAME_EVENT(KeyCollected, CollectKey)
    GAME_EVENT(KeyFlying, FlyKey)
    GAME_EVENT(KeyBoxDestroyed, DestroyKeyBox)
};

}  // namespace Mirovane::Services::Events
