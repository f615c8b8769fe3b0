/*
 * Converts colours and vectors between engine values and JSON objects with one number per channel
 * or axis. CanConvert compares type descriptors by address and decides which types a converter
 * takes; the read methods rely on it and test just enough to tell those types apart. Numbers given
 * as text are accepted when reading.
 */
#include "framework/serialization/JsonConverter.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "engine/mesh/Mesh.h"

namespace Modules::Vessik::Serialization {

using namespace Engine;

static const Json& ObjectOf(const Json& json) {
    if (!json.is_object()) throw FormatError("The value is not a JSON object");
    return json;
}

/// External data may contain numbers as text.
static std::optional<double> NumberOf(const Json& json) {
    if (json.is_string()) return ParseDouble(json.get<std::string>());
    // Booleans and null don't count as numbers.
    return json.is_number() ? std::optional(json.get<double>()) : std::nullopt;
}

static double Channel(const Json& json, const char* name) {
    const auto channel = json.find(name);
    const std::optional<double> number = channel == json.end() ? std::nullopt : NumberOf(*channel);
    if (!number) throw FormatError(std::string("The colour's ") + name + " is missing or not a number");
    return *number;
}

bool ColorConverter::CanConvert(const TypeInfo& objectType) const {
    return &objectType == &TypeOf<Color>() || &objectType == &TypeOf<Color32>();
}

Json ColorConverter::WriteJson(ValueRef value) const {
    // JSON has no NaN or infinity: they would become null, which can't be read as a colour.
    const auto finite = [](auto channel) { return std::isfinite(channel) ? channel : decltype(channel)(0); };
    const auto write = [&](const auto& color) {
        return Json{{"a", finite(color.a)}, {"r", finite(color.r)}, {"g", finite(color.g)}, {"b", finite(color.b)}};
    };
    if (!value.data) return {};
    // Anything but Color32 is taken to be a Color, so this must only be called for types that
    // CanConvert accepts.
    return value.type == &TypeOf<Color32>() ? write(*static_cast<const Color32*>(value.data))
                                            : write(*static_cast<const Color*>(value.data));
}

Any ColorConverter::ReadJson(const Json& json, const TypeInfo& objectType) const {
    if (&objectType == &TypeOf<Color32>()) {
        // Null is handled before ObjectOf, which would reject it.
        if (json.is_null()) return Color32(0, 0, 0, 0);
        const auto byte = [&](const char* name) {
            // Rounding comes first, so 254.6 gives 255 and 255.4 is still accepted, while 255.6
            // becomes 256 and is rejected. The negated test also catches NaN, which fails both
            // comparisons; converting such numbers to uint8_t would be undefined.
            const double number = std::nearbyint(Channel(ObjectOf(json), name));
            if (!(number >= 0 && number <= 255)) throw OverflowError(std::string("The colour's ") + name + " is not a byte");
            return static_cast<uint8_t>(number);
        };
        return Color32(byte("r"), byte("g"), byte("b"), byte("a"));
    }
    if (json.is_null()) return Clear;
    // No range is checked here, so a channel of 1.5 is kept.
    const auto number = [&](const char* name) { return static_cast<float>(Channel(ObjectOf(json), name)); };
    return Color(number("r"), number("g"), number("b"), number("a"));
}

bool VectorConverter::CanConvert(const TypeInfo& objectType) const {
    return (EnableVector2 && &objectType == &TypeOf<Vector2>()) || (EnableVector3 && &objectType == &TypeOf<Vector3>()) ||
           (EnableVector4 && &objectType == &TypeOf<Vector4>());
}

static constexpr const char* Axes[] = {"x", "y", "z", "w"};

Json VectorConverter::WriteJson(ValueRef value) const {
    const auto write = [](const auto& vector) {
        Json json = Json::object();
        // The vector's own length limits the axes, so a Vector2 writes only x and y.
        for (int i = 0; i < vector.length(); ++i) json[Axes[i]] = vector[i];
        return json;
    };
    if (!value.data) return {};
    if (value.type == &TypeOf<Vector2>()) return write(*static_cast<const Vector2*>(value.data));
    if (value.type == &TypeOf<Vector3>()) return write(*static_cast<const Vector3*>(value.data));
    if (value.type == &TypeOf<Vector4>()) return write(*static_cast<const Vector4*>(value.data));
    return {};
}

Any VectorConverter::ReadJson(const Json& json, const TypeInfo& objectType) const {
    const auto read = [&](auto vector) {
        if (json.is_null()) return vector;
        for (int i = 0; i < vector.length(); ++i) {
            const auto part = ObjectOf(json).find(Axes[i]);
            // Reading starts from zeros and replaces only what is present: {"y": 2} read as a
            // Vector3 gives (0, 2, 0).
            if (part == json.end() || part->is_null()) continue;
            const std::optional<double> number = NumberOf(*part);
            if (!number) throw FormatError(std::string("The vector's ") + Axes[i] + " is not a number");
            vector[i] = static_cast<float>(*number);
        }
        return vector;
    };
    if (&objectType == &TypeOf<Vector2>()) return read(Vector2(0));
    if (&objectType == &TypeOf<Vector3>()) return read(Vector3(0));
    // Every other type is taken to be a Vector4, which holds as long as CanConvert was asked
    // first.
    return read(Vector4(0));
}

const JsonConverters& ColorAndVectorConverters() {
    // Built on the first call and shared by all callers, with all three vector types enabled.
    static const JsonConverters converters{std::make_shared<ColorConverter>(), std::make_shared<VectorConverter>()};
    return converters;
}

}  // namespace Modules::Vessik::Serialization
