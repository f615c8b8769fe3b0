#pragma once
#include "engine/base/Delegate.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflect.h"

namespace Modules::General {

/// A field's name and its value as JSON.
class SerializedField {
public:
    std::string field;
    std::string jsonValue;

    /// Sets the field with that name, including inherited ones; ignored if the value has another type.
    void ApplyValue(Engine::Object* obj) const;

    REFLECT_RECORD(SerializedField, field, jsonValue)
};

/// Lists the fields in which two objects differ, as JSON. SerializedField::ApplyValue copies one to another object.
class SerializeUtility {
public:
    /// A predicate that selects fields.
    using Attribute = Engine::Delegate<bool(const Engine::Member&)>;
    using Fields = Engine::OrderedMap<std::string, Engine::Any>;

    /// The field with that name, including inherited ones; null if there is none.
    static const Engine::Member* GetDeepField(const Engine::TypeInfo& type, std::string_view name);
    /// All fields, the class's own before those of its bases.
    static std::vector<const Engine::Member*> GetDeepFields(const Engine::TypeInfo& type);

    /// The selected fields with their current values; none without a predicate.
    static Fields FindFields(const Engine::Object& obj, const Attribute& attribute = {});
    /// The instance's selected fields that differ from the reference.
    static std::vector<SerializedField> DiffFields(const Engine::Object& reference, const Engine::Object& instance,
                                                   const Attribute& attribute = {});
};

}  // namespace Modules::General
