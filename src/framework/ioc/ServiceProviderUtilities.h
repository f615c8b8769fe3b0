#pragma once
#include <string>

#include "engine/base/TypeInfo.h"

namespace Foundation::Ioc {

/// What the container says when it refuses. Types stand under their display names.
class ServiceProviderUtilities {
public:
    using Type = const Engine::TypeInfo*;

    /// Whether a request for the type is one for all services of another type.
    static bool IsServiceCollectionType(Type serviceType);

    // Registering
    static std::string CannotAddServiceExceptionMessage(Type implementationType);
    static std::string CannotOverrideExclusiveBindingExceptionMessage(Type implementationType, Type abstractionType);
    static std::string CannotApplyExclusiveBindingExceptionMessage(Type implementationType, Type abstractionType);
    static std::string InvalidServiceAbstractionTypeExceptionMessage(Type implementationType, Type abstractionType);
    static std::string InvalidServiceImplementationTypeExceptionMessage(Type implementationType, Type instanceType);
    static std::string TypeCannotBeActivatedExceptionMessage(Type implementationType);

    // Resolving
    static std::string MissingServiceExceptionMessage(Type serviceType);
    static std::string CircularDependencyExceptionMessageFormat(Type implementationType);
    static std::string NoConstructorMatchExceptionMessage(Type implementationType);
    static std::string AmbiguousConstructorExceptionMessage(Type implementationType);
    static std::string UnableToActivateTypeExceptionMessage(Type implementationType);
};

}  // namespace Foundation::Ioc
