#include "tools/samples/TrailMover.h"

#include "engine/base/Random.h"

namespace UaMenu::Example {

using namespace Engine;

Routine TrailMover::Move() {
    for (;;) {
        const float angle = Random::Range(0.0f, 2 * Pi), away = radius * std::sqrt(Random::Value());
        GetTransform().SetPosition({away * std::cos(angle), away * std::sin(angle), 0});
        co_await Seconds(delay);
    }
}

}  // namespace UaMenu::Example
