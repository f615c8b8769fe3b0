#pragma once
#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"

namespace Modules::Meta {

using namespace Engine;

/// How a wheel of prizes looks and turns. What is on it, and how a prize is drawn, is up to the derived class.
class WheelData : public Asset {
public:
    const Curve& SpinCurve() const { return spinCurve; }
    float RotateDuration() const { return rotateDuration; }
    Color FindSegmentColor(int index) const;
    /// How far the wheel turns for this field to stop at the pointer, in degrees.
    float AngleForSegment(int index) const;
    /// Whether one of the pins between the fields hits the pointer on this way.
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
