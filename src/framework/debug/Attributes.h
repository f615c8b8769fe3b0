/*
 * Declares small types that annotate fields: some are mere markers, others carry a property name
 * or a type.
 */
#pragma once
#include <string>

#include "engine/base/TypeInfo.h"

/// Editor annotations for fields of settings. The running game ignores them.
namespace Modules::General {

// Has no virtual functions, so dynamic_cast can't tell the kinds apart, and deleting a derived
// attribute through this base is undefined.
struct PropertyAttribute {};

struct ButtonAttribute : PropertyAttribute {};
struct EnumFlagsAttribute : PropertyAttribute {};
struct SceneNameAttribute : PropertyAttribute {};
struct SerializableDictionaryAttribute : PropertyAttribute {};
struct VectorCompactAttribute : PropertyAttribute {};
// Unlike the markers above, doesn't derive from PropertyAttribute.
struct OverrideAttribute {};

/// An array with one element per enum value.
struct EnumArrayAttribute : PropertyAttribute {
    std::string PropertyName;
    // Only a reference, so the type information must outlive the attribute, which can't be
    // assigned to either.
    const Engine::TypeInfo& EnumType;

    EnumArrayAttribute(std::string propertyName, const Engine::TypeInfo& enumType)
        : PropertyName(std::move(propertyName)), EnumType(enumType) {}
};

class PropertyValueAttribute : public PropertyAttribute {
public:
    explicit PropertyValueAttribute(std::string propertyName) : propertyName(std::move(propertyName)) {}
    const std::string& PropertyName() const { return propertyName; }

private:
    std::string propertyName;
};

// Inherits the explicit constructor, so a property name is required here too.
struct SortingLayerAttribute : PropertyValueAttribute {
    using PropertyValueAttribute::PropertyValueAttribute;
};

struct ResourceLinkAttribute : PropertyAttribute {
    const Engine::TypeInfo& resourceType;

    // Without an argument, the link is declared for Engine::Object.
    explicit ResourceLinkAttribute(const Engine::TypeInfo& resourceType = Engine::TypeOf<Engine::Object>()) : resourceType(resourceType) {}
};

}  // namespace Modules::General
