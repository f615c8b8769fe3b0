#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit::FlowKit {

/// Starts the ready-made flow on its own: ./play --scene Flow. It has the services that the flow asks, and no game.
class FlowSample final : public Engine::Component {
protected:
    void OnStart() override;

private:
    Ref<UiManager> uiManagerPrefab;

    REFLECT(FlowSample, Engine::Component, uiManagerPrefab)
};

/// Lies on a screen or popup of the sample. It says which state one is in, and has a button for every way that starts there.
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
