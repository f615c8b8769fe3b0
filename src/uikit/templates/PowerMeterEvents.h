#pragma once
#include "framework/events/EventDispatcher.h"

namespace Modules::UiKit {

// Published on the framework's event bus, with the number of the hit.
struct PowerMeterOnHitStart final : General::IEvent {
    explicit PowerMeterOnHitStart(int hitCount) : hitCount(hitCount) {}
    int hitCount;
};
struct PowerMeterOnHitFinish final : General::IEvent {
    explicit PowerMeterOnHitFinish(int hitCount) : hitCount(hitCount) {}
    int hitCount;
};

}  // namespace Modules::UiKit
