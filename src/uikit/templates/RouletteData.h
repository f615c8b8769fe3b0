#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "meta/WheelData.h"

namespace Modules::UiKit {

using Engine::Ref;
using Engine::SceneObject;
using Engine::Sprite;

enum class RouletteRewardType { Money, Prize };
REFLECT_ENUM(RouletteRewardType, Money, Prize)

/// A segment of the wheel, provided by the program; the wheel marks what has been won.
struct RouletteReward {
    std::string id;
    int rewardAmount = 0;
    Ref<Sprite> rewardSprite, rewardInactiveSprite;
    RouletteRewardType rewardType = RouletteRewardType::Money;
    int weight = 1;
    bool isActive = true;  // can still be won
    Ref<SceneObject> prizeRewardObject;
    REFLECT_RECORD(RouletteReward, id, rewardAmount, rewardSprite, rewardInactiveSprite, rewardType, weight, isActive, prizeRewardObject)
};
using RouletteRewardPtr = std::shared_ptr<RouletteReward>;
using RouletteRewardList = std::vector<RouletteRewardPtr>;

class RouletteData final : public Meta::WheelData {
public:
    /// A weighted random choice, in which the first segment is slightly more likely than its weight.
    RouletteRewardPtr GetRandomSpinReward(const RouletteRewardList& data) const;

private:
    REFLECT(RouletteData, Meta::WheelData)
};

}  // namespace Modules::UiKit
