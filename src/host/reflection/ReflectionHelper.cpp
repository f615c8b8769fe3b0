#include "host/reflection/ReflectionHelper.h"

namespace Modules::Vessik::Reflection {

using namespace Engine;

TypeInfo::Found ReflectionHelper::GetFieldInfo(const TypeInfo* type, void* obj, std::string_view name) {
    const TypeInfo::Found found = type ? type->FindMember(obj, name) : TypeInfo::Found();
    return found && found.member->field ? found : TypeInfo::Found();
}

TypeInfo::Found ReflectionHelper::GetPropertyInfo(const TypeInfo* type, void* obj, std::string_view name) {
    const TypeInfo::Found found = type ? type->FindMember(obj, name) : TypeInfo::Found();
    return found && !found.member->field ? found : TypeInfo::Found();
}

void ReflectionHelper::SetFieldValue(const TypeInfo* type, void* obj, std::string_view fieldName, const Any& fieldValue) {
    const TypeInfo::Found found = GetFieldInfo(type, obj, fieldName);
    if (!found || !found.owner) return;
    if (fieldValue.Type() != &found.member->type())
        throw InvalidCastError(std::string(fieldName) + " is a " + found.member->type().FullName());
    found.member->Set(found.owner, fieldValue.Data());
}

const Method* ReflectionHelper::FindMethod(const TypeInfo* type, std::string_view name, BindingFlags flags) {
    const Method* method = type ? type->FindMethod(name) : nullptr;
    const auto wanted = method && method->isStatic ? BindingFlags::Static : BindingFlags::Instance;
    return method && (static_cast<int>(flags) & static_cast<int>(wanted)) != 0 ? method : nullptr;
}

std::function<Any(const std::vector<Any>&)> ReflectionHelper::CreateDelegateToMethod(const TypeInfo* objectType,
                                                                                     std::string_view methodName,
                                                                                     BindingFlags bindingFlags) {
    const Method* method = FindMethod(objectType, methodName, bindingFlags);
    if (!method || !method->isStatic) return {};
    return [method](const std::vector<Any>& arguments) { return method->Call(nullptr, arguments); };
}

void ReflectionHelper::FailToBind(std::string_view name) {
    throw ArgumentError("No member " + std::string(name) + " matches the function's signature");
}

}  // namespace Modules::Vessik::Reflection
