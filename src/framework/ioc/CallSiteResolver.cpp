#include "framework/ioc/CallSiteResolver.h"

#include "framework/ioc/ServiceProviderEngine.h"

namespace Foundation::Ioc {

ServicePtr CallSiteResolver::Resolve(const TypeInfo& serviceType, ServiceProviderEngineScope& scope) {
    ServiceProviderEngine& engine = scope.Engine();
    const auto provide = [&](const ServiceEntityPtr& entity) { return engine.GetServiceCallSite(*entity, scope).Accept(*this, scope); };
    if (const ServiceEntityPtr entity = engine.LastEntity(serviceType))
        if (ServicePtr service = provide(entity)) return service;

    const ServiceListInfo* list = ServiceListInfo::Find(serviceType);
    if (!list) return nullptr;
    const ServiceEntityCollection elements = engine.GetServiceEntityCollection(*list->element);
    if (elements.Empty()) return nullptr;
    std::vector<ServicePtr> services;
    for (const ServiceEntityPtr& entity : elements.entities) services.push_back(provide(entity));
    return list->create(services);
}

ServicePtr CallSiteResolver::VisitTransientCallSite(const TransientCallSite& callSite, ServiceProviderEngineScope& scope) {
    const ServicePtr service = callSite.CallSite->Accept(*this, scope);
    return scope.Engine().Options.CaptureDisposableTransientServices ? scope.CaptureDisposable(service) : service;
}

ServicePtr CallSiteResolver::VisitScopedCallSite(const ScopedCallSite& callSite, ServiceProviderEngineScope& scope) {
    std::lock_guard lock(scope.mutex);
    const auto found = scope.resolvedServices.find(callSite.CacheKey);
    if (found != scope.resolvedServices.end()) return found->second.Get();
    ServicePtr service = scope.CaptureDisposable(callSite.CallSite->Accept(*this, scope));
    scope.resolvedServices.emplace(callSite.CacheKey, service);
    return service;
}

ServicePtr CallSiteResolver::VisitSingletonCallSite(const SingletonCallSite& callSite, ServiceProviderEngineScope& scope) {
    return VisitScopedCallSite(callSite, *scope.Engine().RootScope);
}

ServicePtr CallSiteResolver::VisitActivatorCallSite(const ActivatorCallSite& callSite, ServiceProviderEngineScope&) {
    return callSite.ConstructorInfo.invoke({});
}

ServicePtr CallSiteResolver::VisitConstructorCallSite(const ConstructorCallSite& callSite, ServiceProviderEngineScope& scope) {
    std::vector<ServicePtr> arguments;
    for (const TypeInfo* type : callSite.ServiceTypes()) arguments.push_back(scope.Engine().GetService(*type, scope));
    return callSite.ConstructorInfo.invoke(arguments);
}

ServicePtr CallSiteResolver::VisitConstantCallSite(const ConstantCallSite& callSite, ServiceProviderEngineScope&) {
    return callSite.ImplementationInstance.Get();
}

ServicePtr CallSiteResolver::VisitFactoryCallSite(const FactoryCallSite& callSite, ServiceProviderEngineScope& scope) {
    return callSite.ImplementationFactory(scope);
}

}  // namespace Foundation::Ioc
