#pragma once
#include "engine/base/TypeInfo.h"

namespace Foundation::Ioc {

/// Type names for error messages: "N.List<int>", "string[,]", "Outer+Inner".
namespace TypeNameHelper {
std::string GetTypeDisplayName(const Engine::TypeInfo& type, bool fullName = true, bool includeGenericParameterNames = false);
/// Of the object's dynamic type; nullopt for null.
std::optional<std::string> GetTypeDisplayName(const Engine::Object* item, bool fullName = true);
template <class T>
std::string GetTypeDisplayName(bool fullName = true, bool includeGenericParameterNames = false) {
    return GetTypeDisplayName(Engine::TypeOf<T>(), fullName, includeGenericParameterNames);
}
}  // namespace TypeNameHelper

}  // namespace Foundation::Ioc
