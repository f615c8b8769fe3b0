/*
 * Turns dates, curves and keyframes into dictionaries that can be written as JSON, and rebuilds
 * them from parsed dictionaries. Reading goes through MemberOf and NumberOf, which throw
 * FormatError for a missing member or one that isn't a number, so no half-filled value is
 * returned. The curve converter hands its keys one by one to the keyframe converter.
 */
#include "framework/json/JSONCustomConverter.h"

namespace Quillon {

using namespace Engine;

namespace {

template <class T>
const T& ValueOf(ValueRef obj) {
    // Types are compared by the address of their TypeInfo. The check must come before the cast,
    // since data is an untyped pointer.
    if (obj.type != &TypeOf<T>()) throw InvalidCastError("The value is a " + obj.type->FullName() + ", not a " + TypeOf<T>().FullName());
    return *static_cast<const T*>(obj.data);
}

const Any& MemberOf(const Any& obj, std::string_view name) {
    const Dictionary* members = obj.As<Dictionary>();
    const Any* member = members ? members->Find(name) : nullptr;
    if (!member) throw FormatError("The JSON object has no member " + std::string(name));
    return *member;
}

float NumberOf(const Any& obj, std::string_view name) {
    const Any& member = MemberOf(obj, name);
    if (const float* number = member.As<float>()) return *number;
    // The parser yields an int for an untyped number without a decimal point, so 1 arrives as int
    // and 1.5 as float.
    if (const int* number = member.As<int>()) return static_cast<float>(*number);
    throw FormatError("The JSON member " + std::string(name) + " is not a number");
}

}  // namespace

Any JSONDateTimeConverter::Serialize(ValueRef obj) const {
    return Dictionary{{"__type", "DateTime"}, {"iso", ValueOf<DateTime>(obj).ToIsoText()}};
}

Any JSONDateTimeConverter::Deserialize(const Any& obj) const {
    const std::string* text = MemberOf(obj, "iso").As<std::string>();
    const std::optional<DateTime> time = text ? DateTime::Parse(*text) : std::nullopt;
    if (!time) throw FormatError("The JSON member iso is not a date");
    return time->kind == DateTimeKind::Utc ? time->ToLocal() : *time;
}

Any JSONAnimationCurveConverter::Serialize(ValueRef obj) const {
    return Dictionary{{"__type", "AnimationCurve"}, {"keys", ValueOf<Curve>(obj).keys}};
}

Any JSONAnimationCurveConverter::Deserialize(const Any& obj) const {
    const List* keys = MemberOf(obj, "keys").As<List>();
    if (!keys) throw FormatError("The JSON member keys is not an array");
    Curve curve;
    // Keyframes carry no tag, so the parser leaves them as dictionaries. Deserialize returns a
    // Keyframe or throws, so the pointer isn't null.
    for (const Any& key : *keys) curve.keys.push_back(*JSONKeyFrameConverter().Deserialize(key).As<Keyframe>());
    // Keys with equal times keep their order from the text, which matters for a step made of two
    // keys at one time.
    std::stable_sort(curve.keys.begin(), curve.keys.end(), [](const Keyframe& a, const Keyframe& b) { return a.time < b.time; });
    return curve;
}

Any JSONKeyFrameConverter::Serialize(ValueRef obj) const {
    const Keyframe& key = ValueOf<Keyframe>(obj);
    return Dictionary{{"inTangent", key.inTangent},
                      {"outTangent", key.outTangent},
                      {"inWeight", key.inWeight},
                      {"outWeight", key.outWeight},
                      {"weightedMode", static_cast<int16_t>(key.weightedMode)},
                      {"time", key.time},
                      {"value", key.value}};
}

Any JSONKeyFrameConverter::Deserialize(const Any& obj) const {
    Keyframe key;
    key.inTangent = NumberOf(obj, "inTangent");
    key.outTangent = NumberOf(obj, "outTangent");
    key.inWeight = NumberOf(obj, "inWeight");
    key.outWeight = NumberOf(obj, "outWeight");
    const float mode = NumberOf(obj, "weightedMode");
    // The range is tested before the cast: 2.7 becomes 2, while 4, -1 and NaN give None.
    key.weightedMode = mode >= 0 && mode < 4 ? static_cast<WeightedMode>(static_cast<int>(mode)) : WeightedMode::None;
    key.time = NumberOf(obj, "time");
    // NaN would break the ordering that the curve converter's sort relies on.
    if (!std::isfinite(key.time)) throw FormatError("The time of a key frame must be finite");
    key.value = NumberOf(obj, "value");
    return key;
}

}  // namespace Quillon
