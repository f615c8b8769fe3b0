/*
 * Builds the texts of the container's errors and recognizes list types. The functions keep no
 * state and leave throwing to their callers, such as the engine's registration and validation
 * code. Most type names go through a helper that accepts null.
 */
#include "framework/ioc/ServiceProviderUtilities.h"

#include <fmt/format.h>

#include "framework/ioc/IServiceProvider.h"

namespace Foundation::Ioc {

/// Empty for null: services may be registered without a type, and only fail when they are requested.
static std::string Name(const TypeInfo* type) { return type ? TypeNameHelper::GetTypeDisplayName(*type) : std::string(); }

// Also true for the substitute types that ServiceListInfo::ListOf creates, as they are entered in
// the same table. The type must not be null.
bool ServiceProviderUtilities::IsServiceCollectionType(Type serviceType) { return ServiceListInfo::Find(*serviceType) != nullptr; }

std::string ServiceProviderUtilities::CannotAddServiceExceptionMessage(Type implementationType) {
    return fmt::format("Unable to add a new service of type '{}'. The service container already contains a service with the same type.",
                       Name(implementationType));
}

// For an abstraction that already has an exclusive binding, whatever the options of the new one.
std::string ServiceProviderUtilities::CannotOverrideExclusiveBindingExceptionMessage(Type implementationType, Type abstractionType) {
    return fmt::format(
        "Unable to make a binding between a service of type '{}' and a service abstraction of type '{}' because the abstraction is already "
        "reserved by another service and marked as exclusive.",
        Name(implementationType), Name(abstractionType));
}

// The reverse case: the new binding is the exclusive one, and the abstraction already has others.
std::string ServiceProviderUtilities::CannotApplyExclusiveBindingExceptionMessage(Type implementationType, Type abstractionType) {
    return fmt::format(
        "Unable to make an exclusive binding between a service of type '{}' and a service abstraction of type '{}' because the abstraction "
        "is already reserved by other services.",
        Name(implementationType), Name(abstractionType));
}

std::string ServiceProviderUtilities::InvalidServiceAbstractionTypeExceptionMessage(Type implementationType, Type abstractionType) {
    // The numbered placeholders let the implementation type appear twice while it is passed once.
    return fmt::format(
        "A service of type '{0}' cannot be resolved by type '{1}'. Ensure the service of type '{0}' inherits all required abstractions.",
        Name(implementationType), Name(abstractionType));
}

// The registered type comes first and the type of the given object second; swapping them would
// reverse the meaning of the message.
std::string ServiceProviderUtilities::InvalidServiceImplementationTypeExceptionMessage(Type implementationType, Type instanceType) {
    return fmt::format("A service type '{}' is not assignable from service implementation type '{}'.", Name(implementationType),
                       Name(instanceType));
}

// Reads the type directly, so it must not be null. ServiceEntity::Validate has ruled that out
// before it asks for this text.
std::string ServiceProviderUtilities::TypeCannotBeActivatedExceptionMessage(Type implementationType) {
    return fmt::format("Cannot instantiate implementation type '{}'.", implementationType->FullName());
}

std::string ServiceProviderUtilities::MissingServiceExceptionMessage(Type serviceType) {
    return fmt::format("There is no service of type '{}'.", Name(serviceType));
}

// The first type is the dependency that wasn't found, the second the service that needs it.
// Neither may be null.
std::string ServiceProviderUtilities::CannotResolveServiceExceptionMessage(Type serviceType, Type clientServiceType) {
    return fmt::format("Unable to resolve service for type '{}' that required to activate another service of type '{}'.",
                       serviceType->FullName(), clientServiceType->FullName());
}

// Returns the finished message with the name filled in, not a format string.
std::string ServiceProviderUtilities::CircularDependencyExceptionMessageFormat(Type implementationType) {
    return fmt::format("A circular dependency was detected for the service of type '{}'.", Name(implementationType));
}

std::string ServiceProviderUtilities::NoConstructorMatchExceptionMessage(Type implementationType) {
    return fmt::format(
        "A suitable constructor for type '{}' could not be located. Ensure the type is concrete and services are registered for all "
        "parameters of a public constructor.",
        Name(implementationType));
}

// Ends with a colon, so the caller has to append the constructors in question;
// ServiceConstructor::Signature provides a text for each.
std::string ServiceProviderUtilities::AmbiguousConstructorExceptionMessage(Type implementationType) {
    return fmt::format("Unable to activate type '{}'. The following constructors are ambiguous:", Name(implementationType));
}

// Unlike the message for a missing constructor match, this one also mentions default values as a
// source of arguments.
std::string ServiceProviderUtilities::UnableToActivateTypeExceptionMessage(Type implementationType) {
    return fmt::format("No constructor for type '{}' can be instantiated using services from the service container and default values.",
                       Name(implementationType));
}

}  // namespace Foundation::Ioc
