#include "engine/render/Environment.h"

#include "engine/base/Math.h"
#include "engine/base/Statics.h"

namespace Engine {

namespace {

Environment environment;

float ToSrgb(float light) { return light <= 0.0031308f ? light * 12.92f : 1.055f * std::pow(light, 1 / 2.4f) - 0.055f; }

const Statics::Reset reset{[] { environment = {}; }};

}  // namespace

/// Reduces the saturation of ambient light, so that objects keep their hue: with plain blue light, yellow
/// objects would look green on their dark side. Red and green end up close together, and no channel below half
/// of the strongest.
static Color Desaturate(const Vector4& light) {
    Vector3 parts = glm::max(Vector3(light), Vector3(std::max({light.x, light.y, light.z}) / 2));
    const float warmth = 0.92f * std::max(parts.x, parts.y);
    parts.x = std::max(parts.x, warmth), parts.y = std::max(parts.y, warmth);
    return {ToSrgb(parts.x), ToSrgb(parts.y), ToSrgb(parts.z)};
}

Environment Environment::Of(const Color& sky, const Color& horizon, const Color& floor) {
    Environment result;
    result.ambientUp = Lerp(horizon, White, 0.3f);
    result.ambientSide = Desaturate(Lerp(horizon.Linear(), sky.Linear(), 0.35f));
    result.ambientDown = Desaturate(floor.Linear());
    result.fogColor = horizon;
    return result;
}

Environment& Environment::Current() { return environment; }

}  // namespace Engine
