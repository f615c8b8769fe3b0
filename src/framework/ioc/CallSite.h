#pragma once
#include "framework/ioc/ServiceDescriptor.h"

namespace Foundation::Ioc {

class ICallSiteVisitor;
class ServiceProviderEngineScope;
class TransientCallSite;
class ScopedCallSite;
class SingletonCallSite;
class ActivatorCallSite;
class ConstructorCallSite;
class ConstantCallSite;
class FactoryCallSite;

enum class CallSiteKind { Transient, Scope, Singleton, Activator, Constructor, Constant, Factory };
REFLECT_ENUM(CallSiteKind, Transient, Scope, Singleton, Activator, Constructor, Constant, Factory)

/// Describes how to provide one registered service. Built on the first request, then used for all others.
class ICallSite {
public:
    virtual ~ICallSite() = default;
    virtual CallSiteKind Kind() const = 0;
    /// Calls the visitor's method for this class.
    virtual ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const = 0;
};
using CallSitePtr = std::shared_ptr<const ICallSite>;

class ICallSiteVisitor {
public:
    virtual ~ICallSiteVisitor() = default;
    virtual ServicePtr VisitTransientCallSite(const TransientCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
    virtual ServicePtr VisitScopedCallSite(const ScopedCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
    virtual ServicePtr VisitSingletonCallSite(const SingletonCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
    virtual ServicePtr VisitActivatorCallSite(const ActivatorCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
    virtual ServicePtr VisitConstructorCallSite(const ConstructorCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
    virtual ServicePtr VisitConstantCallSite(const ConstantCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
    virtual ServicePtr VisitFactoryCallSite(const FactoryCallSite& callSite, ServiceProviderEngineScope& scope) = 0;
};

class ConstantCallSite final : public ICallSite {
public:
    explicit ConstantCallSite(ServiceInstance instance) : ImplementationInstance(std::move(instance)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Constant; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitConstantCallSite(*this, scope);
    }
    const ServiceInstance ImplementationInstance;
};

class FactoryCallSite final : public ICallSite {
public:
    explicit FactoryCallSite(ServiceFactory factory) : ImplementationFactory(std::move(factory)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Factory; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitFactoryCallSite(*this, scope);
    }
    const ServiceFactory ImplementationFactory;
};

/// For classes whose only constructor has no parameters.
class ActivatorCallSite final : public ICallSite {
public:
    ActivatorCallSite(const TypeInfo& type, const ServiceConstructor& constructor)
        : ImplementationType(&type), ConstructorInfo(constructor) {}
    CallSiteKind Kind() const override { return CallSiteKind::Activator; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitActivatorCallSite(*this, scope);
    }
    const TypeInfo* const ImplementationType;
    const ServiceConstructor ConstructorInfo;
};

class ConstructorCallSite final : public ICallSite {
public:
    explicit ConstructorCallSite(const ServiceConstructor& constructor) : ConstructorInfo(constructor) {}
    CallSiteKind Kind() const override { return CallSiteKind::Constructor; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitConstructorCallSite(*this, scope);
    }
    const std::vector<const TypeInfo*>& ServiceTypes() const { return ConstructorInfo.parameters; }
    const ServiceConstructor ConstructorInfo;
};

class TransientCallSite final : public ICallSite {
public:
    explicit TransientCallSite(CallSitePtr callSite) : CallSite(std::move(callSite)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Transient; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitTransientCallSite(*this, scope);
    }
    const CallSitePtr CallSite;
};

/// One instance per scope, stored there under the implementation type.
class ScopedCallSite : public ICallSite {
public:
    ScopedCallSite(CallSitePtr callSite, const TypeInfo* cacheKey) : CallSite(std::move(callSite)), CacheKey(cacheKey) {}
    CallSiteKind Kind() const override { return CallSiteKind::Scope; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitScopedCallSite(*this, scope);
    }
    const CallSitePtr CallSite;
    const TypeInfo* const CacheKey;
};

/// One instance per container, stored in the root scope.
class SingletonCallSite final : public ScopedCallSite {
public:
    using ScopedCallSite::ScopedCallSite;
    CallSiteKind Kind() const override { return CallSiteKind::Singleton; }
    ServicePtr Accept(ICallSiteVisitor& visitor, ServiceProviderEngineScope& scope) const override {
        return visitor.VisitSingletonCallSite(*this, scope);
    }
};

}  // namespace Foundation::Ioc
