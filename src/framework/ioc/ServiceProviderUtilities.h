/*
 * Declares the functions that word the container's registration and resolution errors. The message
 * functions take the types involved and return a string, so throwing is left to the caller, and
 * the class declares no data for them to share.
 */
#pragma once
#include <string>

#include "engine/base/TypeInfo.h"

namespace Foundation::Ioc {

/// The container's error messages. Types appear with their display names.
class ServiceProviderUtilities {
public:
    using Type = const Engine::TypeInfo*;

    /// True if the type is a request for all services of another type.
    static bool IsServiceCollectionType(Type serviceType);

    // Registration
    static std::string CannotAddServiceExceptionMessage(Type implementationType);
    // Implementation first, abstraction second. Both parameters have the same pointer type, so the
    // compiler can't notice swapped arguments.
    static std::string CannotOverrideExclusiveBindingExceptionMessage(Type implementationType, Type abstractionType);
    static std::string CannotApplyExclusiveBindingExceptionMessage(Type implementationType, Type abstractionType);
    static std::string InvalidServiceAbstractionTypeExceptionMessage(Type implementationType, Type abstractionType);
    static std::string InvalidServiceImplementationTypeExceptionMessage(Type implementationType, Type instanceType);
    static std::string TypeCannotBeActivatedExceptionMessage(Type implementationType);

    // Resolution
    static std::string MissingServiceExceptionMessage(Type serviceType);
    static std::string CannotResolveServiceExceptionMessage(Type serviceType, Type clientServiceType);
    static std::string CircularDependencyExceptionMessageFormat(Type implementationType);
    static std::string NoConstructorMatchExceptionMessage(Type implementationType);
    static std::string AmbiguousConstructorExceptionMessage(Type implementationType);
    static std::string UnableToActivateTypeExceptionMessage(Type implementationType);
};

}  // namespace Foundation::Ioc
