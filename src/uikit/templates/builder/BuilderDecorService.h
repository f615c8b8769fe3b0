#pragma once
#include "meta/DecorService.h"
#include "uikit/templates/builder/BuilderEvents.h"
#include "uikit/templates/builder/BuilderRules.h"

namespace Modules::UiKit::Builder {

/// The decorations of one world.
class BuilderDecorService final : public Meta::DecorService<BuilderRules> {
public:
    BuilderDecorService(BuilderEvents& events, BuilderDecorEvents& decorEvents)
        : DecorService(std::make_shared<General::CustomPrefStore>(), decorEvents), events(events) {}
    /// By the host, once the world is there.
    void StartListeningSubscriptionRequests() override { Follow(events, events.BuilderShowed); }

private:
    BuilderEvents& events;
};

}  // namespace Modules::UiKit::Builder
