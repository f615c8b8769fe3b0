/*
 * Declares a tab's header, which raises an event when clicked and swaps two objects to show
 * whether it is selected.
 */
#pragma once
#include "engine/ui/Image.h"

namespace UaMenu::V2::Tabs {

/// A tab's header.
class Tab final : public Engine::Component {
public:
    Engine::Event<Tab*> OnTabClicked;

    bool ActiveTab() const { return selected; }
    void SetActiveTab(bool value);
    /// Null keeps the current icon.
    void SetIcon(Engine::Sprite* icon);

protected:
    void OnWake() override;

private:
    Engine::Ref<Engine::SceneObject> activeState, inactiveState;
    std::vector<Engine::Ref<Engine::Image>> icons;
    // This starting value moves neither state object; they first match it after SetActiveTab.
    bool selected = false;
    REFLECT(Tab, Engine::Component, activeState, inactiveState, icons)
};

}  // namespace UaMenu::V2::Tabs
