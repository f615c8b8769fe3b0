#pragma once
#include "engine/base/Json.h"

namespace Engine {

/// Gives the values of some types a form of their own in JSON, wherever they stand.
class JsonConverter {
public:
    virtual ~JsonConverter() = default;
    virtual bool CanConvert(const TypeInfo& objectType) const = 0;
    virtual Json WriteJson(ValueRef value) const = 0;
    /// A format error when the document holds something else.
    virtual Any ReadJson(const Json& json, const TypeInfo& objectType) const = 0;
};
using JsonConverters = std::vector<std::shared_ptr<const JsonConverter>>;

/// The functions of Json.h, with converters.
void ReadJsonLoosely(const Json& json, ValueRef value, const JsonConverters& converters);
Json WriteJson(ValueRef value, const JsonConverters& converters);

}  // namespace Engine
