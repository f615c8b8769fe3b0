#pragma once
#include <optional>

#include "engine/ui/Sprite.h"
#include "game/base/InventoryItem.h"

namespace Mirovane::Data {

/// Anything that shop, chests, wheel or fair can give to the player.
class IRewardItem {
public:
    virtual ~IRewardItem() = default;
    virtual int RewardAmount() const = 0;
    virtual Sprite* GetIcon() const = 0;
    /// nullopt if the reward isn't an inventory item.
    virtual std::optional<InventoryItem> CreateInventoryItem() const = 0;
    /// The name used in analytics.
    virtual std::string GetRewardName() const = 0;
    /// Gives it to the player; false if the player already has it.
    virtual bool TryGive() = 0;
};

/// A pointer to a reward that is either an asset, or created in code and kept alive by this pointer.
class RewardItemPtr {
public:
    RewardItemPtr(IRewardItem* asset = nullptr) : item(std::shared_ptr<void>(), asset) {}
    template <class T>
    RewardItemPtr(std::shared_ptr<T> created) : item(std::move(created)) {}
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
