/*
 * Reads keyframes from JSON, puts a loaded clip's tracks, events and marks in order and computes
 * track values between keys. Prepare has to run before Sample, which relies on the keys being
 * sorted by time and doesn't check it.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/resources/Resources.h"

namespace Engine {

// Returns false for anything but an array, leaving the key untouched.
bool ClipKey::ReadShorthand(const Json& json, ClipKey& key) {
    if (!json.is_array()) return false;
    if (json.size() < 2 || json.size() > 3 || !json[0].is_number()) throw FormatError(": a key is [time, value] or [time, value, ease]");
    key.time = json[0].get<float>();
    const Json& value = json[1];
    // Components that aren't listed keep their value: [0, 0, 40] sets x, y and z, and w stays 0 in
    // a new key.
    if (value.is_array() && value.size() >= 2 && value.size() <= 4) {
        for (size_t i = 0; i < value.size(); ++i) ReadJson(value[i], key.value[static_cast<int>(i)]);
    } else if (value.is_boolean()) {
        key.value = Vector4(value.get<bool>() ? 1 : 0);
    } else if (value.is_string()) {
        Color color;
        ReadJson(value, color);
        key.value = {color.r, color.g, color.b, color.a};
    } else {
        ReadJson(value, key.value);
    }
    if (json.size() == 3) ReadJson(json[2], key.ease.emplace());
    return true;
}

Vector4 AnimationClip::Sample(const std::vector<ClipKey>& keys, float time, bool discrete) {
    if (keys.empty()) return Vector4(0);
    if (time <= keys.front().time) return keys.front().value;
    // Finds the first key later than the time. If several keys share a time, the last of them
    // becomes a, so span below is always above 0.
    size_t next = 1;
    while (next < keys.size() && keys[next].time <= time) ++next;
    const ClipKey& a = keys[next - 1];
    if (next == keys.size() || discrete) return a.value;
    const ClipKey& b = keys[next];
    const float span = b.time - a.time;
    const float t = (time - a.time) / span;
    // Unclamped, so that an ease such as OutBack can overshoot the key's value.
    if (b.ease) return LerpUnclamped(a.value, b.value, b.ease->Evaluate(t));

    // A cubic Hermite spline. Its slope is 0 at both ends and where the value turns or pauses, so that it never passes
    // a key's value and comes back; elsewhere it is the harmonic mean of the slopes to the neighbouring keys.
    const auto slope = [&](size_t i) {
        Vector4 result(0);
        if (i == 0 || i + 1 >= keys.size()) return result;
        const Vector4 before = (keys[i].value - keys[i - 1].value) / (keys[i].time - keys[i - 1].time),
                      after = (keys[i + 1].value - keys[i].value) / (keys[i + 1].time - keys[i].time);
        // Slopes of 1 and 3 give 1.5. The test also keeps zero slopes out of the divisions.
        for (int axis = 0; axis < 4; ++axis)
            if (before[axis] * after[axis] > 0) result[axis] = 2 / (1 / before[axis] + 1 / after[axis]);
        return result;
    };
    const float t2 = t * t, t3 = t2 * t;
    // Slopes are per second while t runs from 0 to 1, hence the factor span. Halfway, both values
    // weigh 0.5 and the slopes 0.125 and -0.125.
    return a.value * (2 * t3 - 3 * t2 + 1) + b.value * (3 * t2 - 2 * t3) + slope(next - 1) * (span * (t3 - 2 * t2 + t)) +
           slope(next) * (span * (t3 - t2));
}

void AnimationClip::Prepare(std::string_view file, const std::string& location) {
    const auto byTime = [](const auto& a, const auto& b) { return a.time < b.time; };
    // Stable, so entries with equal times stay in the order of the file.
    std::stable_sort(events.begin(), events.end(), byTime);
    std::stable_sort(marks.begin(), marks.end(), byTime);
    float end = std::max(events.empty() ? 0 : events.back().time, marks.empty() ? 0 : marks.back().time);
    for (auto& [name, keys] : tracks) {
        std::stable_sort(keys.begin(), keys.end(), byTime);
        if (!keys.empty()) end = std::max(end, keys.back().time);
    }
    // Keys up to 0.5 and an event at 0.8 give a length of 0.8. A length that was set is kept, even
    // if it is too short.
    if (length <= 0) length = end;
    if (length < end) LogContentError(file, location + "length", FormatError(": some keys, events or marks are later"));

    // The list of types is only needed to check events. An unknown method is logged, but its event
    // stays in the clip.
    const std::vector<const TypeInfo*> types = events.empty() ? std::vector<const TypeInfo*>() : Types::All();
    for (const ClipEvent& event : events)
        if (std::none_of(types.begin(), types.end(), [&](const TypeInfo* type) { return type->FindMethod(event.method); }))
            LogContentError(file, location + "events", FormatError(": no class has a method " + event.method + " that a clip may call"));
}

}  // namespace Engine
