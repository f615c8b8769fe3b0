#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// Which of a key's two weights are used; otherwise the weight is 1/3.
enum class WeightedMode { None, In, Out, Both };
REFLECT_ENUM(WeightedMode, None, In, Out, Both)

struct Keyframe {
    float time = 0;
    float value = 0;
    float inTangent = 0;
    float outTangent = 0;
    float inWeight = 0;
    float outWeight = 0;
    WeightedMode weightedMode = WeightedMode::None;

    bool operator==(const Keyframe&) const = default;

    REFLECT_RECORD(Keyframe, time, value, inTangent, outTangent, inWeight, outWeight, weightedMode)
};

/// A value over time, interpolated through keys with tangents and constant beyond its ends. An infinite tangent makes a step.
struct Curve {
    std::vector<Keyframe> keys;  // sorted by time

    static Curve Linear(float startTime, float startValue, float endTime, float endValue);
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);
    static Curve Constant(float value) { return Linear(0, value, 1, value); }

    float Evaluate(float time) const;
    float Duration() const { return keys.empty() ? 0 : keys.back().time; }
    bool operator==(const Curve&) const = default;

    REFLECT_RECORD(Curve, keys)
};

/// Colours over a time from 0 to 1, interpolated linearly. In JSON a colour, or [[0, "#FFE08A"],
/// [1, "#FF7A1A00"]].
struct Gradient {
    struct Key {
        float time = 0;
        Color color;
        REFLECT_RECORD(Key, time, color)
    };
    std::vector<Key> keys;

    Color Evaluate(float time) const;
    static bool ReadShorthand(const nlohmann::ordered_json& json, Gradient& gradient);

    REFLECT_RECORD(Gradient, keys)
};

}  // namespace Engine
