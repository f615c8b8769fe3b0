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

    /// Sets the field of that name, whoever of the classes declares it; a value of another type is dropped.
    void ApplyValue(Engine::Object* obj) const;

    REFLECT_RECORD(SerializedField, field, jsonValue)
};

/// Finds what is different between two objects, and carries it over to others.
class SerializeUtility {
public:
    /// Marks fields: says for each whether it is meant.
    using Attribute = Engine::Delegate<bool(const Engine::Member&)>;
    using Fields = Engine::OrderedMap<std::string, Engine::Any>;

    /// The field of that name in the class or, failing that, in its bases.
    static const Engine::Member* GetDeepField(const Engine::TypeInfo& type, std::string_view name);
    /// All fields, those of the class before those of its bases.
    static std::vector<const Engine::Member*> GetDeepFields(const Engine::TypeInfo& type);

    /// The marked fields with their present values; nothing without a mark.
    static Fields FindFields(const Engine::Object& obj, const Attribute& attribute = {});
    /// Those of the instance's marked fields whose values are not those of the reference.
    static std::vector<SerializedField> DiffFields(const Engine::Object& reference, const Engine::Object& instance,
                                                   const Attribute& attribute = {});
};

}  // namespace Modules::General
