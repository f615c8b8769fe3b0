/*
 * Holds the aggregator behind EventDispatcher through a pointer, so that a statics reset can
 * replace it and thereby drop all subscriptions.
 */
#include "framework/events/EventDispatcher.h"

#include "engine/base/Statics.h"

namespace Modules::General {

static std::unique_ptr<Foundation::Ioc::EventAggregator>& TheAggregator() {
    static auto* aggregator = new auto(std::make_unique<Foundation::Ioc::EventAggregator>());
    return *aggregator;
}
static const Engine::Statics::Reset reset{[] { TheAggregator() = std::make_unique<Foundation::Ioc::EventAggregator>(); }};

// Fetch it anew for each use: a reset destroys the old aggregator.
Foundation::Ioc::EventAggregator& EventDispatcher::Aggregator() { return *TheAggregator(); }

}  // namespace Modules::General
