#pragma once
#include "tools/devmenu/BaseDevContent.h"
#include "tools/devmenu/DevMenu.h"
#include "tools/devmenu/DraggableButton.h"

namespace DevMenu {

/// The older developer menu with its button. It also opens when four fingers are lifted together.
class DevCanvas final : public Engine::Component {
public:
    static Engine::Event<bool>& OnDevContentEnable();
    /// Created on demand, and again after it was destroyed.
    static DevCanvas& Instance();

    ::DevMenu::DevMenu& DevMenu() const { return *devMenu; }
    void ChangeDevMenuVisibility(bool isDevMenuVisible);
    void ShowDevMenuIfHidden();
    /// Keeps the content alive as long as the canvas.
    void Hold(const DevContentPtr& content) { contents.push_back(content); }

protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    Engine::Ref<DraggableButton> buttonDevMenu;
    Engine::Ref<::DevMenu::DevMenu> devMenu;
    std::vector<DevContentPtr> contents;
    REFLECT(DevCanvas, Engine::Component, buttonDevMenu, devMenu)
};

}  // namespace DevMenu
