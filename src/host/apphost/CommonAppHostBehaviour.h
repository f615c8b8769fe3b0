#pragma once
#include "engine/scene/Component.h"
#include "host/apphost/CommonAppHost.h"

namespace Modules::Vessik {

/// Forwards the program's life-cycle events to a host.
class CommonAppHostBehaviour final : public Engine::Component {
public:
    std::shared_ptr<CommonAppHost> appHost;

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Program_OnMinimisedChanged(bool isMinimised);
    void Program_OnQuitting();

    REFLECT(CommonAppHostBehaviour, Engine::Component)
};

}  // namespace Modules::Vessik
