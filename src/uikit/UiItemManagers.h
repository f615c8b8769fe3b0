#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/events/EventDispatcher.h"
#include "uikit/UiBaseItem.h"

namespace Modules::UiKit {

/// Told on the framework's bus whenever an item begins to come or to go.
template <class Item>
struct UiBaseItemShowStarted final : public Foundation::Ioc::IEvent {
    explicit UiBaseItemShowStarted(typename Item::Definition definition) : Definition(std::move(definition)) {}
    const typename Item::Definition Definition;
};
template <class Item>
struct UiBaseItemHideStarted final : public Foundation::Ioc::IEvent {
    explicit UiBaseItemHideStarted(typename Item::Definition definition) : Definition(std::move(definition)) {}
    const typename Item::Definition Definition;
};

/// Makes items from their templates by name, and keeps them for the next time.
class UiBaseManager : public Engine::Component {
public:
    void Initialize(Engine::Camera* camera) { uiCamera = camera; }
    bool IsAnyItemsShown() const { return activeItem; }
    bool ContainsItem(const std::string& type) const { return itemsPrefabs.Contains(type); }
    /// None, with a warning, for a name without a template.
    UiBaseItem* ItemByType(const std::string& type);

protected:
    virtual const char* Kind() const = 0;
    /// Takes an item that begins to go off the stage.
    void PutAway(UiBaseItem& item);

    int sortingOrder = 0;
    std::string sortingLayerName;
    Ref<Engine::Transform> activeItemsRoot, usedItemsRoot;
    Ref<UiBaseItem> activeItem;
    Ref<Engine::Camera> uiCamera;
    bool poolItems = true;
    Engine::OrderedMap<std::string, Ref<Engine::SceneObject>> itemsPrefabs;
    Engine::OrderedMap<std::string, Ref<UiBaseItem>> usedItems;

    REFLECT(UiBaseManager, Engine::Component, sortingOrder, sortingLayerName, activeItemsRoot, usedItemsRoot, poolItems, itemsPrefabs)
};

/// One screen at a time: the next has to wait until this one is told to go.
class UiScreenManager final : public UiBaseManager {
public:
    /// None when it is refused or no T.
    template <class T = UiScreen>
    T* Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        return dynamic_cast<T*>(ShowItem(type, std::move(settings), std::move(events)));
    }
    void HideCurrent(Action hideCallback = {}, Action hiddenCallback = {});
    template <class T = UiScreen>
    T* HideCurrentAndShow(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        HideCurrent();
        return Show<T>(type, std::move(settings), std::move(events));
    }
    template <class T = UiScreen>
    T* GetActiveScreen() const {
        return dynamic_cast<T*>(activeItem.Get());
    }

protected:
    const char* Kind() const override { return "Screen"; }

private:
    UiBaseItem* ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events);
    REFLECT(UiScreenManager, UiBaseManager)
};

/// Popups lie on each other, each a step higher. Only the topmost can go.
class UiPopupManager final : public UiBaseManager {
public:
    /// None when it is there already, or no T.
    template <class T = UiPopup>
    T* Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) {
        return dynamic_cast<T*>(ShowItem(type, std::move(settings), std::move(events)));
    }
    void HideCurrent(Action hideCallback = {}, Action hiddenCallback = {});
    const std::vector<Ref<UiBaseItem>>& ActiveItems() const { return activeItems; }
    bool IsOpen(const std::string& type) const;

protected:
    const char* Kind() const override { return "Popup"; }

private:
    UiBaseItem* ShowItem(const std::string& type, ScreenSettings settings, ScreenStateEvents events);

    std::vector<Ref<UiBaseItem>> activeItems;  // the lowest first
    int sortingOrderChangeStep = 100;
    REFLECT(UiPopupManager, UiBaseManager, sortingOrderChangeStep)
};

}  // namespace Modules::UiKit
