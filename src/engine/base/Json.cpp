#include "engine/base/Json.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Curve.h"
#include "engine/base/JsonConverter.h"
#include "engine/base/Text.h"

namespace Engine {

int64_t ReadInteger(ValueRef value) {
    const auto read = [&]<class S, class U>(S, U) {
        return value.type->isSigned ? static_cast<int64_t>(*static_cast<S*>(value.data))
                                    : static_cast<int64_t>(*static_cast<U*>(value.data));
    };
    switch (value.type->size) {
        case 1:
            return read(int8_t(), uint8_t());
        case 2:
            return read(int16_t(), uint16_t());
        case 4:
            return read(int32_t(), uint32_t());
        default:
            return *static_cast<int64_t*>(value.data);
    }
}

void WriteInteger(ValueRef value, int64_t number) {
    switch (value.type->size) {
        case 1:
            *static_cast<uint8_t*>(value.data) = static_cast<uint8_t>(number);
            break;
        case 2:
            *static_cast<uint16_t*>(value.data) = static_cast<uint16_t>(number);
            break;
        case 4:
            *static_cast<uint32_t*>(value.data) = static_cast<uint32_t>(number);
            break;
        default:
            *static_cast<int64_t*>(value.data) = number;
    }
}

double ReadReal(ValueRef value) {
    return value.type->size == sizeof(float) ? static_cast<double>(*static_cast<float*>(value.data)) : *static_cast<double*>(value.data);
}

void WriteReal(ValueRef value, double number) {
    if (value.type->size == sizeof(float)) *static_cast<float*>(value.data) = static_cast<float>(number);
    else *static_cast<double*>(value.data) = number;
}

namespace {

/// Prepends the location to an error thrown by the callback.
template <class F>
void At(const std::string& location, F&& read) {
    try {
        read();
    } catch (const FormatError& error) {
        const std::string& below = error.Message();
        throw FormatError(location + (below.starts_with('[') || below.starts_with(':') ? "" : ".") + below);
    }
}

[[noreturn]] void Fail(const std::string& text) { throw FormatError(": " + text); }

struct Reading {
    const ReferenceResolver& resolve;
    bool isLoose = false;
    const JsonConverters* converters = nullptr;
};

const JsonConverter* ConverterFor(const TypeInfo& type, const JsonConverters* converters) {
    if (converters)
        for (const auto& each : *converters)
            if (each->CanConvert(type)) return each.get();
    return nullptr;
}

void ReadConverted(const Json& json, ValueRef value, const JsonConverter& converter) {
    try {
        value.type->move(value.data, converter.ReadJson(json, *value.type).Data());
    } catch (const FormatError& error) {
        Fail(error.Message());
    }
}

void Read(const Json& json, ValueRef value, const Reading& how);
void ReadExactly(const Json& json, ValueRef value, const Reading& how);

/// Converts a value from external data to the expected kind; null if no conversion is needed.
Json Convert(const Json& json, TypeKind kind) {
    const std::string text = json.is_string() ? json.get<std::string>() : std::string();
    switch (kind) {
        case TypeKind::Bool:
            if (json.is_number()) return json != 0;
            if (EqualsIgnoringCase(text, "true") || EqualsIgnoringCase(text, "false")) return text.size() == 4;
            return {};
        case TypeKind::Integer: {
            if (const auto whole = ParseLong(text)) return *whole;
            const std::optional<double> number = json.is_number_float() ? json.get<double>() : ParseDouble(text);
            constexpr double limit = 9e18;
            return number && std::abs(*number) < limit && std::floor(*number) == *number ? Json(static_cast<int64_t>(*number)) : Json();
        }
        case TypeKind::Real:
            if (const auto number = ParseDouble(text)) return *number;
            return {};
        case TypeKind::Text:
            return json.is_primitive() && !json.is_string() && !json.is_null() ? Json(json.dump()) : Json();
        default:
            return {};
    }
}

/// Whether this integer type can hold the number.
bool Fits(const Json& json, const TypeInfo& type) {
    if (type.size >= sizeof(int64_t)) return true;
    const int64_t number = json.get<int64_t>(), range = int64_t(1) << (type.size * 8);
    return type.isSigned ? number >= -range / 2 && number < range / 2 : number >= 0 && number < range;
}

/// Reads a nested value. External data replaces it as
/// a whole, or not at all if invalid; null resets it.
void ReadPart(const Json& json, ValueRef value, const Reading& how) {
    if (!how.isLoose || !value.type->move || !value.type->IsConstructible()) return Read(json, value, how);
    const Any fresh = Any::Make(*value.type);
    if (!json.is_null() || ConverterFor(*value.type, how.converters)) Read(json, {value.type, fresh.Data()}, how);
    value.type->move(value.data, fresh.Data());
}

bool ReadShortForm(const Json& json, ValueRef value, const Reading& how) {
    const TypeInfo& type = *value.type;
    if (&type == &TypeOf<Color>() && json.is_string()) {
        const std::optional<Color> color = Color::Parse(json.get<std::string>());
        if (!color) Fail("a colour is expected, like \"#FF3D78\"");
        *static_cast<Color*>(value.data) = *color;
        return true;
    }
    if (&type == &TypeOf<Curve>() && json.is_number()) {
        *static_cast<Curve*>(value.data) = Curve::Constant(json.get<float>());
        return true;
    }
    if (&type == &TypeOf<Curve>() && json.is_array()) {  // points joined by smooth bends, level at the ends
        std::vector<Keyframe> keys;
        for (const Json& point : json) {
            if (!point.is_array() || point.size() != 2) Fail("a curve is a list of [time, value]");
            keys.push_back({point[0].get<float>(), point[1].get<float>()});
        }
        for (size_t i = 1; i + 1 < keys.size(); ++i) {
            const float slope = (keys[i + 1].value - keys[i - 1].value) / (keys[i + 1].time - keys[i - 1].time);
            keys[i].inTangent = keys[i].outTangent = slope;
        }
        static_cast<Curve*>(value.data)->keys = keys;
        return true;
    }
    if (type.readShorthand && type.readShorthand(json, value.data)) return true;
    // A record of numbers in order: [x, y, z].
    const bool isVector = &type == &TypeOf<Vector2>() || &type == &TypeOf<Vector3>() || &type == &TypeOf<Vector4>();
    if (!json.is_array() && !(json.is_number() && isVector)) return false;
    size_t index = 0;
    type.ForEachMember(value.data, [&](const Member& member, void* owner) {
        if (json.is_array() && index >= json.size()) {
            if (&type != &TypeOf<Color>() || index != 3) Fail("the list is too short");
            return;  // a colour without alpha
        }
        const Json& part = json.is_array() ? json[index] : json;
        if (!member.field) Fail("a list cannot fill properties");
        At("[" + std::to_string(index) + "]", [&] { Read(part, {&member.type(), member.field(owner)}, how); });
        ++index;
    });
    if (json.is_array() && json.size() > index) Fail("the list is too long");
    return true;
}

TypeInfo::Found FindMember(ValueRef value, const std::string& name, const Reading& how) {
    TypeInfo::Found found = value.type->FindMember(value.data, name);
    if (!how.isLoose) return found;
    if (!found) found = value.type->FindMember(value.data, name, true);
    const bool isOpen = found && found.member->isPublic && found.member->CanBeSet();
    return isOpen ? found : TypeInfo::Found();
}

void ReadMember(const Json& json, const Member& member, void* owner, const Reading& how) {
    const TypeKind kind = member.type().kind;
    const bool hasNone = kind == TypeKind::Optional || kind == TypeKind::Owned || ConverterFor(member.type(), how.converters);
    if (how.isLoose && json.is_null() && !hasNone) return;
    if (member.field) {
        ReadPart(json, {&member.type(), member.field(owner)}, how);
    } else if (member.CanBeSet()) {
        Any temporary = Any::Make(member.type());
        Read(json, {&member.type(), temporary.Data()}, how);
        member.Set(owner, temporary.Data());
    } else {
        Fail("it can only be read");
    }
}

void ReadRecord(const Json& json, ValueRef value, const Reading& how) {
    if (ReadShortForm(json, value, how)) return;
    if (!json.is_object()) Fail("an object is expected");
    std::string wrong;  // external data: an error only affects this value, and is reported at the end
    for (const auto& [name, part] : json.items()) {
        const TypeInfo::Found found = FindMember(value, name, how);
        if (!found && how.isLoose) continue;
        if (!found) Fail("there is no field " + name + " in " + value.type->FullName());
        try {
            At(name, [&] { ReadMember(part, *found.member, found.owner, how); });
        } catch (const FormatError& error) {
            if (!how.isLoose) throw;
            wrong += (wrong.empty() ? "" : "; ") + error.Message();
        }
    }
    if (value.type->afterRead) value.type->afterRead(value.data);
    if (!wrong.empty()) throw FormatError(wrong);
}

void Read(const Json& json, ValueRef value, const Reading& how) {
    const TypeInfo& type = *value.type;
    if (const JsonConverter* converter = ConverterFor(type, how.converters)) return ReadConverted(json, value, *converter);
    if (how.isLoose) {
        const Json fitting = Convert(json, type.kind);
        if (!fitting.is_null()) return ReadExactly(fitting, value, how);
    }
    ReadExactly(json, value, how);
}

void ReadEnum(const Json& json, ValueRef value) {
    if (json.is_number_integer()) return WriteInteger(value, json.get<int64_t>());
    const std::string name = json.is_string() ? json.get<std::string>() : std::string();
    const std::optional<int64_t> number = value.type->enumInfo ? value.type->enumInfo->Parse(name) : std::nullopt;
    if (!number) Fail("\"" + name + "\" is no " + value.type->FullName());
    WriteInteger(value, *number);
}

void ReadList(const Json& json, ValueRef value, const Reading& how) {
    if (!json.is_array()) Fail("a list is expected");
    const auto& list = *value.type->list;
    list.resize(value.data, json.size());
    for (size_t i = 0; i < json.size(); ++i)
        At("[" + std::to_string(i) + "]", [&] { ReadPart(json[i], {&list.element(), list.at(value.data, i)}, how); });
}

void ReadMap(const Json& json, ValueRef value, const Reading& how) {
    if (!json.is_object()) Fail("an object is expected");
    const auto& map = *value.type->map;
    const bool hasNumbers = map.key().kind == TypeKind::Integer || map.key().kind == TypeKind::Real;
    map.clear(value.data);
    for (const auto& [name, part] : json.items()) {
        At("[" + name + "]", [&] {
            Any key = Any::Make(map.key());
            Read(hasNumbers ? ParseJson(name) : Json(name), {&map.key(), key.Data()}, how);
            ReadPart(part, {&map.value(), map.insert(value.data, key.Data())}, how);
        });
    }
}

void ReadReference(const Json& json, ValueRef value, const Reading& how) {
    const auto& reference = *value.type->reference;
    if (json.is_null() || json == "") {
        // An empty string can refer to the root that paths start from.
        Object* near = how.resolve && json.is_string() ? how.resolve(reference.target(), "") : nullptr;
        reference.set(value.data, near);
        return;
    }
    if (!json.is_string() || !how.resolve) Fail("a reference to " + reference.target().FullName() + " is expected");
    const std::string text = json.get<std::string>();
    Object* object = how.resolve(reference.target(), text);
    if (!object) Fail("\"" + text + "\" is not there");
    if (!reference.set(value.data, object)) Fail("\"" + text + "\" is no " + reference.target().FullName());
}

void ReadOwned(const Json& json, ValueRef value, const Reading& how) {
    const auto& owned = *value.type->owned;
    if (json.is_null()) return owned.reset(value.data);
    const TypeInfo* made = &owned.target();
    Json members = json;
    if (!how.isLoose && json.is_object() && json.contains("class")) {
        const std::string name = json["class"].get<std::string>();
        made = Types::Find(name);
        if (!made) Fail("there is no class " + name);
        members.erase("class");
    }
    if (!owned.create(value.data, *made)) Fail(made->FullName() + " does not fit here");
    void* object = owned.get(value.data);
    if (made != &owned.target() && made->fromObject) object = made->fromObject(owned.object(value.data));
    Read(members, {made, object}, how);
}

void ReadAny(const Json& json, Any& any) {
    if (json.is_boolean()) any = json.get<bool>();
    else if (json.is_number_integer()) any = json.get<int>();
    else if (json.is_number()) any = json.get<float>();
    else if (json.is_string()) any = json.get<std::string>();
    else Fail("a plain value is expected");
}

void ReadExactly(const Json& json, ValueRef value, const Reading& how) {
    const TypeInfo& type = *value.type;
    switch (type.kind) {
        case TypeKind::Bool:
            if (!json.is_boolean()) Fail("true or false is expected");
            *static_cast<bool*>(value.data) = json.get<bool>();
            return;
        case TypeKind::Integer:
            if (!json.is_number_integer()) Fail("a whole number is expected");
            if (!Fits(json, type)) Fail("the number " + json.dump() + " is too large");
            return WriteInteger(value, json.get<int64_t>());
        case TypeKind::Real:
            if (!json.is_number()) Fail("a number is expected");
            return WriteReal(value, json.get<double>());
        case TypeKind::Text:
            if (!json.is_string()) Fail("a text is expected");
            *static_cast<std::string*>(value.data) = json.get<std::string>();
            return;
        case TypeKind::Enum:
            return ReadEnum(json, value);
        case TypeKind::Record:
            return ReadRecord(json, value, how);
        case TypeKind::List:
            return ReadList(json, value, how);
        case TypeKind::Map:
            return ReadMap(json, value, how);
        case TypeKind::Optional:
            if (json.is_null()) return type.optional->reset(value.data);
            return Read(json, {&type.optional->element(), type.optional->emplace(value.data)}, how);
        case TypeKind::Reference:
            return ReadReference(json, value, how);
        case TypeKind::Owned:
            return ReadOwned(json, value, how);
        case TypeKind::Any:
            return ReadAny(json, *static_cast<Any*>(value.data));
        case TypeKind::Tree:
            *static_cast<Json*>(value.data) = json;
            return;
        case TypeKind::Opaque:
            Fail(type.FullName() + " has no JSON form");
    }
}

// ---- writing

struct Writing {
    const JsonConverters& converters;
    int depth = 0;

