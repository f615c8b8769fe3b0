/*
 * Computes a prize wheel's segment colors, stopping angles and pin crossings.
 */
#include "meta/WheelData.h"

#include <cmath>

namespace Modules::Meta {

Color WheelData::FindSegmentColor(int index) const {
    return alternationSegmentColors.empty() ? White
                                            : alternationSegmentColors[static_cast<size_t>(index) % alternationSegmentColors.size()];
}

float WheelData::AngleForSegment(int index) const {
    // The half stops the wheel mid-segment: at 45 degrees each, index 2 gives 112.5 plus full
    // rounds.
    return anglesLimitForSegment * (static_cast<float>(index) + 0.5f) + static_cast<float>(additionalRoundsForSpin) * 360;
}

bool WheelData::DoesPinPass(float from, float to) const {
    // At 45 degrees, 40 to 50 passes a pin, 50 to 80 doesn't.
    return std::floor(from / anglesLimitForSegment) != std::floor(to / anglesLimitForSegment);
}

}  // namespace Modules::Meta
