/*
 * Builds readable type names by recursion over the type description: arrays are peeled down to
 * their element, nested types ask for the name of the type that declares them, and generic types
 * for those of their arguments.
 */
#include "framework/ioc/TypeNameHelper.h"

namespace Foundation::Ioc {

using Engine::TypeInfo;

std::string TypeNameHelper::GetTypeDisplayName(const TypeInfo& type, bool fullName, bool includeGenericParameterNames) {
    if (type.arrayElement) {
        std::string ranks;
        const TypeInfo* element = &type;
        // Runs from the outer array inwards, so an array of two-dimensional int arrays becomes
        // int[][,]. A rank of 3 gives two commas.
        for (; element->arrayElement; element = element->arrayElement)
            ranks += "[" + std::string(static_cast<size_t>(element->arrayRank - 1), ',') + "]";
        return GetTypeDisplayName(*element, fullName, includeGenericParameterNames) + ranks;
    }
    if (type.isGenericParameter) return includeGenericParameterNames ? type.name : std::string();

    // Cuts off the backtick and what follows it; without one, find returns npos and the whole name
    // stays.
    std::string name = type.name.substr(0, type.name.find('`'));
    // The declaring type's name already carries the namespace, so a nested type must not add its
    // own.
    if (fullName && type.declaring) name = GetTypeDisplayName(*type.declaring, true, includeGenericParameterNames) + "+" + name;
    else if (fullName && !type.namespaceName.empty()) name = type.namespaceName + "." + name;
    if (type.arguments.empty()) return name;

    name += "<";
    for (size_t i = 0; i < type.arguments.size(); ++i) {
        const std::string argument = GetTypeDisplayName(*type.arguments[i], fullName, includeGenericParameterNames);
        // Open generic types only show their parameter positions: "Pair<,>".
        if (i != 0) name += argument.empty() ? "," : ", ";
        name += argument;
    }
    return name + ">";
}

std::optional<std::string> TypeNameHelper::GetTypeDisplayName(const Engine::Object* item, bool fullName) {
    return item ? std::optional(GetTypeDisplayName(Engine::TypeOfObject(*item), fullName)) : std::nullopt;
}

}  // namespace Foundation::Ioc
