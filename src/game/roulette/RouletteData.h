#pragma once
#include "game/roulette/RouletteRewards.h"
#include "meta/WheelData.h"

namespace Mirovane::Data {

/// The wheel of prizes: its look, its spin, what is on it and what it gives.
class RouletteData final : public Modules::Meta::WheelData {
public:
    using Pack = std::vector<std::shared_ptr<RouletteRewardInfo>>;

    /// One field for each ticket value of the configuration; every other of the first eight becomes a
    /// skin that the player lacks.
    Pack GetRewardPack() const;
    /// Early ones come up more often.
    std::shared_ptr<RouletteRewardInfo> GetRandomSpinReward(const Pack& data) const;

private:
    REFLECT(RouletteData, Modules::Meta::WheelData)
};

}  // namespace Mirovane::Data
