#pragma once
#include "engine/ui/Button.h"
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

}  // namespace DevMenu
