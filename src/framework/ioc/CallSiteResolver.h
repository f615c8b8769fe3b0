#pragma once
#include "framework/ioc/CallSite.h"

namespace Foundation::Ioc {

/// Provides services as their call sites describe.
class CallSiteResolver final : public ICallSiteVisitor {
public:
    /// Null if no service is registered for the type.
    ServicePtr Resolve(const TypeInfo& serviceType, ServiceProviderEngineScope& scope);

    ServicePtr VisitTransientCallSite(const TransientCallSite& callSite, ServiceProviderEngineScope& scope) override;
    ServicePtr VisitScopedCallSite(const ScopedCallSite& callSite, ServiceProviderEngineScope& scope) override;
    ServicePtr VisitSingletonCallSite(const SingletonCallSite& callSite, ServiceProviderEngineScope& scope) override;
    ServicePtr VisitActivatorCallSite(const ActivatorCallSite& callSite, ServiceProviderEngineScope& scope) override;
    ServicePtr VisitConstructorCallSite(const ConstructorCallSite& callSite, ServiceProviderEngineScope& scope) override;
    ServicePtr VisitConstantCallSite(const ConstantCallSite& callSite, ServiceProviderEngineScope& scope) override;
    ServicePtr VisitFactoryCallSite(const FactoryCallSite& callSite, ServiceProviderEngineScope& scope) override;
};

}  // namespace Foundation::Ioc
