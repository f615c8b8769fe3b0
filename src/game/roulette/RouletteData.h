#pragma once
#include "engine/base/Curve.h"
#include "engine/resources/Asset.h"
#include "game/roulette/RouletteRewards.h"

namespace Mirovane::Data {

/// The wheel of prizes: its look, its spin, what is on it and what it gives.
class RouletteData final : public Asset {
public:
    using Pack = std::vector<std::shared_ptr<RouletteRewardInfo>>;

    const Curve& SpinCurve() const { return spinCurve; }
    float RotateDuration() const { return rotateDuration; }

    /// One field for each ticket value of the configuration; every other of the first eight becomes a
    /// skin that the player lacks.
    Pack GetRewardPack() const;
    Color FindSegmentColor(int index) const;
    /// Early ones come up more often.
    std::shared_ptr<RouletteRewardInfo> GetRandomSpinReward(const Pack& data) const;
    /// How far the wheel turns for this field to stop at the pointer, in degrees.
    float AngleForSegment(int index) const;

private:
    std::vector<Color> alternationSegmentColors;
    float anglesLimitForSegment = 0;
    int additionalRoundsForSpin = 0;
    float rotateDuration = 0;
    Curve spinCurve;
    REFLECT(RouletteData, Asset, alternationSegmentColors, anglesLimitForSegment, additionalRoundsForSpin, rotateDuration, spinCurve)
};

}  // namespace Mirovane::Data
