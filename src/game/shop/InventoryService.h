#pragma once
#include "game/base/InventoryItem.h"
#include "game/base/PrefsService.h"

namespace Hc::Services {

/// What the player owns, in the order in which it was won.
class IInventoryService {
public:
    virtual ~IInventoryService() = default;
    virtual void Load() = 0;
    virtual void Save() = 0;
    virtual const std::vector<Mirovane::InventoryItem>& GetAllItems() = 0;
    virtual std::vector<Mirovane::InventoryItem> GetItems(Mirovane::InventoryItemType itemType) = 0;
    /// False when an equal item is owned already.
    virtual bool TryAddItem(const Mirovane::InventoryItem& item, bool save) = 0;
    virtual bool HasItem(const Mirovane::InventoryItem& item) = 0;
    virtual std::optional<Mirovane::InventoryItem> TryRemoveItem(const Mirovane::InventoryItem& item, bool save) = 0;
};

/// Stored as a JSON list of texts, each the number of the kind and that of the value: "1_1".
class InventoryService final : public Object, public IInventoryService {
public:
    explicit InventoryService(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) {}

    void Load() override;
    void Save() override;
    const std::vector<Mirovane::InventoryItem>& GetAllItems() override { return Items(); }
    std::vector<Mirovane::InventoryItem> GetItems(Mirovane::InventoryItemType itemType) override;
    bool TryAddItem(const Mirovane::InventoryItem& item, bool save) override;
    bool HasItem(const Mirovane::InventoryItem& item) override;
    std::optional<Mirovane::InventoryItem> TryRemoveItem(const Mirovane::InventoryItem& item, bool save) override;

private:
    std::vector<Mirovane::InventoryItem>& Items();

    std::shared_ptr<IPrefsService> prefsService;
    std::optional<std::vector<Mirovane::InventoryItem>> items;
    std::vector<std::string> unreadable;  // JSON of entries that only another version understands: they are saved with the others
};

}  // namespace Hc::Services
