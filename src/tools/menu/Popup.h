#pragma once
#include "engine/ui/Button.h"
#include "tools/menu/TumblerView.h"

namespace UaMenu::V2 {

/// A message on top of the menu, with the option never to show it again.
class Popup final : public Engine::Component {
public:
    using Callback = Engine::Delegate<void(bool dontShowAgain)>;
    void Show(const std::string& message, Callback onHidden = {});
    void Hide();

private:
    Engine::Ref<Engine::Label> text;
    Engine::Ref<TumblerView> dontShowTumbler;
    Engine::Ref<Engine::Button> okButton;
    std::unique_ptr<TumblerModel> tumblerModel;
    Callback callback;
    REFLECT(Popup, Engine::Component, text, dontShowTumbler, okButton)
};

}  // namespace UaMenu::V2
