/*
 * Connects the button, the menu and the content. Opening and closing both go through
 * ChangeDevMenuVisibility, which shows either the menu or the button and tells the content through
 * a static event. The canvas itself is made from a prefab on first use.
 */
#include "tools/devmenu/DevCanvas.h"

#include "engine/base/Statics.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"

namespace DevMenu {

using namespace Engine;

static Event<bool>& ContentEnabled() {
    static auto* event = new Event<bool>();
    return *event;
}
static Ref<DevCanvas> instance;
static const Statics::Reset reset{[] {
    ContentEnabled().Clear();
    instance = nullptr;
}};

Event<bool>& DevCanvas::OnDevContentEnable() { return ContentEnabled(); }

DevCanvas& DevCanvas::Instance() {
    if (!instance) instance = Instantiate(Resources::Load<DevCanvas>("DevCanvas"));
    return *instance;
}

void DevCanvas::OnWake() {
    buttonDevMenu->OnClick.Add({this, [this] { ChangeDevMenuVisibility(true); }});
    devMenu->OnClose.Add({this, [this] { ChangeDevMenuVisibility(false); }});
    BaseDevContent::OnChangeDebugButtonVisibility().Add(
        {this, [this](bool isVisible) { isVisible ? buttonDevMenu->ShowImage() : buttonDevMenu->HideImage(); }});
    BaseDevContent::OnChangeMenuOpacity().Add({this, [this](float value) { devMenu->SetOpacity(value); }});
}

void DevCanvas::ChangeDevMenuVisibility(bool isDevMenuVisible) {
    devMenu->Owner().SetActive(isDevMenuVisible);
    buttonDevMenu->Owner().SetActive(!isDevMenuVisible);
    OnDevContentEnable().Raise(isDevMenuVisible);
}

void DevCanvas::ShowDevMenuIfHidden() {
    // The check keeps the event from being raised again for a menu that is already open.
    if (!devMenu->Owner().IsActive()) ChangeDevMenuVisibility(true);
}

void DevCanvas::OnLateUpdate() {
    constexpr int fingers = 4;
    // Both counts must be 4 in the same frame. If three fingers end now and the last one a frame
    // later, the menu stays closed.
    if (Input::FingerCount() == fingers && Input::EndedFingerCount() == fingers) ShowDevMenuIfHidden();
}

}  // namespace DevMenu
