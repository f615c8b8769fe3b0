#pragma once
#include "uikit/UiManager.h"

namespace Modules::UiKit::FlowKit {

/// Runs the ready-made flow on its own, with the services it needs, but without a game: ./play --scene Flow
class FlowSample final : public Engine::Component {
protected:
    void OnStart() override;

private:
    Ref<UiManager> uiManagerPrefab;

    REFLECT(FlowSample, Engine::Component, uiManagerPrefab)
};

}  // namespace Modules::UiKit::FlowKit