    /// One level deeper; cyclic references never end.
    Writing Inside() const {
        if (depth == MaxJsonDepth) throw FormatError("The value is nested too deeply");
        return {converters, depth + 1};
    }
};

Json Write(ValueRef value, const Writing& how);

Json WriteRecord(ValueRef value, const Writing& how) {
    if (value.type->beforeWrite) value.type->beforeWrite(value.data);
    Json json = Json::object();
    value.type->ForEachMember(value.data, [&](const Member& member, void* owner) {
        if (!member.isPublic) return;
        if (member.field) {
            json[std::string(member.name)] = Write({&member.type(), member.field(owner)}, how);
        } else {
            Any temporary = Any::Make(member.type());
            member.Get(owner, temporary.Data());
            json[std::string(member.name)] = Write({&member.type(), temporary.Data()}, how);
        }
    });
    return json;
}

Json WriteList(ValueRef value, const Writing& how) {
    const auto& list = *value.type->list;
    Json json = Json::array();
    for (size_t i = 0; i < list.count(value.data); ++i) json.push_back(Write({&list.element(), list.at(value.data, i)}, how));
    return json;
}

Json WriteMap(ValueRef value, const Writing& how) {
    const auto& map = *value.type->map;
    const TypeInfo& keyType = map.key();
    Json json = Json::object();
    for (size_t i = 0; i < map.count(value.data); ++i) {
        const ValueRef key{&keyType, const_cast<void*>(map.keyAt(value.data, i))};
        const bool hasName = keyType.kind == TypeKind::Enum && keyType.enumInfo;
        const Json name = hasName ? Json(keyType.enumInfo->NameOf(ReadInteger(key))) : Write(key, how);
        json[name.is_string() ? name.get<std::string>() : name.dump()] = Write({&map.value(), map.valueAt(value.data, i)}, how);
    }
    return json;
}

Json WriteOwned(ValueRef value, const Writing& how) {
    const auto& owned = *value.type->owned;
    if (!owned.get(value.data)) return {};
    const TypeInfo& made = owned.runTimeType(value.data);
    Object* whole = made.fromObject ? owned.object(value.data) : nullptr;
    Json json = Write({&made, whole ? made.fromObject(whole) : owned.get(value.data)}, how);
    if (&made != &owned.target()) json["class"] = made.FullName();
    return json;
}

Json Write(ValueRef value, const Writing& how) {
    const TypeInfo& type = *value.type;
    if (const JsonConverter* converter = ConverterFor(type, &how.converters)) return converter->WriteJson(value);
    switch (type.kind) {
        case TypeKind::Bool:
            return *static_cast<bool*>(value.data);
        case TypeKind::Integer:
        case TypeKind::Enum:
            return ReadInteger(value);
        case TypeKind::Real:
            if (type.size == sizeof(float)) return *static_cast<float*>(value.data);
            return ReadReal(value);
        case TypeKind::Text:
            return *static_cast<std::string*>(value.data);
        case TypeKind::Record:
            return WriteRecord(value, how.Inside());
        case TypeKind::List:
            return WriteList(value, how.Inside());
        case TypeKind::Map:
            return WriteMap(value, how.Inside());
        case TypeKind::Optional: {
            void* inner = type.optional->get(value.data);
            return inner ? Write({&type.optional->element(), inner}, how) : Json();
        }
        case TypeKind::Owned:
            return WriteOwned(value, how);
        case TypeKind::Any: {
            const Any& any = *static_cast<Any*>(value.data);
            return any.IsEmpty() ? Json() : Write({any.Type(), any.Data()}, how);
        }
        case TypeKind::Tree:
            return *static_cast<Json*>(value.data);
        case TypeKind::Reference:
            return {};
        case TypeKind::Opaque:
            throw NotSupportedError(type.FullName() + " has no JSON form");
    }
    return {};
}

}  // namespace

void ReadJson(const Json& json, ValueRef value, const ReferenceResolver& resolve) { Read(json, value, {resolve}); }
void ReadJsonLoosely(const Json& json, ValueRef value) { Read(json, value, {{}, true}); }
void ReadJsonLoosely(const Json& json, ValueRef value, const JsonConverters& converters) { Read(json, value, {{}, true, &converters}); }

static void CheckDepth(const Json& json, int levels = MaxJsonDepth) {
    if (!json.is_structured()) return;
    if (levels == 0) throw FormatError("The JSON text is nested too deeply");
    for (const Json& part : json) CheckDepth(part, levels - 1);
}

Json WriteJson(ValueRef value) { return WriteJson(value, {}); }
Json WriteJson(ValueRef value, const JsonConverters& converters) {
    Json json = Write(value, {converters});
    CheckDepth(json);  // nested trees are limited separately
    return json;
}

Json ParseJson(std::string_view text) {
    try {
        Json json = Json::parse(text, nullptr, true, true);
        CheckDepth(json);
        return json;
    } catch (const nlohmann::json::parse_error& error) {
        throw FormatError(error.what());
    }
}

std::string FormatJson(const Json& json, int indent) { return json.dump(indent, ' ', false, Json::error_handler_t::replace); }

}  // namespace Engine
