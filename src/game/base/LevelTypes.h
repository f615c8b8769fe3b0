/*
 * Defines the enums that describe a level and how it is played, from the game's phase to the
 * camera and the controls. Each enum is followed by a REFLECT_ENUM line that repeats its
 * enumerators, so the two have to be changed together. Some names are data too: Paths.cpp turns
 * those of EnvironmentType and TrophyType into content paths, and renaming one changes the path
 * that is requested. None is 0 throughout, so a zero-initialised value means that nothing is
 * chosen.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// The game's phases; there is at most one change per frame.
enum class GameStateType {
    None = 0,
    Reset = 1,
    Grinding = 2,
    ShootingGallery = 3,
    Result = 4,
    Shop = 5,
    Roulette = 6,
    FunFairFreeLook = 7,
};
REFLECT_ENUM(GameStateType, None, Reset, Grinding, ShootingGallery, Result, Shop, Roulette, FunFairFreeLook)

enum class LevelType {
    // LevelTypeExtension::IsBonus lists its three types by hand, so a new bonus-like type counts
    // as an ordinary one until it is added there.
    None = 0,
    Default = 1,
    Bonus = 2,
    Boss = 3,
    Minigun = 4,
    Mortar = 5,
    ShotCurves = 6,
};
REFLECT_ENUM(LevelType, None, Default, Bonus, Boss, Minigun, Mortar, ShotCurves)

/// The scenery of a level.
enum class EnvironmentType {
    // The start of a name selects the folder in Paths::Levels: Default, Boss, Bonus or Minigun. A
    // name that starts with none of them gets no path, which is the case for None.
    None = 0,
    DefaultBlue = 1,
    DefaultBrightBlue = 2,
    DefaultVioletBlue = 3,
    DefaultViolet = 4,
    DefaultLightGreen = 5,
    DefaultGreen = 6,
    DefaultYellow = 7,
    DefaultOrange = 8,
    BossPhone = 20,
    BossDiamond = 21,
    BossSafe = 22,
    BonusPirates = 30,
    BonusKitchen = 31,
    BonusIsles = 32,
    BonusIsles02 = 33,
    BonusIsles03 = 34,
    MinigunKitchen = 41,
};
REFLECT_ENUM(EnvironmentType, None, DefaultBlue, DefaultBrightBlue, DefaultVioletBlue, DefaultViolet, DefaultLightGreen, DefaultGreen,
             DefaultYellow, DefaultOrange, BossPhone, BossDiamond, BossSafe, BonusPirates, BonusKitchen, BonusIsles, BonusIsles02,
             BonusIsles03, MinigunKitchen)

enum class TrophyType {
    // The underscore is kept in the trophy's path: Bonus_Kitchen at level 1 gives
    // "Prefabs/Awards/Awards_Bonus_Kitchen_Bronze".
    None = 0,
    Bonus_Kitchen = 1,
    Bonus_Pirates = 100,
    Boss_Phone = 200,
    Boss_Diamond = 300,
    Boss_Safe = 400,
};
REFLECT_ENUM(TrophyType, None, Bonus_Kitchen, Bonus_Pirates, Boss_Phone, Boss_Diamond, Boss_Safe)

/// The zone where the aim stopped, best first. `Last` is an alias of the worst one.
enum class AimZone {
    // Yellow3 and Last are both 6, so a switch cannot have a case for each. A worse zone added
    // after Yellow3 has to move Last along.
    None = 0,
    Green = 1,
    LightGreen1 = 2,
    LightGreen2 = 3,
    Yellow1 = 4,
    Yellow2 = 5,
    Yellow3 = 6,
    Last = 6,
};
REFLECT_ENUM(AimZone, None, Green, LightGreen1, LightGreen2, Yellow1, Yellow2, Yellow3, Last)

/// How the camera follows a shot.
enum class ShootingGalleryCameraMode {
    // The modes run from 1 to 32 without a gap, so each number from CameraModeMin to CameraModeMax
    // is a mode, and None lies outside. The two bounds are aliases of FollowBack and Mortar; a
    // mode appended after Mortar needs a new CameraModeMax.
    None = 0,
    CameraModeMin = 1,
    FollowBack = 1,
    StayNearCannon = 2,
    FollowLeft = 3,
    FollowRight = 4,
    FollowTop = 5,
    FollowRightFar = 6,
    FollowLeftFar = 7,
    FollowRightTop = 8,
    FollowLeftTop = 9,
    FollowBackFar = 10,
    FollowRightFarAngled = 11,
    FollowLeftFarAngled = 12,
    FollowRightAngled = 13,
    FollowLeftAngled = 14,
    FollowRightSideFar = 15,
    FollowLeftSideFar = 16,
    FollowBackFarBack = 17,
    FollowRightSideFarLeftAngled = 18,
    FollowRightFarAngledRightAngled = 19,
    FollowLeftAngledRightAngled = 20,
    FollowRightFarRightAngled = 21,
    FollowLeftFarLeftAngled = 22,
    FollowRightAngledRightFar = 23,
    FollowLeftAngledLeftFar = 24,
    FollowBackFarRight = 25,
    FollowBackFarLeftSideFar = 26,
    FollowRightFarLeftFar = 27,
    FollowLeftFarRightFar = 28,
    FollowLeftFarRightSideFar = 29,
    FollowBackRightTop = 30,
    FollowBackLeftFar = 31,
    Mortar = 32,
    CameraModeMax = 32,
};
REFLECT_ENUM(ShootingGalleryCameraMode, None, CameraModeMin, FollowBack, StayNearCannon, FollowLeft, FollowRight, FollowTop, FollowRightFar,
             FollowLeftFar, FollowRightTop, FollowLeftTop, FollowBackFar, FollowRightFarAngled, FollowLeftFarAngled, FollowRightAngled,
             FollowLeftAngled, FollowRightSideFar, FollowLeftSideFar, FollowBackFarBack, FollowRightSideFarLeftAngled,
             FollowRightFarAngledRightAngled, FollowLeftAngledRightAngled, FollowRightFarRightAngled, FollowLeftFarLeftAngled,
             FollowRightAngledRightFar, FollowLeftAngledLeftFar, FollowBackFarRight, FollowBackFarLeftSideFar, FollowRightFarLeftFar,
             FollowLeftFarRightFar, FollowLeftFarRightSideFar, FollowBackRightTop, FollowBackLeftFar, Mortar, CameraModeMax)

/// How the finger controls the object being ground.
enum class ControlMode {
    None = 0,
    InvisibleStick = 1,
    VisibleStick = 2,
    AutoRotate = 3,
    AutoRotateAndTilt = 4,
};
REFLECT_ENUM(ControlMode, None, InvisibleStick, VisibleStick, AutoRotate, AutoRotateAndTilt)

enum class MainCharacterType {
    None = 0,
    Dovrin = 1,
    Kresh = 2,
};
REFLECT_ENUM(MainCharacterType, None, Dovrin, Kresh)

}  // namespace Mirovane
