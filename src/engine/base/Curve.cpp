/*
 * Evaluates keyed curves and colour gradients at a time. Both hold their end values outside the
 * keys and find the two keys around a time, which needs keys in time order. Curves then follow a
 * cubic Bezier between the two, while gradients blend linearly.
 */
#include "engine/base/Curve.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Json.h"

namespace Engine {

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
    // Equal times would divide by zero, so they get a flat slope.
    const float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return {{{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}}};
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
    // Tangents left at 0 make it flat at both ends: from 0 to 1, a quarter of the time gives 0.156
    // and half gives 0.5.
    return {{{startTime, startValue}, {endTime, endValue}}};
}

namespace {

float Bezier(float a, float b, float c, float d, float t) {
    const float s = 1 - t;
    return s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
}

}  // namespace

float Curve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    if (time <= keys.front().time) return keys.front().value;
    if (time >= keys.back().time) return keys.back().value;
    // The first key after this time. The two checks above ensure that it has a key before it and
    // that span is above 0.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Keyframe& key) { return t < key.time; });
    const Keyframe& a = *(next - 1);
    const Keyframe& b = *next;
    const float span = b.time - a.time;
    if (std::isinf(a.outTangent) || std::isinf(b.inTangent)) return a.value;

    const bool outWeighted = a.weightedMode == WeightedMode::Out || a.weightedMode == WeightedMode::Both;
    const bool inWeighted = b.weightedMode == WeightedMode::In || b.weightedMode == WeightedMode::Both;
    const float outWeight = outWeighted ? a.outWeight : 1.0f / 3;
    const float inWeight = inWeighted ? b.inWeight : 1.0f / 3;
    const float progress = (time - a.time) / span;
    float t = progress;
    // With both weights at 1/3, time runs evenly along the Bezier and t is simply progress.
    // Otherwise 24 halvings narrow t to about a float's precision, relying on time never running
    // backwards, which holds for weights from 0 to 1.
    if (outWeighted || inWeighted) {  // weights distort time as well: search for the position at this time
        float low = 0, high = 1;
        for (int i = 0; i < 24; ++i) {
            t = (low + high) / 2;
            (Bezier(0, outWeight, 1 - inWeight, 1, t) < progress ? low : high) = t;
        }
    }
    return Bezier(a.value, a.value + a.outTangent * outWeight * span, b.value - b.inTangent * inWeight * span, b.value, t);
}

Color Gradient::Evaluate(float time) const {
    if (keys.empty()) return White;
    if (time <= keys.front().time) return keys.front().color;
    // Of two keys at the same time, the later one applies from that time on, which makes a hard
    // edge.
    for (size_t i = 1; i < keys.size(); ++i)
        if (time < keys[i].time) return Lerp(keys[i - 1].color, keys[i].color, InverseLerp(keys[i - 1].time, keys[i].time, time));
    return keys.back().color;
}

bool Gradient::ReadShorthand(const Json& json, Gradient& gradient) {
    // A single key gives the same colour at every time.
    if (json.is_string()) gradient.keys.assign(1, {}), ReadJson(json, gradient.keys[0].color);
    else if (json.is_array()) ReadJson(json, gradient.keys);
    return !json.is_object();
}

}  // namespace Engine
