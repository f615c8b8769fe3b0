#pragma once
#include "game/shooting/ShotPhysics.h"

namespace Hc::Services {
class ILevelService;
class ITimeService;
}  // namespace Hc::Services

namespace Mirovane {

class Spline;

/// Follows the curve selected while aiming, and continues straight on after its end.
class CurveShotPhysics final : public ShotPhysicsBase {
public:
    static constexpr float MaxFlyDistanceStepMeters = 0.1f;

    void SetCurvePath(const std::string& value) { curvePath = value; }
    void Shoot() override;
    void Stop() override { isStarted = false, speed = 0; }

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Fly(float distance);

    ILevelService* levelService = nullptr;
    ITimeService* timeService = nullptr;
    std::string curvePath;
    Ref<Spline> spline;
    SphereCastProvider sphereCast{0.5f, 0.5f};
    bool isStarted = false;
    float curveDistancePassed = 0;
    float toCurveEntryDistance = 0, toCurveEntryDistancePassed = 0;  // from the barrel to the start of the curve
    REFLECT(CurveShotPhysics, ShotPhysicsBase)
};

}  // namespace Mirovane
