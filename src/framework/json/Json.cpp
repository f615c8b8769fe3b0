/*
 * Forwards writing to JSONSerializer and reading to JSONParser, and keeps the converters for types
 * with a format of their own. Each converter is listed twice, by type and by tag, so a new one has
 * to go into both tables.
 */
#include "framework/json/Json.h"

#include <nlohmann/json.hpp>

#include "framework/json/JSONCustomConverter.h"
#include "framework/json/JSONParser.h"
#include "framework/json/JSONSerializer.h"

namespace Quillon {

using namespace Engine;

std::string Json::Serialize(ValueRef value) { return JSONSerializer::Serialize(value); }

// Only nullopt skips the parser; an empty text is still parsed.
Any Json::Deserialize(std::optional<std::string_view> text, const TypeInfo& type) { return text ? JSONParser::Parse(*text, type) : Any(); }

const OrderedMap<const TypeInfo*, std::shared_ptr<JSONCustomConverter>>& Json::JsonConverters() {
    // Built on the first call and never deleted, so the reference stays valid even in destructors
    // that run at exit.
    static const auto* converters = new OrderedMap<const TypeInfo*, std::shared_ptr<JSONCustomConverter>>{
        {&TypeOf<DateTime>(), std::make_shared<JSONDateTimeConverter>()},
        {&TypeOf<Curve>(), std::make_shared<JSONAnimationCurveConverter>()},
        {&TypeOf<Keyframe>(), std::make_shared<JSONKeyFrameConverter>()},
    };
    return *converters;
}

const OrderedMap<std::string, std::shared_ptr<JSONCustomConverter>>& Json::JsonConvertersString() {
    // A tag may differ from the C++ name: Curve has the tag "AnimationCurve".
    static const auto* converters = new OrderedMap<std::string, std::shared_ptr<JSONCustomConverter>>{
        {"DateTime", std::make_shared<JSONDateTimeConverter>()},
        {"AnimationCurve", std::make_shared<JSONAnimationCurveConverter>()},
        {"Keyframe", std::make_shared<JSONKeyFrameConverter>()},
    };
    return *converters;
}

JSONCustomConverter* Json::ConverterOf(const TypeInfo& type) {
    // A converter registered for any other kind of type would never be found.
    if (type.kind != TypeKind::Record) return nullptr;
    const auto* converter = JsonConverters().Find(&type);
    return converter ? converter->get() : nullptr;
}

bool Json::IsCharacter(const TypeInfo& type) {
    return &type == &TypeOf<char>() || &type == &TypeOf<char16_t>() || &type == &TypeOf<char32_t>();
}

}  // namespace Quillon
