#pragma once
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "tools/menu/Tab.h"
#include "tools/menu/TabPanel.h"

namespace UaMenu::V2::Tabs {

enum class TabIcon { Cart, Cross, Dice, Flask, Gear, Home, Image, Images, Palette, Wrench };
REFLECT_ENUM(TabIcon, Cart, Cross, Dice, Flask, Gear, Home, Image, Images, Palette, Wrench)

/// The tab bar and its panels, one of which is open.
class TabsWidget final : public Engine::Component {
public:
    Engine::Event<int> OnTabChanged;

    /// These return the index of the new tab. Unknown icon names give a tab without an icon.
    int AddTab(TabIcon icon) { return AddTab(Engine::ToLower(Engine::EnumName(icon))); }
    int AddTab(const std::string& iconName);
    int AddTab(int iconIndex);
    int AddTab(Engine::Sprite* icon);

    /// The parent for the tab's widgets. For an invalid index, that of the first tab, which is created if necessary.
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
