#pragma once
#include "engine/ui/Image.h"

namespace UaMenu::V2::Tabs {

/// The head of a tab.
class Tab final : public Engine::Component {
public:
    Engine::Event<Tab*> OnTabClicked;

    bool ActiveTab() const { return selected; }
    void SetActiveTab(bool value);
    /// Without a picture it keeps the one it has.
    void SetIcon(Engine::Sprite* icon);

protected:
    void OnWake() override;

private:
    Engine::Ref<Engine::SceneObject> activeState, inactiveState;
    std::vector<Engine::Ref<Engine::Image>> icons;
    bool selected = false;
    REFLECT(Tab, Engine::Component, activeState, inactiveState, icons)
};

}  // namespace UaMenu::V2::Tabs
