#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Modules::UiKit::FlowKit {

using Engine::Action;
using Engine::Ref;

/// A screen or popup of the sample. Shows the current state, with a button for each transition.
class FlowSampleRoom final : public Engine::Component {
protected:
    void OnEnable() override;

private:
    void AddButton(const std::string& text, Action action);

    Ref<Engine::Label> title;
    Ref<Engine::Image> background;
    Ref<Engine::Transform> buttonsRoot;
    Ref<Engine::Button> buttonPrefab;
    std::vector<Ref<Engine::Button>> buttons;

    REFLECT(FlowSampleRoom, Engine::Component, title, background, buttonsRoot, buttonPrefab)
};

}  // namespace Modules::UiKit::FlowKit
