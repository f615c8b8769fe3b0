#pragma once
#include <optional>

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
    IRewardItem* operator->() const { return &**this; }
    IRewardItem& operator*() const {
        if (!item) throw NullReferenceError("There is no reward, or it cannot be read");
        return *item;
    }

private:
    std::shared_ptr<IRewardItem> item;
};

}  // namespace Mirovane::Data
