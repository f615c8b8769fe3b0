/*
 * Holds values whose type is known only at run time, in two ways. SerializedValue has one member
 * per supported type, and parameterType decides which of them Value reads and SetValue writes.
 * JSONSerializedValue keeps the live value beside its JSON text and type name: BeforeWrite
 * refreshes the text from the value, and AfterRead rebuilds the value from both. If the type name
 * can't be resolved, text and name stay as they were loaded.
 */
#include "framework/serialization/SerializedValue.h"

#include "engine/base/Json.h"
#include "framework/json/Json.h"

namespace Modules::General {

using namespace Engine;

static std::optional<SerializedType> SerializedTypeOf(const TypeInfo& type) {
    static const OrderedMap<const TypeInfo*, SerializedType> typeDict{
        {&TypeOf<bool>(), SerializedType::Boolean},    {&TypeOf<int>(), SerializedType::Integer},
        {&TypeOf<float>(), SerializedType::Float},     {&TypeOf<std::string>(), SerializedType::String},
        {&TypeOf<Vector2>(), SerializedType::Vector2}, {&TypeOf<Vector3>(), SerializedType::Vector3},
    };
    if (type.kind == TypeKind::Enum) return SerializedType::Integer;
    if (type.kind == TypeKind::Reference || type.create) return SerializedType::ObjectReference;
    const SerializedType* found = typeDict.Find(&type);
    return found ? std::optional(*found) : std::nullopt;
}

SerializedValue::SerializedValue(const Any& value, std::string name) : parameterName(std::move(name)) {
    if (value.IsEmpty()) throw ArgumentNullError("value");
    // The type must come first: SetValue drops a value that doesn't match parameterType, which
    // starts as Boolean, so a float would be lost.
    SetParameterType(*value.Type());
    SetValue(value);
}

void SerializedValue::SetParameterType(const TypeInfo& type) {
    const std::optional<SerializedType> serializedType = SerializedTypeOf(type);
    if (!serializedType) throw KeyNotFoundError("A SerializedValue cannot contain a " + type.FullName());
    parameterType = *serializedType;
}

Any SerializedValue::Value() const {
    switch (parameterType) {
        case SerializedType::Boolean:
            return boolValue;
        case SerializedType::Integer:
            // An enum comes back as a plain int, since only its number was stored.
            return intValue;
        case SerializedType::Float:
            return floatValue;
        case SerializedType::String:
            return stringValue;
        case SerializedType::ObjectReference:
            return objectValue;
        case SerializedType::Vector2:
            return vector2Value;
        case SerializedType::Vector3:
            return vector3Value;
        default:
            return {};
    }
}

void SerializedValue::SetValue(const Any& value) {
    // An unsupported type gives nullopt, which never equals parameterType, so its value is ignored
    // as well.
    if (value.IsEmpty() || SerializedTypeOf(*value.Type()) != parameterType) return;
    switch (parameterType) {
        case SerializedType::Boolean:
            boolValue = *value.As<bool>();
            break;
        case SerializedType::Integer:
            intValue = static_cast<int>(ReadInteger({value.Type(), value.Data()}));
            break;
        case SerializedType::Float:
            floatValue = *value.As<float>();
            break;
        case SerializedType::String:
            stringValue = *value.As<std::string>();
            break;
        case SerializedType::ObjectReference:
            // A type can also get here through its create function alone; without reference
            // access, objectValue stays as it was.
            if (value.Type()->reference) objectValue = value.Type()->reference->get(value.Data());
            break;
        case SerializedType::Vector2:
            vector2Value = *value.As<Vector2>();
            break;
        case SerializedType::Vector3:
            vector3Value = *value.As<Vector3>();
            break;
        default:
            break;
    }
}

void JSONSerializedValue::SetValue(Any value) {
    _value = std::move(value);
    type = _value.IsEmpty() ? std::string() : _value.Type()->FullName();
    // Without this, an empty value would keep the old text, since BeforeWrite skips it.
    json.clear();
    BeforeWrite();
}

void JSONSerializedValue::BeforeWrite() {
    // The names can differ after AfterRead has met an unknown type; writing then would replace the
    // loaded text with that of the substitute value.
    if (!_value.IsEmpty() && _value.Type()->FullName() == type) json = Quillon::JsonConvert::SerializeObject(_value);
}

void JSONSerializedValue::AfterRead() {
    if (json.empty()) return;
    const TypeInfo* target = Types::Find(type);
    // These aren't in the registry, and reading them without a type would give a different one.
    for (const TypeInfo* plain : {&TypeOf<int8_t>(), &TypeOf<uint8_t>(), &TypeOf<int16_t>(), &TypeOf<uint16_t>(), &TypeOf<uint32_t>(),
                                  &TypeOf<int64_t>(), &TypeOf<uint64_t>(), &TypeOf<float>(), &TypeOf<double>(), &TypeOf<Vector2>(),
                                  &TypeOf<Vector3>(), &TypeOf<Vector4>(), &TypeOf<Quaternion>()})
        if (plain->FullName() == type) target = plain;
    // If type names uint8_t, the text 5 becomes a uint8_t again; with an unknown name, the reader
    // chooses the type.
    Any value = Quillon::JsonConvert::DeserializeObject(json, target ? *target : TypeOf<Any>());
    if (target || type.empty()) SetValue(std::move(value));
    else _value = std::move(value);  // only another version has the type, so keep its name and text
}

}  // namespace Modules::General
