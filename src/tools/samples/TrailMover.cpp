/*
 * Moves the object to a random point around the origin, waits for delay and repeats without end.
 */
#include "tools/samples/TrailMover.h"

#include "engine/base/Random.h"

namespace UaMenu::Example {

using namespace Engine;

Routine TrailMover::Move() {
    for (;;) {
        // The root spreads the points evenly: a quarter of them fall within half the radius, which
        // is a quarter of the area.
        const float angle = Random::Range(0.0f, 2 * Pi), distance = radius * std::sqrt(Random::Value());
        GetTransform().SetPosition({distance * std::cos(angle), distance * std::sin(angle), 0});
        co_await Seconds(delay);
    }
}

}  // namespace UaMenu::Example
