#pragma once
#include "engine/base/Math.h"

namespace Modules::General {

/// The types that a SerializedValue can have. Those after Vector3 aren't supported yet.
enum class SerializedType {
    Boolean = 1,
    Integer,
    Float,
    String,
    ObjectReference,
    Vector2,
    Vector3,
    Vector4,
    Rect,
    AnimationCurve,
    Bounds,
    Gradient,
    Quaternion,
    Generic,
};
REFLECT_ENUM(SerializedType, Boolean, Integer, Float, String, ObjectReference, Vector2, Vector3, Vector4, Rect, AnimationCurve, Bounds,
             Gradient, Quaternion, Generic)

/// A named value of one of several types, for data whose type isn't known in advance.
class SerializedValue {
public:
    bool boolValue = false;
    int intValue = 0;
    float floatValue = 0;
    std::string stringValue;
    Engine::Ref<Engine::Object> objectValue;
    Engine::Vector2 vector2Value;
    Engine::Vector3 vector3Value;
    SerializedType parameterType = SerializedType::Boolean;
    std::string parameterName;

    SerializedValue() = default;
    SerializedValue(const Engine::Any& value, std::string name);
    SerializedValue(SerializedType type, std::string name) : parameterType(type), parameterName(std::move(name)) {}

    /// Throws for unsupported types.
    void SetParameterType(const Engine::TypeInfo& type);

    /// Null for unsupported types.
    Engine::Any Value() const;
    /// Ignored if the value has another type.
    void SetValue(const Engine::Any& value);

    REFLECT_RECORD(SerializedValue, boolValue, intValue, floatValue, stringValue, objectValue, vector2Value, vector3Value, parameterType,
                   parameterName)
};

/// Any value, stored as JSON with the name of its type. Only simple values and records are read back as what they were:
/// put enums, lists and dictionaries into a record.
class JSONSerializedValue {
public:
    std::string json;
    std::string type;

    const Engine::Any& Value() const { return _value; }
    void SetValue(Engine::Any value);

    void BeforeWrite();
    void AfterRead();

private:
    Engine::Any _value;

    REFLECT_RECORD(JSONSerializedValue, json, type)
};

}  // namespace Modules::General
