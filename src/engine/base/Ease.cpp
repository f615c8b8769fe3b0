/*
 * Computes easing functions and reads them from JSON. Evaluate passes the time unchanged to a
 * custom curve; for a named function it pins both ends, then splits the kind into a base function
 * and a variant, so that one "In" formula serves all three variants.
 */
#include "engine/base/Ease.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"

namespace Engine {

namespace {

// The pieces meet at 1 because n is d squared: at t = 1 / d the first gives 1, and the second,
// centred on 1.5 / d, gives 0.25 + 0.75.
float Bounce(float t) {  // four bounces, each lower
    constexpr float n = 7.5625f, d = 2.75f;
    if (t < 1 / d) return n * t * t;
    const float middle = t < 2 / d ? 1.5f : t < 2.5f / d ? 2.25f : 2.625f;
    const float floor = t < 2 / d ? 0.75f : t < 2.5f / d ? 0.9375f : 0.984375f;
    t -= middle / d;
    return n * t * t + floor;
}

/// Evaluates an "In" function. The "Out" and "InOut" variants are derived from these.
float In(int kind, float t) {
    switch (kind) {
        case Ease::InSine:
            return 1 - std::cos(t * Pi / 2);
        case Ease::InQuad:
            return t * t;
        case Ease::InCubic:
            return t * t * t;
        case Ease::InQuart:
            return t * t * t * t;
        case Ease::InQuint:
            return t * t * t * t * t;
        case Ease::InExpo:
            return std::exp2(10 * (t - 1)) - 0.0009765625f * (1 - t);  // reaches 0 exactly
        case Ease::InCirc:
            return 1 - std::sqrt(std::max(1 - t * t, 0.0f));
        case Ease::InElastic:
            return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * (2 * Pi) / 0.3f);
        case Ease::InBack:
            return t * t * (2.70158f * t - 1.70158f);
        default:  // InBounce
            return 1 - Bounce(1 - t);
    }
}

}  // namespace

Ease::Ease(const Curve& curve) : kind(INTERNAL_Custom), curve(std::make_shared<const Curve>(curve)) {}

bool Ease::operator==(const Ease& other) const {
    // Curves held by different pointers are compared by content.
    return kind == other.kind && (curve == other.curve || (curve && other.curve && *curve == *other.curve));
}

float Ease::Evaluate(float t) const {
    if (curve) return curve->Evaluate(t);
    // The formulas don't all hit the ends: InElastic gives about -0.0005 at 0.
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    if (kind == Linear || kind >= INTERNAL_Custom) return t;
    // InOutQuad is 6, so variant is (6 - 1) % 3 = 2 and in is 4, InQuad. Linear has to be gone by
    // now, as it precedes the groups of three.
    const int variant = (kind - InSine) % 3;  // each function is followed by its "Out" and "InOut" variants
    const int in = kind - variant;
    if (variant == 0) return In(in, t);
    if (variant == 1) return 1 - In(in, 1 - t);
    // The second half mirrors the first: InOutQuad at 0.75 is 1 - 0.25 / 2 = 0.875.
    return t < 0.5f ? In(in, 2 * t) / 2 : 1 - In(in, 2 - 2 * t) / 2;
}

bool Ease::ReadShorthand(const Json& json, Ease& ease) {
    if (json.is_string()) {
        const auto name = json.get<std::string>();
        // Numbers are taken too: "4" reads as InQuad.
        const std::optional<Kind> kind = ParseEnum<Kind>(name);
        if (!kind) throw FormatError(": \"" + name + "\" is not an ease");
        ease = *kind;
    } else {
        Curve curve;
        ReadJson(json, curve);
        ease = curve;
    }
    return true;
}

}  // namespace Engine
