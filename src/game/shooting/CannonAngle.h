#pragma once
#include "engine/ui/Graphic.h"
#include "game/base/Game.h"
#include "game/base/LevelTypes.h"
#include "game/shooting/ICannonBar.h"

namespace Mirovane {

/// A zone of the angle bar: the angle where it ends, and its image.
struct CannonAngleBarAimZoneDef {
    float rotateAngleMax = 0;  // degrees
    Ref<Graphic> zoneImage;
    Ref<Transform> limitRotateAnchor;
    REFLECT_RECORD(CannonAngleBarAimZoneDef, rotateAngleMax, zoneImage, limitRotateAnchor)
};

/// An arrow that swings over several zones, one per shot curve. The zone of the correct curve is the best.
class CannonAngle final : public Component, public ICannonBar {
public:
    static constexpr float MaxAngleAbs = 1;

    size_t ZoneCount() const { return aimZoneRotateLimits.size(); }
    float Angle() const { return angle; }  // -1 to 1
    float GetLeftToRightRatio() const { return (angle + MaxAngleAbs) * 0.5f; }
    Mirovane::AimZone AimZone() const { return aimZone; }
    void Restart() override;
    void Stop() override;

protected:
    void OnWake() override;

private:
    void MoveToAngle(float targetAngle);
    void OnAngleUpdate();

    Ref<Transform> arrowRotateAnchor;
    float rotateAngleMin = 0;  // the arrow's angle at -1
    std::vector<CannonAngleBarAimZoneDef> aimZoneRotateLimits;
    std::vector<Mirovane::AimZone> aimZones;  // the value of each zone of the bar
    float angle = 0;
    Mirovane::AimZone aimZone = Mirovane::AimZone::None;
    REFLECT(CannonAngle, Component, arrowRotateAnchor, rotateAngleMin, aimZoneRotateLimits)
};

}  // namespace Mirovane
