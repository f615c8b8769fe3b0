#pragma once
#include <optional>

#include "meta/IDecorService.h"
#include "meta/IUnlockService.h"
#include "meta/LocationController.h"

namespace Modules::Meta {

/// Where an item is located.
struct ItemQueryData {
    std::string itemId;
    LocationController* parentLocationController;
    ItemGroup* itemGroup;
};

/// The root of a park. Knows its locations; derived classes connect it to the game.
class ParkController : public Component, public IPark {
public:
    /// Null if there is no such location.
    LocationController* FindLocationController(const std::string& locationId) const;
    /// Throws if there is no such location.
    LocationController& GetLocationController(const std::string& locationId) const;
    /// The location that the camera shows first.
    LocationController& FirstLocation() const { return GetLocationController(FirstLocationId()); }
    std::optional<ItemQueryData> QueryItem(const std::string& itemId) const;
    /// Resets the park to what the player has built, for example after an aborted show.
    void ShowStoredState();
    /// Shows how to zoom in, until the player has done it.
    void ShowFreeLookTutorialIfNeeded();
    virtual IUnlockService& Unlocks() const = 0;

    Transform& StartAnchor() override;
    bool IsLocationUnlocked(const std::string& locationId) override { return Unlocks().IsLocationUnlocked(locationId); }
    void RegisterDecorObjects(const std::vector<DecorObject*>& objects) override { Decorations().SetObjects(objects); }
    bool IsDecorItemCompleted(const std::string& locationId, const DecorItem& item) override {
        return Decorations().IsItemCompleted(locationId, item);
    }
    void CompleteDecorItem(const std::string& locationId, const DecorItem& item) override { Decorations().UnlockItem(locationId, item); }

protected:
    void OnWake() override;
    void OnEnable() override;
    virtual const std::string& FirstLocationId() const = 0;
    virtual IDecorService& Decorations() const = 0;
    virtual bool WasFreeLookTutorialShowed() const = 0;
    virtual void StoreFreeLookTutorialShowed() = 0;

private:
    /// Nullopt, with an error in the log, if the game doesn't know the item.
    std::optional<std::string> FindBuiltVariant(const std::string& itemId) const;
    void Events_OnItemUnlocked(const ParkEvents::ItemUnlockInfo&);

    std::vector<Ref<LocationController>> locationItemsControllers;
    REFLECT(ParkController, Component)
};

}  // namespace Modules::Meta
