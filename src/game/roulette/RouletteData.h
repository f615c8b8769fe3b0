#pragma once
#include "game/roulette/RouletteRewards.h"
#include "meta/WheelData.h"

namespace Mirovane::Data {

/// Settings of the prize wheel: its look, its spin and its prizes.
class RouletteData final : public Modules::Meta::WheelData {
public:
    using Pack = std::vector<std::shared_ptr<RouletteRewardInfo>>;

    /// One segment per ticket value in the configuration; every second one of the first eight is replaced by a
    /// skin that the player doesn't have, or has its tickets multiplied if there is none.
    Pack GetRewardPack() const;
    /// Earlier segments are more likely.
    std::shared_ptr<RouletteRewardInfo> GetRandomSpinReward(const Pack& data) const;

private:
    REFLECT(RouletteData, Modules::Meta::WheelData)
};

}  // namespace Mirovane::Data
