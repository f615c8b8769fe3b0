#include "framework/ioc/CallSiteFactory.h"

#include <algorithm>

#include "framework/ioc/ServiceProviderEngine.h"
#include "framework/ioc/ServiceProviderUtilities.h"

namespace Foundation::Ioc {

using namespace Engine;
using Messages = ServiceProviderUtilities;

CallSitePtr CallSiteFactory::CreateCallSite(const ServiceEntity& entity, ServiceProviderEngineScope& scope, CallSiteChain* chain) const {
    if (entity.ImplementationInstance.IsSet()) return std::make_shared<ConstantCallSite>(entity.ImplementationInstance);
    CallSitePtr base;
    if (entity.ImplementationFactory) base = std::make_shared<FactoryCallSite>(entity.ImplementationFactory);
    else if (entity.ImplementationType) base = CreateConstructorCallSite(*entity.ImplementationType, scope, chain);
    else throw InvalidOperationError("Invalid service descriptor.");
    switch (entity.Lifetime) {
        case ServiceLifetime::Singleton:
            return std::make_shared<SingletonCallSite>(base, entity.ImplementationType);
        case ServiceLifetime::Scoped:
            return std::make_shared<ScopedCallSite>(base, entity.ImplementationType);
        case ServiceLifetime::Transient:
            return std::make_shared<TransientCallSite>(base);
    }
    throw ArgumentOutOfRangeError("descriptorLifetime");
}

CallSitePtr CallSiteFactory::CreateConstructorCallSite(const TypeInfo& type, ServiceProviderEngineScope& scope,
                                                       CallSiteChain* chain) const {
    std::vector<ServiceConstructor> constructors = ServiceConstructor::Of(type);
    if (constructors.size() == 1 && constructors.front().parameters.empty())
        return std::make_shared<ActivatorCallSite>(type, constructors.front());
    if (constructors.empty()) throw InvalidOperationError(Messages::NoConstructorMatchExceptionMessage(&type));
    std::stable_sort(constructors.begin(), constructors.end(),
                     [](const auto& a, const auto& b) { return a.parameters.size() > b.parameters.size(); });

    CallSiteChain ownChain;
    CallSiteChain& building = chain ? *chain : ownChain;
    building.Add(type);
    const ServiceConstructor* best = nullptr;
    for (const ServiceConstructor& constructor : constructors) {
        const bool usable = std::all_of(constructor.parameters.begin(), constructor.parameters.end(), [&](const TypeInfo* parameter) {
            return CheckCircularDependency(type, *parameter, scope, building, false) || scope.Engine().Options.AllowToInjectDefaults;
        });
        if (!usable) continue;
        if (!best) {
            best = &constructor;
            continue;
        }
        const auto isCovered = [best](const TypeInfo* parameter) {
            return std::find(best->parameters.begin(), best->parameters.end(), parameter) != best->parameters.end();
        };
        if (!std::all_of(constructor.parameters.begin(), constructor.parameters.end(), isCovered))
            throw InvalidOperationError(fmt::format("{}\n{}\n{}", Messages::AmbiguousConstructorExceptionMessage(&type), best->Signature(),
                                                    constructor.Signature()));
    }
    if (!best) throw InvalidOperationError(Messages::UnableToActivateTypeExceptionMessage(&type));
    building.Remove(type);
    return std::make_shared<ConstructorCallSite>(*best);
}

bool CallSiteFactory::CheckCircularDependency(const TypeInfo& clientServiceType, const TypeInfo& serviceType,
                                              ServiceProviderEngineScope& scope, CallSiteChain& chain, bool throwIfServiceNotFound) const {
    ServiceProviderEngine& engine = scope.Engine();
    if (const ServiceEntityPtr entity = engine.LastEntity(serviceType)) {
        engine.GetServiceCallSite(*entity, scope, &chain);
        return true;
    }
    const ServiceListInfo* list = ServiceListInfo::Find(serviceType);
    const auto elements = list ? engine.GetServiceEntityCollection(*list->element) : ServiceEntityCollection();
    for (const ServiceEntityPtr& entity : elements.entities) engine.GetServiceCallSite(*entity, scope, &chain);
    if (elements.Empty() && throwIfServiceNotFound)
        throw InvalidOperationError(Messages::CannotResolveServiceExceptionMessage(&serviceType, &clientServiceType));
    return !elements.Empty();
}

void CallSiteChain::Add(const TypeInfo& type) {
    if (std::find(types.begin(), types.end(), &type) != types.end()) {
        std::string message = Messages::CircularDependencyExceptionMessageFormat(&type) + "\n";
        for (const TypeInfo* each : types) message += TypeNameHelper::GetTypeDisplayName(*each) + " ->\n";
        throw InvalidOperationError(message + TypeNameHelper::GetTypeDisplayName(type));
    }
    types.push_back(&type);
}

void CallSiteChain::Remove(const TypeInfo& type) { std::erase(types, &type); }

}  // namespace Foundation::Ioc
