/*
 * Compares and changes the fields of objects by name, through their type information, with JSON
 * text as the exchange format. DiffFields takes the selected values of both objects from
 * FindFields and turns each difference into a SerializedField, whose ApplyValue can then write it
 * to another object. Reading and writing both use FieldOf to get the owner address that a member's
 * accessor needs.
 */
#include "framework/serialization/SerializeUtility.h"

#include "framework/json/Json.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;
using Quillon::JsonConvert;

namespace {

TypeInfo::Found FieldOf(const Object& obj, std::string_view name) {
    const TypeInfo& type = TypeOfObject(obj);
    TypeInfo::Found found = type.FindMember(type.fromObject(const_cast<Object*>(&obj)), name);
    return found && found.member->field ? found : TypeInfo::Found();
}

}  // namespace

void SerializedField::ApplyValue(Object* obj) const {
    const TypeInfo::Found found = obj ? FieldOf(*obj, field) : TypeInfo::Found();
    if (!found) return;
    const TypeInfo& type = found.member->type();
    void* target = found.member->field(found.owner);
    Any value = JsonConvert::DeserializeObject(jsonValue, type);
    // An Any field takes whatever was read. An optional may be read as its element type, so the
    // element is created in place first. Otherwise the types must be identical, since move gets
    // untyped pointers and can't convert.
    if (type.kind == TypeKind::Any) *static_cast<Any*>(target) = value;
    else if (type.optional && value.Type() == &type.optional->element()) value.Type()->move(type.optional->emplace(target), value.Data());
    else if (value.Type() == &type) type.move(target, value.Data());
}

const Member* SerializeUtility::GetDeepField(const TypeInfo& type, std::string_view name) {
    // The list runs from the derived class to its bases, so the first match hides a base's field
    // of the same name.
    for (const Member* field : GetDeepFields(type))
        if (field->name == name) return field;
    return nullptr;
}

std::vector<const Member*> SerializeUtility::GetDeepFields(const TypeInfo& type) {
    std::vector<const Member*> fields;
    for (const TypeInfo* at = &type; at; at = at->base ? &at->base() : nullptr)
        for (const Member& member : at->ownMembers)
            if (member.field) fields.push_back(&member);
    return fields;
}

SerializeUtility::Fields SerializeUtility::FindFields(const Object& obj, const Attribute& attribute) {
    Fields fields;
    if (!attribute) return fields;
    for (const Member* member : GetDeepFields(TypeOfObject(obj))) {
        // If several fields have the same name, use the one in the most derived class.
        if (!attribute(*member) || fields.Contains(member->name)) continue;
        const TypeInfo& type = member->type();
        Any value = Any::Make(type);
        type.copy(value.Data(), member->field(FieldOf(obj, member->name).owner));
        fields[std::string(member->name)] = std::move(value);
    }
    return fields;
}

std::vector<SerializedField> SerializeUtility::DiffFields(const Object& reference, const Object& instance, const Attribute& attribute) {
    std::vector<SerializedField> different;
    const Fields before = FindFields(reference, attribute);
    for (const auto& [name, value] : FindFields(instance, attribute)) {
        const Any* old = before.Find(name);
        if (!old) continue;
        std::string text = JsonConvert::SerializeObject(value);
        // The JSON texts are compared, not the values: with 3 in the reference and 5 in the
        // instance, the text 5 is stored.
        if (text == JsonConvert::SerializeObject(*old)) continue;
        CustomDebug::Log(name + " : " + text);
        different.push_back({name, std::move(text)});
    }
    return different;
}

}  // namespace Modules::General
