#pragma once
#include "tools/devmenu/BaseDevContent.h"
#include "tools/devmenu/DraggableButton.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// The panel of the older menu, with a template for each kind of control.
class DevMenu final : public Engine::Component {
public:
    Engine::Event<> OnClose;

    /// Makes a control at the end of the list. A kind that none of the templates shows is a not-implemented error.
    void Add(Widget& widget);
    /// Of its background alone.
    void SetOpacity(float value);

protected:
    void OnWake() override;

private:
    Engine::Ref<Engine::Button> buttonClose;
    Engine::Ref<Engine::Transform> widgetsParent;
    Engine::Ref<Engine::Image> menuOpacityImage;
    std::vector<Engine::Ref<UIWidget>> widgetPrefabs;
    REFLECT(DevMenu, Engine::Component, buttonClose, widgetsParent, menuOpacityImage, widgetPrefabs)
};

/// The older menu of the developers, with its button. Four fingers that are lifted together open it as well.
class DevCanvas final : public Engine::Component {
public:
    static Engine::Event<bool>& OnDevContentEnable();
    /// Made when it is first asked for, and again after it was destroyed.
    static DevCanvas& Instance();

    DevMenu& Menu() const { return *devMenu; }
    void ChangeDevMenuVisibility(bool isDevMenuVisible);
    void ShowDevMenuIfHidden();
    /// What is shown lives as long as the canvas.
    void Hold(const DevContentPtr& content) { contents.push_back(content); }

protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    Engine::Ref<DraggableButton> buttonDevMenu;
    Engine::Ref<DevMenu> devMenu;
    std::vector<DevContentPtr> contents;
    REFLECT(DevCanvas, Engine::Component, buttonDevMenu, devMenu)
};

/// Puts content into the older menu.
class DevMenuManager {
public:
    /// What the menu cannot show ends it with an error; the widgets before that stay.
    static void Initialize(const DevContentPtr& baseDevContent);
    static void HideDevMenu() { DevCanvas::Instance().ChangeDevMenuVisibility(false); }
};

}  // namespace DevMenu
