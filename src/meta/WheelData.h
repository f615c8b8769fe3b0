#pragma once
#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"

namespace Modules::Meta {

using namespace Engine;

/// The appearance and movement of a prize wheel. Derived classes define its contents and how prizes are drawn.
class WheelData : public Asset {
public:
    const Curve& SpinCurve() const { return spinCurve; }
    float RotateDuration() const { return rotateDuration; }
    Color FindSegmentColor(int index) const;
    /// Rotation in degrees that brings this segment to the pointer.
    float AngleForSegment(int index) const;
    /// Whether a pin between two segments passes the pointer while the wheel turns by these angles.
    bool DoesPinPass(float from, float to) const;

private:
    std::vector<Color> alternationSegmentColors;
    float anglesLimitForSegment = 0;
    int additionalRoundsForSpin = 0;
    float rotateDuration = 0;
    Curve spinCurve;
    REFLECT(WheelData, Asset, alternationSegmentColors, anglesLimitForSegment, additionalRoundsForSpin, rotateDuration, spinCurve)
};

}  // namespace Modules::Meta
