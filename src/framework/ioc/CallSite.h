#pragma once
#include "framework/ioc/ServiceDescriptor.h"

namespace Foundation::Ioc {

class ServiceProviderEngineScope;

enum class CallSiteKind { Transient, Scope, Singleton, Activator, Constructor, Constant, Factory };
REFLECT_ENUM(CallSiteKind, Transient, Scope, Singleton, Activator, Constructor, Constant, Factory)

/// Knows how to provide one registered service. Built on the first request, then used for all others.
class ICallSite {
public:
    virtual ~ICallSite() = default;
    virtual CallSiteKind Kind() const = 0;
    virtual ServicePtr Resolve(ServiceProviderEngineScope& scope) const = 0;
};
using CallSitePtr = std::shared_ptr<const ICallSite>;

class ConstantCallSite final : public ICallSite {
public:
    explicit ConstantCallSite(ServiceInstance instance) : ImplementationInstance(std::move(instance)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Constant; }
    ServicePtr Resolve(ServiceProviderEngineScope&) const override { return ImplementationInstance.Get(); }
    const ServiceInstance ImplementationInstance;
};

class FactoryCallSite final : public ICallSite {
public:
    explicit FactoryCallSite(ServiceFactory factory) : ImplementationFactory(std::move(factory)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Factory; }
    ServicePtr Resolve(ServiceProviderEngineScope& scope) const override;
    const ServiceFactory ImplementationFactory;
};

/// Calls a constructor. Without parameters its kind is Activator.
class ConstructorCallSite final : public ICallSite {
public:
    explicit ConstructorCallSite(const ServiceConstructor& constructor) : ConstructorInfo(constructor) {}
    CallSiteKind Kind() const override { return ConstructorInfo.parameters.empty() ? CallSiteKind::Activator : CallSiteKind::Constructor; }
    ServicePtr Resolve(ServiceProviderEngineScope& scope) const override;
    const ServiceConstructor ConstructorInfo;
};

class TransientCallSite final : public ICallSite {
public:
    explicit TransientCallSite(CallSitePtr callSite) : CallSite(std::move(callSite)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Transient; }
    ServicePtr Resolve(ServiceProviderEngineScope& scope) const override;
    const CallSitePtr CallSite;
};

/// One instance per scope, stored there under the implementation type.
class ScopedCallSite : public ICallSite {
public:
    ScopedCallSite(CallSitePtr callSite, const TypeInfo* cacheKey) : CallSite(std::move(callSite)), CacheKey(cacheKey) {}
    CallSiteKind Kind() const override { return CallSiteKind::Scope; }
    ServicePtr Resolve(ServiceProviderEngineScope& scope) const override;
    const CallSitePtr CallSite;
    const TypeInfo* const CacheKey;
};

/// One instance per container, stored in the root scope.
class SingletonCallSite final : public ScopedCallSite {
public:
    using ScopedCallSite::ScopedCallSite;
    CallSiteKind Kind() const override { return CallSiteKind::Singleton; }
    ServicePtr Resolve(ServiceProviderEngineScope& scope) const override;
};

/// The types whose constructors are being resolved. Throws if one is added twice, since they then depend on each other.
class CallSiteChain {
public:
    void Add(const TypeInfo& type);
    void Remove(const TypeInfo& type);

private:
    std::vector<const TypeInfo*> types;  // outermost first
};

}  // namespace Foundation::Ioc
