/*
 * Creates tabs, each a header and a panel stored at the same index in two lists, and keeps one
 * panel open. Clicks on headers and calls from outside both end in SelectTab, which updates all
 * tabs and then raises OnTabChanged.
 */
#include "tools/menu/TabsWidget.h"

namespace UaMenu::V2::Tabs {

using namespace Engine;

int TabsWidget::AddTab(const std::string& iconName) {
    const auto* icon = icons.Find(iconName);
    return AddTab(icon ? icon->Get() : nullptr);
}

int TabsWidget::AddTab(int iconIndex) {
    const bool isValid = iconIndex >= 0 && iconIndex < static_cast<int>(icons.size());
    return AddTab(isValid ? (icons.begin() + iconIndex)->second.Get() : nullptr);
}

int TabsWidget::AddTab(Sprite* icon) {
    Tab* tab = Instantiate(tabHeaderPrefab.Get(), tabsContainer);
    tab->OnTabClicked.Add(this, &TabsWidget::Tab_OnTabClicked);
    tab->SetIcon(icon);
    tabs.emplace_back(tab);
    TabPanel* panel = Instantiate(tabPrefab.Get(), container);
    panel->Owner().SetActive(false);
    tabsContainers.emplace_back(panel);
    // Each added tab makes the first one open again and raises OnTabChanged with 0.
    SelectTab(0);
    return static_cast<int>(tabs.size()) - 1;
}

Transform* TabsWidget::GetTabContainer(int index) {
    if (tabsContainers.empty()) AddTab(static_cast<Sprite*>(nullptr));
    // A negative index becomes a huge one and so falls back to the first tab as well.
    const auto position = static_cast<size_t>(index);
    return (position < tabsContainers.size() ? tabsContainers[position] : tabsContainers.front())->Container();
}

void TabsWidget::SelectTab(int index) {
    if (index < 0 || index >= static_cast<int>(tabs.size())) return;
    for (size_t i = 0; i < tabs.size(); ++i) {
        const bool isOpen = static_cast<int>(i) == index;
        tabsContainers[i]->Owner().SetActive(isOpen);
        tabs[i]->SetActiveTab(isOpen);
    }
    // Stored before the event, so listeners already read the new index.
    selectedTab = index;
    OnTabChanged.Raise(index);
}

void TabsWidget::Tab_OnTabClicked(Tab* tab) {
    const auto found = std::find(tabs.begin(), tabs.end(), tab);
    // A tab that isn't in the list gives an index equal to the size, which SelectTab ignores.
    SelectTab(static_cast<int>(found - tabs.begin()));
}

}  // namespace UaMenu::V2::Tabs
