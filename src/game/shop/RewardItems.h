#pragma once
#include <optional>

#include "engine/resources/Asset.h"
#include "engine/ui/Sprite.h"
#include "game/base/InventoryItem.h"

namespace Mirovane::Data {

/// Anything the player can be given by shop, chests, wheel and fair.
class IRewardItem {
public:
    virtual ~IRewardItem() = default;
    virtual int RewardAmount() const = 0;
    virtual Sprite* GetIcon() const = 0;
    /// None for a reward that is no inventory item.
    virtual std::optional<InventoryItem> CreateInventoryItem() const = 0;
    /// Its name in statistics.
    virtual std::string GetRewardName() const = 0;
    /// Gives it now; false when the player had it already.
    virtual bool TryGive() = 0;
};

/// A reward to hand on: one that stands in data, or one made in code, which lives for as long as it is held.
class RewardItemPtr {
public:
    RewardItemPtr(IRewardItem* kept = nullptr) : item(std::shared_ptr<void>(), kept) {}
    template <class T>
    RewardItemPtr(std::shared_ptr<T> made) : item(std::move(made)) {}
    IRewardItem* Get() const { return item.get(); }
    operator IRewardItem*() const { return Get(); }
    IRewardItem* operator->() const { return Get(); }

private:
    std::shared_ptr<IRewardItem> item;
};

/// What the four kinds of skins have in common.
class SkinRewardItemAsset : public Asset, public IRewardItem {
public:
    int RewardAmount() const override { return 1; }
    Sprite* GetIcon() const override;
    std::string GetRewardName() const override { return CreateInventoryItem()->ToString(); }
    bool TryGive() override;
    REFLECT(SkinRewardItemAsset, Asset)
};

class CannonSkinRewardItemAsset final : public SkinRewardItemAsset {
public:
    std::optional<InventoryItem> CreateInventoryItem() const override { return skinType; }

private:
    CannonSkinType skinType = CannonSkinType::None;
    REFLECT(CannonSkinRewardItemAsset, SkinRewardItemAsset, skinType)
};

class GrindableSkinRewardItemAsset final : public SkinRewardItemAsset {
public:
    std::optional<InventoryItem> CreateInventoryItem() const override { return grindableType; }

private:
    GrindableType grindableType = GrindableType::None;
    REFLECT(GrindableSkinRewardItemAsset, SkinRewardItemAsset, grindableType)
};

class GrinderSkinRewardItemAsset final : public SkinRewardItemAsset {
public:
    std::optional<InventoryItem> CreateInventoryItem() const override { return skinType; }

private:
    GrinderSkinType skinType = GrinderSkinType::None;
    REFLECT(GrinderSkinRewardItemAsset, SkinRewardItemAsset, skinType)
};

class TargetRewardItemAsset final : public SkinRewardItemAsset {
public:
    std::optional<InventoryItem> CreateInventoryItem() const override { return targetType; }

private:
    TargetType targetType = TargetType::None;
    REFLECT(TargetRewardItemAsset, SkinRewardItemAsset, targetType)
};

/// An amount of money, which players see as tickets.
class TicketsRewardItem final : public Object, public IRewardItem {
public:
    TicketsRewardItem() = default;
    explicit TicketsRewardItem(int rewardAmount) : rewardAmount(rewardAmount) {}

    int RewardAmount() const override { return rewardAmount; }
    Sprite* GetIcon() const override;
    std::optional<InventoryItem> CreateInventoryItem() const override { return std::nullopt; }
    std::string GetRewardName() const override { return fmt::format("tickets_{}", rewardAmount); }
    bool TryGive() override;

private:
    int rewardAmount = 0;
    REFLECT(TicketsRewardItem, Object, rewardAmount)
};

namespace RewardItemExtension {
inline bool IsTicketsReward(const IRewardItem* item) { return dynamic_cast<const TicketsRewardItem*>(item) != nullptr; }
}  // namespace RewardItemExtension

/// The values that the skin assets may hold: for tools and the content check.
namespace RewardItemTypesPicker {
inline constexpr const char* Exclusions[]{"bonus", "kitchen", "pirates", "isles", "none"};
std::vector<CannonSkinType> GetCannonSkinTypes();
std::vector<GrindableType> GetGrindableTypes();
std::vector<GrinderSkinType> GetGrinderSkinTypes();
std::vector<TargetType> GetTargetTypes();
}  // namespace RewardItemTypesPicker

}  // namespace Mirovane::Data
