#include "engine/base/Ease.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"

namespace Engine {

namespace {

float Bounce(float t) {  // four bounces, each lower
    constexpr float n = 7.5625f, d = 2.75f;
    if (t < 1 / d) return n * t * t;
    const float middle = t < 2 / d ? 1.5f : t < 2.5f / d ? 2.25f : 2.625f;
    const float floor = t < 2 / d ? 0.75f : t < 2.5f / d ? 0.9375f : 0.984375f;
    t -= middle / d;
    return n * t * t + floor;
}

/// The "In" variant; the others are derived from it.
float In(int family, float t) {
    switch (family) {
        case 0:
            return 1 - std::cos(t * Pi / 2);
        case 1:
            return t * t;
        case 2:
            return t * t * t;
        case 3:
            return t * t * t * t;
        case 4:
            return t * t * t * t * t;
        case 5:
            return std::exp2(10 * (t - 1)) - 0.0009765625f * (1 - t);  // reaches 0 exactly
        case 6:
            return 1 - std::sqrt(std::max(1 - t * t, 0.0f));
        case 7:
            return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * (2 * Pi) / 0.3f);
        case 8:
            return t * t * (2.70158f * t - 1.70158f);
        default:
            return 1 - Bounce(1 - t);
    }
}

}  // namespace

Ease::Ease(const Curve& curve) : kind(INTERNAL_Custom), curve(std::make_shared<const Curve>(curve)) {}

bool Ease::operator==(const Ease& other) const {
    return kind == other.kind && (curve == other.curve || (curve && other.curve && *curve == *other.curve));
}

float Ease::Evaluate(float t) const {
    if (curve) return curve->Evaluate(t);
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    if (kind == Linear || kind >= INTERNAL_Custom) return t;
    const int family = (kind - InSine) / 3;
    switch ((kind - InSine) % 3) {
        case 0:
            return In(family, t);
        case 1:
            return 1 - In(family, 1 - t);
        default:
            return t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
    }
}

bool Ease::ReadShorthand(const Json& json, Ease& ease) {
    if (json.is_string()) {
        const auto name = json.get<std::string>();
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
