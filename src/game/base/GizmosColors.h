/*
 * Names colours by the shape they mark, so shapes that share a colour can still be changed one by
 * one.
 */
#pragma once
#include "engine/base/Color.h"

namespace Mirovane::HelperClasses {

/// Colours for drawing invisible shapes in tools. Currently unused.
class GizmosColors {
    // The shared colours come first because the constants below use them as initialisers, which
    // requires an earlier declaration. They are private, so other code has to pick a colour by
    // purpose.
    static constexpr Engine::Color Yellow{1, 0.92f, 0.016f};
    static constexpr Engine::Color Red{1, 0, 0};

public:
    static constexpr Engine::Color LevelBounds{0.72f, 0.05f, 1};
    static constexpr Engine::Color GrinderBoxCast = Yellow;
    static constexpr Engine::Color GrindableTipToSection{1, 0.47f, 0};
    static constexpr Engine::Color GrindableSafeZone = Red;
    static constexpr Engine::Color CannonShotLine = Red;
    static constexpr Engine::Color CannonShotPoint = Yellow;
    static constexpr Engine::Color CannonAngleBarSector{0.13f, 0.65f, 0.65f};
    static constexpr Engine::Color BossAimZone = Yellow;
    static constexpr Engine::Color TrophyRendererBounds = Yellow;
    static constexpr Engine::Color FunFairTouchCameraMoveBounds = Yellow;
};

}  // namespace Mirovane::HelperClasses
