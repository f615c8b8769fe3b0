#pragma once
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "tools/menu/Tab.h"
#include "tools/menu/TabPanel.h"

namespace UaMenu::V2::Tabs {

enum class TabIcon { Cart, Cross, Dice, Flask, Gear, Home, Image, Images, Palette, Wrench };
REFLECT_ENUM(TabIcon, Cart, Cross, Dice, Flask, Gear, Home, Image, Images, Palette, Wrench)

/// The strip of tabs, and the panels below it. One of them is open.
class TabsWidget final : public Engine::Component {
public:
    Engine::Event<int> OnTabChanged;

    /// Each gives the index of the new tab. One that is not known has no icon.
    int AddTab(TabIcon icon) { return AddTab(Engine::ToLower(Engine::EnumName(icon))); }
    int AddTab(const std::string& iconName);
    int AddTab(int iconIndex);
    int AddTab(Engine::Sprite* icon);

    /// Where the tab's widgets go. An index without a tab stands for the first one, which is made if need be.
    Engine::Transform* GetTabContainer(int index);
    int SelectedTab() const { return selectedTab; }
    void SelectTab(int index);

private:
    void Tab_OnTabClicked(Tab* tab);

    Engine::Ref<TabPanel> tabPrefab;
    Engine::Ref<Engine::Transform> container;
    Engine::Ref<Tab> tabHeaderPrefab;
    Engine::Ref<Engine::Transform> tabsContainer;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Sprite>> icons;
    std::vector<Engine::Ref<Tab>> tabs;
    std::vector<Engine::Ref<TabPanel>> tabsContainers;
    int selectedTab = 0;
    REFLECT(TabsWidget, Engine::Component, tabPrefab, container, tabHeaderPrefab, tabsContainer, icons)
};

}  // namespace UaMenu::V2::Tabs
