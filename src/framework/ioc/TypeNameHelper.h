#pragma once
#include "engine/base/TypeInfo.h"

namespace Foundation::Ioc {

/// Names of types as messages show them: "N.List<int>", "string[,]", "Outer+Inner".
namespace TypeNameHelper {
std::string GetTypeDisplayName(const Engine::TypeInfo& type, bool fullName = true, bool includeGenericParameterNames = false);
/// Of an object's own class; none for no object.
std::optional<std::string> GetTypeDisplayName(const Engine::Object* item, bool fullName = true);
template <class T>
std::string GetTypeDisplayName(bool fullName = true, bool includeGenericParameterNames = false) {
    return GetTypeDisplayName(Engine::TypeOf<T>(), fullName, includeGenericParameterNames);
}
}  // namespace TypeNameHelper

}  // namespace Foundation::Ioc
