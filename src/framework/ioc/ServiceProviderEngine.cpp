/*
 * Implements the container's registry and its scopes. AddService turns a descriptor into an
 * entity, indexed once by implementation type and once under the abstractions it is bound to. A
 * request enters through a scope, passes the disposal checks and goes to the call site resolver;
 * an entity's call site is built on first use and then kept. The registry, the entities and the
 * scopes have separate locks. Disposing of the engine closes the root scope and makes the other
 * scopes refuse requests.
 */
#include "framework/ioc/ServiceProviderEngine.h"

#include <algorithm>

#include "framework/ioc/ServiceProviderUtilities.h"

namespace Foundation::Ioc {

using namespace Engine;
using Messages = ServiceProviderUtilities;

void IServiceProvider::ThrowMissing(const TypeInfo& type) { throw InvalidOperationError(Messages::MissingServiceExceptionMessage(&type)); }

// ---- registrations

ServiceEntity::ServiceEntity(const IServiceDescriptor& descriptor)
    : Lifetime(descriptor.Lifetime()),
      Bindings(descriptor.Bindings()),
      ImplementationType(descriptor.ImplementationType()),
      ImplementationInstance(descriptor.ImplementationInstance()),
      ImplementationFactory(descriptor.ImplementationFactory()) {}

// Searches from the back, so for bindings {IA, None}, {IA, Exclusive} it finds the exclusive one.
// The pointer refers into this entity's Bindings, and is null if there is no match.
const ServiceBinding* ServiceEntity::TryGetServiceAbstraction(const TypeInfo& abstractionType) const {
    const auto found =
        std::find_if(Bindings.rbegin(), Bindings.rend(), [&](const ServiceBinding& binding) { return binding.Type == &abstractionType; });
    return found == Bindings.rend() ? nullptr : &*found;
}

const ServiceBinding& ServiceEntity::GetServiceAbstraction(const TypeInfo& abstractionType) const {
    if (const ServiceBinding* binding = TryGetServiceAbstraction(abstractionType)) return *binding;
    throw InvalidCastError(Messages::InvalidServiceAbstractionTypeExceptionMessage(ImplementationType, &abstractionType));
}

// Bindings are compared in order, so the same bindings listed differently don't match. Instances
// are equal if they refer to the same object.
bool ServiceEntity::EqualsTo(const IServiceDescriptor& descriptor) const {
    return Lifetime == descriptor.Lifetime() && ImplementationType == descriptor.ImplementationType() &&
           ImplementationInstance == descriptor.ImplementationInstance() && ImplementationFactory == descriptor.ImplementationFactory() &&
           Bindings == descriptor.Bindings();
}

void ServiceEntity::Validate() const {
    // The type is null if a descriptor was made from an instance without a living object, as
    // ServiceInstance::Type then has nothing to report.
    if (!ImplementationType) throw ArgumentNullError("ImplementationType");
    if (Bindings.empty()) throw ArgumentError("Bindings is null or empty.");
    if (const ServicePtr instance = ImplementationInstance.Get()) {
        // Types that aren't polymorphic pass without a test.
        const auto isA = [&](const TypeInfo& type) { return !type.IsPolymorphic() || type.IsInstance(*instance); };
        if (!isA(*ImplementationType))
            throw InvalidCastError(
                Messages::InvalidServiceImplementationTypeExceptionMessage(ImplementationType, ImplementationInstance.Type()));
        if (ImplementationFactory) throw InvalidOperationError("Ambiguous between ImplementationInstance and ImplementationFactory.");
        if (Lifetime != ServiceLifetime::Singleton)
            throw InvalidOperationError("A service implementation defined by ImplementationInstance can only be a singleton.");
        // Only instances can be checked: a TypeInfo doesn't list a class's interfaces.
        for (const ServiceBinding& binding : Bindings)
            if (!isA(*binding.Type))
                throw InvalidCastError(Messages::InvalidServiceAbstractionTypeExceptionMessage(ImplementationType, binding.Type));
    } else if (!ImplementationFactory && ServiceConstructor::Of(*ImplementationType).empty()) {
        throw ArgumentError(Messages::TypeCannotBeActivatedExceptionMessage(ImplementationType));
    }
}

// Works on a copy and leaves this collection as it was, which lets Bind try out all bindings
// before it stores one.
ServiceEntityCollection ServiceEntityCollection::CheckAndAdd(const ServiceEntityPtr& entity, const ServiceBinding& binding) const {
    if (options == ServiceBindingOptions::Exclusive)
        throw InvalidOperationError(Messages::CannotOverrideExclusiveBindingExceptionMessage(entity->ImplementationType, binding.Type));
    // An exclusive binding has to be the first one. Together with the check above, this means that
    // an exclusive collection holds a single entity.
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
    // These entries get a finished call site here, so GetServiceCallSite returns it without asking
    // the factory to construct an interface.
    for (const TypeInfo* type : {&TypeOf<IServiceProvider>(), &TypeOf<IServiceContainer>(), &TypeOf<IServiceScopeFactory>()}) {
        const ServiceDescriptor descriptor(ServiceLifetime::Singleton, *type, {{type, ServiceBindingOptions::None}});
        const auto entity = std::make_shared<ServiceEntity>(descriptor);
        // A raw pointer makes the ServiceInstance non-owning. A shared pointer to the engine
        // inside its own registry would keep it alive forever.
        entity->CallSite = std::make_shared<ConstantCallSite>(ServiceInstance(static_cast<Object*>(this)));
        entity->hasCallSite = true;
        Bind(entity);
    }
}

void ServiceProviderEngine::CheckNotDisposed() const {
    if (disposed) throw ObjectDisposedError("IServiceContainer");
}

// Counts implementation types, not bindings: a class bound to two interfaces adds one.
int ServiceProviderEngine::Count() const {
    std::lock_guard lock(registryMutex);
    return static_cast<int>(implementations.size());
}

// The caller must hold registryMutex, except in the constructor, where no other thread knows the
// engine yet.
void ServiceProviderEngine::Bind(const ServiceEntityPtr& entity) {
    // Prepare all changes first, so that a rejected binding changes nothing. If the entity is bound to the same
    // abstraction twice, the later binding is used.
    std::vector<std::pair<const TypeInfo*, ServiceEntityCollection>> changed;
    for (const ServiceBinding& binding : entity->Bindings)
        changed.emplace_back(binding.Type, bindings[binding.Type].CheckAndAdd(entity, binding));
    // The copies were all made from the unchanged map. An entity bound twice to IA therefore
    // yields two collections that contain it once, and the second replaces the first.
    for (auto& [type, collection] : changed) bindings[type] = std::move(collection);
    implementations.emplace(entity->ImplementationType, entity);
}

void ServiceProviderEngine::AddService(const IServiceDescriptor& serviceDescriptor) {
    CheckNotDisposed();
    const auto entity = std::make_shared<ServiceEntity>(serviceDescriptor);
    std::lock_guard lock(registryMutex);
    // Null is a key like any other here, so a second registration without a type is rejected, too.
    if (implementations.contains(entity->ImplementationType))
        throw InvalidOperationError(Messages::CannotAddServiceExceptionMessage(entity->ImplementationType));
    Bind(entity);
}

// Returns false unless the descriptor matches the registration in full; the same implementation
// type with other bindings isn't enough. Scopes aren't touched, so services they have captured are
// still disposed of with them.
bool ServiceProviderEngine::RemoveService(const IServiceDescriptor& serviceDescriptor) {
    CheckNotDisposed();
    std::lock_guard lock(registryMutex);
    const auto found = implementations.find(serviceDescriptor.ImplementationType());
    if (found == implementations.end() || !found->second->EqualsTo(serviceDescriptor)) return false;
    const ServiceEntityPtr entity = found->second;
    for (const ServiceBinding& binding : entity->Bindings) {
        const auto bound = bindings.find(binding.Type);
        // Happens if the entity is bound twice to one abstraction: the first pass may already have
        // erased the collection.
        if (bound == bindings.end()) continue;
        std::erase(bound->second.entities, entity);
        // Dropping the empty collection also drops its Exclusive option, so the abstraction can be
        // bound again.
        if (bound->second.Empty()) bindings.erase(bound);
    }
    implementations.erase(found);
    return true;
}

// Returns a copy, which the caller can go through without the lock while other threads register
// services.
ServiceEntityCollection ServiceProviderEngine::GetServiceEntityCollection(const TypeInfo& abstractionType) {
    std::lock_guard lock(registryMutex);
    const auto found = bindings.find(&abstractionType);
    return found == bindings.end() ? ServiceEntityCollection() : found->second;
}

ServiceEntityPtr ServiceProviderEngine::LastEntity(const TypeInfo& abstractionType) {
    std::lock_guard lock(registryMutex);
    const auto found = bindings.find(&abstractionType);
    // The check for an empty collection is needed because Bind creates the map entry before
    // CheckAndAdd can reject the binding, and Last requires at least one entity.
    return found == bindings.end() || found->second.Empty() ? nullptr : found->second.Last();
}

void ServiceProviderEngine::Dispose() {
    // Set first, so that new requests are refused before the root scope starts to dispose of its
    // services.
    disposed = true;
    RootScope->Dispose();
}

std::shared_ptr<IServiceScope> ServiceProviderEngine::CreateScope() {
    CheckNotDisposed();
    // The scope shares ownership of the engine, so its reference stays valid even if the container
    // goes first. The engine itself must be held by a shared_ptr, or shared_from_this throws.
    return std::make_shared<ServiceProviderEngineScope>(*this, shared_from_this());
}

ServicePtr ServiceProviderEngine::GetService(const TypeInfo& serviceType, ServiceProviderEngineScope& scope) {
    CheckNotDisposed();
    return callSiteResolver.Resolve(serviceType, scope);
}

const ICallSite& ServiceProviderEngine::GetServiceCallSite(ServiceEntity& entity, ServiceProviderEngineScope& scope, CallSiteChain* chain) {
    // Double-checked locking: the acquire here pairs with the release below, so a thread that
    // reads true also sees the finished CallSite and needs no lock.
    if (!entity.hasCallSite.load(std::memory_order_acquire)) {
        // The mutex is recursive because building a call site can lead the same thread back to
        // this entity through its dependencies. If CreateCallSite throws, the flag stays false and
        // the next request tries again.
        std::lock_guard lock(entity.buildMutex);
        if (!entity.hasCallSite) {
            entity.CallSite = callSiteFactory.CreateCallSite(entity, scope, chain);
            entity.hasCallSite.store(true, std::memory_order_release);
        }
    }
    return *entity.CallSite;
}

// ---- scopes

ServicePtr ServiceProviderEngineScope::GetService(const TypeInfo& serviceType) {
    if (disposed) throw ObjectDisposedError("IServiceProvider");
    return engine.GetService(serviceType, *this);
}

IServiceContainer& ServiceProviderEngineScope::ServiceContainer() { return engine; }

ServicePtr ServiceProviderEngineScope::CaptureDisposable(const ServicePtr& service) {
    auto* disposable = dynamic_cast<IDisposable*>(service.get());
    // A null service ends here as well, since dynamic_cast returns null for it. Capturing the
    // scope itself would make it hold a shared pointer to itself until it is disposed of.
    if (!disposable || service.get() == this) return service;
    std::lock_guard lock(mutex);
    disposables.emplace_back(service, disposable);
    return service;
}

void ServiceProviderEngineScope::Dispose() {
    // Waits for a service that another thread is creating in this scope. As the mutex is
    // recursive, a service may call Dispose on the scope from its own Dispose; the exchange then
    // makes that call return at once.
    std::lock_guard lock(mutex);
    if (disposed.exchange(true)) return;
    // Last captured, first disposed: with three entries i takes the values 2, 1, 0, and with none
    // the loop doesn't start. Get returns null for a scene object that has been destroyed, whose
    // IDisposable pointer must no longer be used.
    for (size_t i = disposables.size(); i-- > 0;)
        if (disposables[i].first.Get()) disposables[i].second->Dispose();
    disposables.clear();
    resolvedServices.clear();
}

}  // namespace Foundation::Ioc
