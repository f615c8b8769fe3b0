#pragma once
#include <set>

#include "engine/base/Json.h"

namespace Engine {

/// Gives some types another JSON form, wherever they occur.
class JsonConverter {
public:
    virtual ~JsonConverter() = default;
    virtual bool CanConvert(const TypeInfo& objectType) const = 0;
    virtual Json WriteJson(ValueRef value) const = 0;
    /// Throws a format error if the JSON has another form.
    virtual Any ReadJson(const Json& json, const TypeInfo& objectType) const = 0;
};
using JsonConverters = std::vector<std::shared_ptr<const JsonConverter>>;

/// The functions of Json.h, using converters. If `skipped` is given, wrong members are left unchanged and listed there,
/// instead of making the object that contains them invalid. So are dictionary entries with a wrong key.
void ReadJsonLeniently(const Json& json, ValueRef value, const JsonConverters& converters, std::set<std::string>* skipped = nullptr);
Json WriteJson(ValueRef value, const JsonConverters& converters);

}  // namespace Engine
