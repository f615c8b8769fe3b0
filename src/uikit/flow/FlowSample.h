#pragma once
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

}  // namespace Modules::UiKit::FlowKit
