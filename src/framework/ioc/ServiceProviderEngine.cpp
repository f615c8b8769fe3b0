#include "framework/ioc/ServiceProviderEngine.h"

#include <algorithm>

#include "framework/ioc/ServiceProviderUtilities.h"

namespace Foundation::Ioc {

using namespace Engine;
using Messages = ServiceProviderUtilities;

/// For classes without declared constructors: the default constructor, if there is one.
static std::vector<ServiceConstructor> ConstructorsOf(const TypeInfo& type) {
    if (const auto* known = ServiceConstructor::Find(type)) return *known;
    if (!type.create) return {};
    return {{{}, [create = type.create](const std::vector<ServicePtr>&) { return ServicePtr(create()); }}};
}

void IServiceProvider::ThrowMissing(const TypeInfo& type) { throw InvalidOperationError(Messages::MissingServiceExceptionMessage(&type)); }

// ---- registrations

ServiceEntity::ServiceEntity(const IServiceDescriptor& descriptor)
    : Lifetime(descriptor.Lifetime()),
      Bindings(descriptor.Bindings()),
      ImplementationType(descriptor.ImplementationType()),
      ImplementationInstance(descriptor.ImplementationInstance()),
      ImplementationFactory(descriptor.ImplementationFactory()) {}

const ServiceBinding* ServiceEntity::TryGetServiceAbstraction(const TypeInfo& abstractionType) const {
    const auto found =
        std::find_if(Bindings.rbegin(), Bindings.rend(), [&](const ServiceBinding& binding) { return binding.Type == &abstractionType; });
    return found == Bindings.rend() ? nullptr : &*found;
}

const ServiceBinding& ServiceEntity::GetServiceAbstraction(const TypeInfo& abstractionType) const {
    if (const ServiceBinding* binding = TryGetServiceAbstraction(abstractionType)) return *binding;
    throw InvalidCastError(Messages::InvalidServiceAbstractionTypeExceptionMessage(ImplementationType, &abstractionType));
}

bool ServiceEntity::EqualsTo(const IServiceDescriptor& descriptor) const {
    return Lifetime == descriptor.Lifetime() && ImplementationType == descriptor.ImplementationType() &&
           ImplementationInstance == descriptor.ImplementationInstance() && ImplementationFactory == descriptor.ImplementationFactory() &&
           Bindings == descriptor.Bindings();
}

void ServiceEntity::Validate() const {
    if (!ImplementationType) throw ArgumentNullError("ImplementationType");
    if (Bindings.empty()) throw ArgumentError("Bindings is null or empty.");
    if (const ServicePtr instance = ImplementationInstance.Get()) {
        const auto isA = [&](const TypeInfo& type) { return !type.IsPolymorphic() || type.IsInstance(*instance); };
        if (!isA(*ImplementationType))
            throw InvalidCastError(
                Messages::InvalidServiceImplementationTypeExceptionMessage(ImplementationType, &TypeOfObject(*instance)));
        if (ImplementationFactory) throw InvalidOperationError("Ambiguous between ImplementationInstance and ImplementationFactory.");
        if (Lifetime != ServiceLifetime::Singleton)
            throw InvalidOperationError("A service implementation defined by ImplementationInstance can only be a singleton.");
        // Only instances can be checked: a TypeInfo doesn't list a class's interfaces.
        for (const ServiceBinding& binding : Bindings)
            if (!isA(*binding.Type))
                throw InvalidCastError(Messages::InvalidServiceAbstractionTypeExceptionMessage(ImplementationType, binding.Type));
    } else if (!ImplementationFactory && ConstructorsOf(*ImplementationType).empty()) {
        throw ArgumentError(Messages::TypeCannotBeActivatedExceptionMessage(ImplementationType));
    }
}

ServiceEntityCollection ServiceEntityCollection::CheckAndAdd(const ServiceEntityPtr& entity, const ServiceBinding& binding) const {
    if (options == ServiceBindingOptions::Exclusive)
        throw InvalidOperationError(Messages::CannotOverrideExclusiveBindingExceptionMessage(entity->ImplementationType, binding.Type));
    if (binding.Options == ServiceBindingOptions::Exclusive && !Empty())
        throw InvalidOperationError(Messages::CannotApplyExclusiveBindingExceptionMessage(entity->ImplementationType, binding.Type));
    ServiceEntityCollection result = *this;
    result.entities.push_back(entity);
    result.options = binding.Options;
    return result;
}

// ---- the engine's registry

ServiceProviderEngine::ServiceProviderEngine(const ServiceContainerOptions& options)
    : Options(options), RootScope(std::make_shared<ServiceProviderEngineScope>(*this)) {
    if (options.Mode != ServiceContainerMode::RuntimeMultiThread) throw NotSupportedError("Mode");
    for (const TypeInfo* type : {&TypeOf<IServiceProvider>(), &TypeOf<IServiceContainer>(), &TypeOf<IServiceScopeFactory>()}) {
        const ServiceDescriptor descriptor(ServiceLifetime::Singleton, *type, {{type, ServiceBindingOptions::None}});
        const auto entity = std::make_shared<ServiceEntity>(descriptor);
        entity->CallSite = std::make_shared<ConstantCallSite>(ServiceInstance(static_cast<Object*>(this)));
        entity->hasCallSite = true;
        Bind(entity);
    }
}

void ServiceProviderEngine::CheckNotDisposed() const {
    if (disposed) throw ObjectDisposedError("IServiceContainer");
}

int ServiceProviderEngine::Count() const {
    std::lock_guard lock(registryMutex);
    return static_cast<int>(implementations.size());
}

void ServiceProviderEngine::Bind(const ServiceEntityPtr& entity) {
    // Prepare all changes first, so that a rejected binding changes nothing. If the entity is bound to the same
    // abstraction twice, the later binding is used.
    std::vector<std::pair<const TypeInfo*, ServiceEntityCollection>> changed;
    for (const ServiceBinding& binding : entity->Bindings)
        changed.emplace_back(binding.Type, bindings[binding.Type].CheckAndAdd(entity, binding));
    for (auto& [type, collection] : changed) bindings[type] = std::move(collection);
    implementations.emplace(entity->ImplementationType, entity);
}

void ServiceProviderEngine::AddService(const IServiceDescriptor& serviceDescriptor) {
    CheckNotDisposed();
    const auto entity = std::make_shared<ServiceEntity>(serviceDescriptor);
    std::lock_guard lock(registryMutex);
    if (implementations.contains(entity->ImplementationType))
        throw InvalidOperationError(Messages::CannotAddServiceExceptionMessage(entity->ImplementationType));
    Bind(entity);
}

bool ServiceProviderEngine::RemoveService(const IServiceDescriptor& serviceDescriptor) {
    CheckNotDisposed();
    std::lock_guard lock(registryMutex);
    const auto found = implementations.find(serviceDescriptor.ImplementationType());
    if (found == implementations.end() || !found->second->EqualsTo(serviceDescriptor)) return false;
    const ServiceEntityPtr entity = found->second;
    for (const ServiceBinding& binding : entity->Bindings) {
        const auto bound = bindings.find(binding.Type);
        if (bound == bindings.end()) continue;
        std::erase(bound->second.entities, entity);
        if (bound->second.Empty()) bindings.erase(bound);
    }
    implementations.erase(found);
    return true;
}

ServiceEntityCollection ServiceProviderEngine::GetServiceEntityCollection(const TypeInfo& abstractionType) {
    std::lock_guard lock(registryMutex);
    const auto found = bindings.find(&abstractionType);
    return found == bindings.end() ? ServiceEntityCollection() : found->second;
}

ServiceEntityPtr ServiceProviderEngine::LastEntity(const TypeInfo& abstractionType) {
    std::lock_guard lock(registryMutex);
    const auto found = bindings.find(&abstractionType);
    return found == bindings.end() || found->second.Empty() ? nullptr : found->second.Last();
}

void ServiceProviderEngine::Dispose() {
    disposed = true;
    RootScope->Dispose();
}

std::shared_ptr<IServiceScope> ServiceProviderEngine::CreateScope() {
    CheckNotDisposed();
    return std::make_shared<ServiceProviderEngineScope>(*this, shared_from_this());
}

// ---- requests

ServicePtr ServiceProviderEngine::Resolve(const TypeInfo& serviceType, ServiceProviderEngineScope& scope) {
    CheckNotDisposed();
    if (const ServiceEntityPtr entity = LastEntity(serviceType))
        if (ServicePtr service = GetServiceCallSite(*entity, nullptr).Resolve(scope)) return service;

    const ServiceListInfo* list = ServiceListInfo::Find(serviceType);
    if (!list) return nullptr;
    const ServiceEntityCollection elements = GetServiceEntityCollection(*list->element);
    if (elements.Empty()) return nullptr;
    std::vector<ServicePtr> services;
    for (const ServiceEntityPtr& entity : elements.entities) services.push_back(GetServiceCallSite(*entity, nullptr).Resolve(scope));
    return list->create(services);
}

const ICallSite& ServiceProviderEngine::GetServiceCallSite(ServiceEntity& entity, CallSiteChain* chain) {
    if (!entity.hasCallSite.load(std::memory_order_acquire)) {
        std::lock_guard lock(entity.buildMutex);
        if (!entity.hasCallSite) {
            entity.CallSite = CreateCallSite(entity, chain);
            entity.hasCallSite.store(true, std::memory_order_release);
        }
    }
    return *entity.CallSite;
}

CallSitePtr ServiceProviderEngine::CreateCallSite(const ServiceEntity& entity, CallSiteChain* chain) {
    if (entity.ImplementationInstance.IsSet()) return std::make_shared<ConstantCallSite>(entity.ImplementationInstance);
    CallSitePtr base;
    if (entity.ImplementationFactory) base = std::make_shared<FactoryCallSite>(entity.ImplementationFactory);
    else if (entity.ImplementationType) base = CreateConstructorCallSite(*entity.ImplementationType, chain);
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

CallSitePtr ServiceProviderEngine::CreateConstructorCallSite(const TypeInfo& type, CallSiteChain* chain) {
    std::vector<ServiceConstructor> constructors = ConstructorsOf(type);
    if (constructors.size() == 1 && constructors.front().parameters.empty())
        return std::make_shared<ConstructorCallSite>(constructors.front());
    if (constructors.empty()) throw InvalidOperationError(Messages::NoConstructorMatchExceptionMessage(&type));
    std::stable_sort(constructors.begin(), constructors.end(),
                     [](const auto& a, const auto& b) { return a.parameters.size() > b.parameters.size(); });

    CallSiteChain ownChain;
    CallSiteChain& building = chain ? *chain : ownChain;
    building.Add(type);
    const ServiceConstructor* best = nullptr;
    for (const ServiceConstructor& constructor : constructors) {
        const bool usable = std::all_of(constructor.parameters.begin(), constructor.parameters.end(), [&](const TypeInfo* parameter) {
            return CheckCircularDependency(*parameter, building) || Options.AllowToInjectDefaults;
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

/// Returns whether a dependency can be resolved. Builds its call sites, which throws if there is a cycle.
bool ServiceProviderEngine::CheckCircularDependency(const TypeInfo& dependency, CallSiteChain& chain) {
    if (const ServiceEntityPtr entity = LastEntity(dependency)) {
        GetServiceCallSite(*entity, &chain);
        return true;
    }
    const ServiceListInfo* list = ServiceListInfo::Find(dependency);
    if (!list) return false;
    const ServiceEntityCollection elements = GetServiceEntityCollection(*list->element);
    for (const ServiceEntityPtr& entity : elements.entities) GetServiceCallSite(*entity, &chain);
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

// ---- call sites

ServicePtr FactoryCallSite::Resolve(ServiceProviderEngineScope& scope) const { return ImplementationFactory(scope); }

ServicePtr ConstructorCallSite::Resolve(ServiceProviderEngineScope& scope) const {
    std::vector<ServicePtr> arguments;
    for (const TypeInfo* parameter : ConstructorInfo.parameters) arguments.push_back(scope.Engine().Resolve(*parameter, scope));
    return ConstructorInfo.invoke(arguments);
}

ServicePtr TransientCallSite::Resolve(ServiceProviderEngineScope& scope) const {
    ServicePtr service = CallSite->Resolve(scope);
    if (scope.Engine().Options.CaptureDisposableTransientServices) scope.CaptureDisposable(service);
    return service;
}

ServicePtr ScopedCallSite::Resolve(ServiceProviderEngineScope& scope) const {
    std::lock_guard lock(scope.mutex);
    if (const auto found = scope.resolvedServices.find(CacheKey); found != scope.resolvedServices.end()) return found->second.Get();
    ServicePtr service = CallSite->Resolve(scope);
    scope.CaptureDisposable(service);
    scope.resolvedServices.emplace(CacheKey, service);
    return service;
}

ServicePtr SingletonCallSite::Resolve(ServiceProviderEngineScope& scope) const {
    return ScopedCallSite::Resolve(*scope.Engine().RootScope);
}

// ---- scopes

ServicePtr ServiceProviderEngineScope::GetService(const TypeInfo& serviceType) {
    if (disposed) throw ObjectDisposedError("IServiceProvider");
    return engine.Resolve(serviceType, *this);
}

IServiceContainer& ServiceProviderEngineScope::ServiceContainer() { return engine; }

void ServiceProviderEngineScope::CaptureDisposable(const ServicePtr& service) {
    auto* disposable = dynamic_cast<IDisposable*>(service.get());
    if (!disposable || service.get() == this) return;
    std::lock_guard lock(mutex);
    disposables.emplace_back(service, disposable);
}

void ServiceProviderEngineScope::Dispose() {
    std::lock_guard lock(mutex);
    if (disposed.exchange(true)) return;
    for (size_t i = disposables.size(); i-- > 0;)
        if (disposables[i].first.Get()) disposables[i].second->Dispose();
    disposables.clear();
    resolvedServices.clear();
}

}  // namespace Foundation::Ioc
