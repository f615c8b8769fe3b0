/*
 * Turns objects into JSON through their run-time reflection data and back again. Reading takes the
 * class name from the text first, creates an object of that class, drops the members that the
 * class lacks and then fills in the rest. Text that can't be read gives null, but a readable
 * object that names no suitable class throws.
 */
#include "game/base/PolymorphicObject.h"

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"

using namespace Engine;

std::string PolymorphicObject::ToJson() const {
    const TypeInfo& type = TypeOfObject(*this);
    return FormatJson(WriteJson(ValueRef{&type, type.fromObject(const_cast<PolymorphicObject*>(this))}));
}

std::shared_ptr<PolymorphicObject> PolymorphicObject::Read(std::string_view text) {
    Json json;
    try {
        json = ParseJson(text);
    } catch (const FormatError&) {
        return nullptr;
    }
    if (!json.is_object()) return nullptr;
    const auto name = json.find("AssemblyQualifiedName");
    const TypeInfo* type = name != json.end() && name->is_string() ? Types::Find(name->get<std::string>()) : nullptr;
    // A type without create can't be instantiated here, and the IsA check is what makes the
    // static_cast below valid.
    if (!type || !type->create || !type->IsA(TypeOf<PolymorphicObject>()))
        throw ArgumentError("The JSON text names no class derived from PolymorphicObject", "json");
    std::shared_ptr<PolymorphicObject> object(static_cast<PolymorphicObject*>(type->create()));
    void* const members = type->fromObject(object.get());
    for (auto at = json.begin(); at != json.end();) {  // members stored by another version may no longer exist
        // erase returns the next position, so the iterator is advanced by hand only if the member
        // stays.
        if (type->FindMember(members, at.key())) ++at;
        else at = json.erase(at);
    }
    try {
        ReadJson(json, ValueRef{type, members});
    } catch (const FormatError&) {
        return nullptr;
    }
    return object;
}
