#pragma once
#include "framework/ioc/CallSite.h"

namespace Foundation::Ioc {

struct ServiceEntity;

/// The types whose constructors are being resolved. Throws if one is added twice, since they then depend on each other.
class CallSiteChain {
public:
    void Add(const TypeInfo& type);
    void Remove(const TypeInfo& type);

private:
    std::vector<const TypeInfo*> types;  // outermost first
};

/// Builds the call site of a service, together with those of its dependencies.
class CallSiteFactory {
public:
    CallSitePtr CreateCallSite(const ServiceEntity& entity, ServiceProviderEngineScope& scope, CallSiteChain* chain) const;

    CallSitePtr CreateConstructorCallSite(const TypeInfo& type, ServiceProviderEngineScope& scope, CallSiteChain* chain) const;
    /// Returns whether the client's dependency can be resolved. Builds its call sites, which throws if there is a cycle.
    bool CheckCircularDependency(const TypeInfo& clientServiceType, const TypeInfo& serviceType, ServiceProviderEngineScope& scope,
                                 CallSiteChain& chain, bool throwIfServiceNotFound) const;
};

}  // namespace Foundation::Ioc
