#pragma once
#include "engine/ui/Button.h"
#include "tools/devmenu/UIWidget.h"

namespace DevMenu {

/// The panel of the older menu, with a template for each type of control.
class DevMenu final : public Engine::Component {
public:
    Engine::Event<> OnClose;

    /// Adds a control at the end of the list. Throws a not-implemented error if there is no template for the widget.
    void Add(Widget& widget);
    /// Only affects the background.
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

}  // namespace DevMenu
