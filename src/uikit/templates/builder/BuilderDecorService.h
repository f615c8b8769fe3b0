#pragma once
#include "meta/DecorService.h"
#include "uikit/templates/builder/BuilderEvents.h"
#include "uikit/templates/builder/BuilderRules.h"

namespace Modules::UiKit::Builder {

/// The decorations of a builder's park.
class BuilderDecorService final : public Meta::DecorService<BuilderRules> {
public:
    BuilderDecorService(BuilderEvents& events, BuilderDecorEvents& decorEvents)
        : DecorService(std::make_shared<General::CustomPrefStore>(), decorEvents), events(events) {}
    /// Called by the program once the park exists.
    void StartListeningSubscriptionRequests() override { SubscribeTo(events, events.BuilderShowed); }

private:
    BuilderEvents& events;
};

}  // namespace Modules::UiKit::Builder
