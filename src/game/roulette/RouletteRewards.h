/*
 * Defines the prizes that a segment can hold: tickets, or one of four kinds of item. The wheel
 * handles them through the base class, asking for the type to choose a look, for availability to
 * choose the candidates, and for the inventory item to pay out. Item rewards share one
 * availability check and differ in their skin field.
 */
#pragma once
#include <optional>

#include "game/base/InventoryItem.h"
#include "game/base/PolymorphicObject.h"

namespace Mirovane {

// Links a reward to its look in RouletteElement.
enum class RouletteRewardType { None, Cannon, Grindable, Grinder, Target, Currency };
REFLECT_ENUM(RouletteRewardType, None, Cannon, Grindable, Grinder, Target, Currency)

/// A segment's reward. Stored as text with its class name.
class RouletteRewardInfo : public PolymorphicObject {
public:
    // Its share in the draw relative to the sum of the pack: at the default of 1, eight rewards
    // add up to 8.
    int WeightFromPack = 1;
    // The base versions throw, so a new reward class must override all three methods.
    virtual RouletteRewardType Type() const { throw NotImplementedError(); }
    /// True if it can still be won.
    virtual bool IsAvailable() const { throw NotImplementedError(); }
    /// nullopt for tickets.
    virtual std::optional<InventoryItem> CreateInventoryItem() const { throw NotImplementedError(); }
    REFLECT(RouletteRewardInfo, PolymorphicObject, WeightFromPack)
};

// Always available, so a pack with at least one ticket segment always leaves something to draw.
class CurrencyRouletteRewardInfo final : public RouletteRewardInfo {
public:
    int value = 0;  // number of tickets
    std::string UiRewardText() const;
    RouletteRewardType Type() const override { return RouletteRewardType::Currency; }
    bool IsAvailable() const override { return true; }
    std::optional<InventoryItem> CreateInventoryItem() const override { return std::nullopt; }
    REFLECT(CurrencyRouletteRewardInfo, RouletteRewardInfo, value)
};

/// An item that can be won only once.
class ItemRouletteRewardInfo : public RouletteRewardInfo {
public:
    bool IsAvailable() const override;
    REFLECT(ItemRouletteRewardInfo, RouletteRewardInfo)
};

class CannonRouletteRewardInfo final : public ItemRouletteRewardInfo {
public:
    CannonSkinType skinType = CannonSkinType::None;
    // Here the field is lower-case and SkinType a method; in the three classes below SkinType is
    // the field itself.
    CannonSkinType SkinType() const { return skinType; }
    RouletteRewardType Type() const override { return RouletteRewardType::Cannon; }
    // The skin is converted to an item, so the result holds a value even if the skin is None.
    std::optional<InventoryItem> CreateInventoryItem() const override { return skinType; }
    REFLECT(CannonRouletteRewardInfo, ItemRouletteRewardInfo, skinType)
};

class GrindableRouletteRewardInfo final : public ItemRouletteRewardInfo {
public:
    GrindableType SkinType = GrindableType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Grindable; }
    std::optional<InventoryItem> CreateInventoryItem() const override { return SkinType; }
    REFLECT(GrindableRouletteRewardInfo, ItemRouletteRewardInfo, SkinType)
};

class GrinderRouletteRewardInfo final : public ItemRouletteRewardInfo {
public:
    GrinderSkinType SkinType = GrinderSkinType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Grinder; }
    std::optional<InventoryItem> CreateInventoryItem() const override { return SkinType; }
    REFLECT(GrinderRouletteRewardInfo, ItemRouletteRewardInfo, SkinType)
};

class TargetRouletteRewardInfo final : public ItemRouletteRewardInfo {
public:
    TargetType SkinType = TargetType::None;
    RouletteRewardType Type() const override { return RouletteRewardType::Target; }
    std::optional<InventoryItem> CreateInventoryItem() const override { return SkinType; }
    REFLECT(TargetRouletteRewardInfo, ItemRouletteRewardInfo, SkinType)
};

}  // namespace Mirovane
