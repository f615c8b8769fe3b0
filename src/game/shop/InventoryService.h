#pragma once
#include "game/base/InventoryItem.h"
#include "game/base/PrefsService.h"

namespace Hc::Services {

/// The player's items, in the order in which they were won.
class IInventoryService {
public:
    virtual ~IInventoryService() = default;
    virtual void Load() = 0;
    virtual void Save() = 0;
    virtual const std::vector<Mirovane::InventoryItem>& GetAllItems() = 0;
    virtual std::vector<Mirovane::InventoryItem> GetItems(Mirovane::InventoryItemType itemType) = 0;
    /// False if the player already owns an equal item.
    virtual bool TryAddItem(const Mirovane::InventoryItem& item, bool save) = 0;
    virtual bool HasItem(const Mirovane::InventoryItem& item) = 0;
    virtual std::optional<Mirovane::InventoryItem> TryRemoveItem(const Mirovane::InventoryItem& item, bool save) = 0;
};

/// Stored as a JSON list of strings, each with the numbers of type and value: "1_1".
class InventoryService final : public Object, public IInventoryService {
public:
    explicit InventoryService(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) {}
    /// nullopt for incomplete entries and those of other versions.
    static std::optional<Mirovane::InventoryItem> Parse(const std::string& entry);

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
    std::vector<std::string> unreadable;  // entries written by another version, saved again unchanged
};

}  // namespace Hc::Services
