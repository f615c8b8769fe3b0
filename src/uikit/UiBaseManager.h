#pragma once
#include "framework/events/EventAggregator.h"
#include "uikit/UiBaseItem.h"

namespace Modules::UiKit {

/// Published on the framework's event bus when an item starts to appear or disappear. An item that starts to disappear is
/// still open during the event: its handlers must not hide the topmost popup or show the same screen again.
template <class T>
struct UiBaseItemShowStarted final : public Foundation::Ioc::IEvent {
    explicit UiBaseItemShowStarted(T definition) : Definition(std::move(definition)) {}
    const T Definition;
};
template <class T>
struct UiBaseItemHideStarted final : public Foundation::Ioc::IEvent {
    explicit UiBaseItemHideStarted(T definition) : Definition(std::move(definition)) {}
    const T Definition;
};

/// Creates items from their templates by name, and reuses them.
class UiBaseManager : public Engine::Component {
public:
    void Initialize(Engine::Camera* camera) { uiCamera = camera; }
    Engine::Camera* UiCamera() const { return uiCamera; }
    int SortingOrder() const { return sortingOrder; }
    const std::string& SortingLayerName() const { return sortingLayerName; }
    /// The topmost one; null if there is none.
    UiBaseItem* ActiveItem() const;
    bool IsAnyItemsShown() const { return ActiveItem(); }
    bool ContainsItem(const std::string& type) const { return itemsPrefabs.Contains(type); }
    /// Null, with a warning, if there is no template with that name.
    UiBaseItem* ItemByType(const std::string& type);
    /// Templates by name.
    const Engine::OrderedMap<std::string, Ref<Engine::SceneObject>>& ItemsPrefabs() const { return itemsPrefabs; }
    /// Items to reuse, by name, including those that are shown.
    const Engine::OrderedMap<std::string, Ref<UiBaseItem>>& UsedItems() const { return usedItems; }
    /// The parents of items that are shown, and of those that aren't.
    Engine::Transform* ActiveItemsRoot() const { return activeItemsRoot; }
    Engine::Transform* UsedItemsRoot() const { return usedItemsRoot; }

protected:
    /// "Screen" or "Popup", for log messages.
    virtual const char* Kind() const = 0;
    /// Adds an item on top, unless it rejects its settings with an exception.
    void Activate(UiBaseItem& item, int itemSortingOrder, ScreenSettings settings, ScreenStateEvents events);
    /// Called when an item starts to disappear: keeps it for reuse, or destroys it if items aren't pooled.
    void Release(UiBaseItem& item);

    int sortingOrder = 0;
    std::string sortingLayerName;
    Ref<Engine::Transform> activeItemsRoot, usedItemsRoot;
    std::vector<Ref<UiBaseItem>> activeItems;  // bottom first
    Ref<Engine::Camera> uiCamera;
    bool poolItems = true;
    Engine::OrderedMap<std::string, Ref<Engine::SceneObject>> itemsPrefabs;
    Engine::OrderedMap<std::string, Ref<UiBaseItem>> usedItems;

    REFLECT(UiBaseManager, Engine::Component, sortingOrder, sortingLayerName, activeItemsRoot, usedItemsRoot, poolItems, itemsPrefabs)
};

}  // namespace Modules::UiKit
