#pragma once
#include "game/base/InventoryItem.h"
#include "game/base/PolymorphicObject.h"

namespace Mirovane {

enum class RouletteRewardType { None, Cannon, Grindable, Grinder, Target, Currency };
REFLECT_ENUM(RouletteRewardType, None, Cannon, Grindable, Grinder, Target, Currency)

/// One field of the wheel. Stored as text with the name of its class.
class RouletteRewardInfo : public PolymorphicObject {
public:
    int WeightFromPack = 1;
    virtual RouletteRewardType Type() const { return RouletteRewardType::None; }
    REFLECT(RouletteRewardInfo, PolymorphicObject, WeightFromPack)
};

class CurrencyRouletteRewardInfo final : public RouletteRewardInfo {
public:
    int value = 0;  // tickets
    RouletteRewardType Type() const override { return RouletteRewardType::Currency; }
    REFLECT(CurrencyRouletteRewardInfo, RouletteRewardInfo, value)
};

class CannonRouletteRewardInfo final : public RouletteRewardInfo {
public:
    CannonSkinType skinType = CannonSkinType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Cannon; }
    REFLECT(CannonRouletteRewardInfo, RouletteRewardInfo, skinType)
};

class GrindableRouletteRewardInfo final : public RouletteRewardInfo {
public:
    GrindableType SkinType = GrindableType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Grindable; }
    REFLECT(GrindableRouletteRewardInfo, RouletteRewardInfo, SkinType)
};

class GrinderRouletteRewardInfo final : public RouletteRewardInfo {
public:
    GrinderSkinType SkinType = GrinderSkinType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Grinder; }
    REFLECT(GrinderRouletteRewardInfo, RouletteRewardInfo, SkinType)
};

class TargetRouletteRewardInfo final : public RouletteRewardInfo {
public:
    TargetType SkinType = TargetType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Target; }
    REFLECT(TargetRouletteRewardInfo, RouletteRewardInfo, SkinType)
};

}  // namespace Mirovane
