/*
 * Hands the content to the canvas, then adds its widgets to the menu in order until a null one
 * raises an error.
 */
#include "tools/devmenu/DevMenuManager.h"

namespace DevMenu {

using namespace Engine;

void DevMenuManager::Initialize(const DevContentPtr& baseDevContent) {
    DevCanvas& canvas = DevCanvas::Instance();
    canvas.Hold(baseDevContent);
    for (const auto& widget : baseDevContent->Widgets) {
        if (!widget) throw NotImplementedError("The menu cannot show a null widget");
        canvas.DevMenu().Add(*widget);
    }
}

}  // namespace DevMenu
