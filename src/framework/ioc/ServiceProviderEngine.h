#pragma once
#include <atomic>
#include <mutex>
#include <unordered_map>

#include "framework/ioc/CallSiteFactory.h"
#include "framework/ioc/CallSiteResolver.h"
#include "framework/ioc/ServiceContainer.h"

namespace Foundation::Ioc {

/// A registered service.
struct ServiceEntity {
    explicit ServiceEntity(const IServiceDescriptor& descriptor);

    ServiceLifetime Lifetime;
    std::vector<ServiceBinding> Bindings;
    const TypeInfo* ImplementationType;
    ServiceInstance ImplementationInstance;
    ServiceFactory ImplementationFactory;
    CallSitePtr CallSite;  // set once, under the lock
    std::atomic<bool> hasCallSite{false};
    std::recursive_mutex buildMutex;

    bool ContainsServiceAbstraction(const TypeInfo& abstractionType) const { return TryGetServiceAbstraction(abstractionType) != nullptr; }
    /// The last binding to that abstraction.
    const ServiceBinding* TryGetServiceAbstraction(const TypeInfo& abstractionType) const;
    const ServiceBinding& GetServiceAbstraction(const TypeInfo& abstractionType) const;
    bool EqualsTo(const IServiceDescriptor& descriptor) const;
    /// Throws if the service can't be created. Registration doesn't call this: a faulty service fails when it is requested.
    void Validate() const;
};
using ServiceEntityPtr = std::shared_ptr<ServiceEntity>;

/// All services bound to one abstraction, in order of registration.
struct ServiceEntityCollection {
    std::vector<ServiceEntityPtr> entities;
    ServiceBindingOptions options = ServiceBindingOptions::None;

    bool Empty() const { return entities.empty(); }
    int Count() const { return static_cast<int>(entities.size()); }
    const ServiceEntityPtr& Last() const { return entities.back(); }
    ServiceEntityCollection CheckAndAdd(const ServiceEntityPtr& entity, const ServiceBinding& binding) const;
};

class ServiceProviderEngineScope final : public Engine::Object, public IServiceScope {
public:
    explicit ServiceProviderEngineScope(ServiceProviderEngine& engine, std::shared_ptr<ServiceProviderEngine> owner = {})
        : engine(engine), owner(std::move(owner)) {}
    using IServiceProvider::GetService;
    ServicePtr GetService(const TypeInfo& serviceType) override;
    IServiceContainer& ServiceContainer() override;
    void Dispose() override;

    ServiceProviderEngine& Engine() { return engine; }
    /// Disposes of the service together with this scope. Returns the service.
    ServicePtr CaptureDisposable(const ServicePtr& service);

private:
    friend class CallSiteResolver;
    ServiceProviderEngine& engine;
    std::shared_ptr<ServiceProviderEngine> owner;  // null for the root scope, which the engine itself owns
    std::recursive_mutex mutex;                    // held while a service and its dependencies are created
    std::unordered_map<const TypeInfo*, ServiceInstance> resolvedServices;
    std::vector<std::pair<ServiceInstance, IDisposable*>> disposables;
    std::atomic<bool> disposed{false};
};

class ServiceProviderEngine final : public Engine::Object,
                                    public IServiceContainer,
                                    public std::enable_shared_from_this<ServiceProviderEngine> {
public:
    explicit ServiceProviderEngine(const ServiceContainerOptions& options);

    int Count() const override;
    void AddService(const IServiceDescriptor& serviceDescriptor) override;
    bool RemoveService(const IServiceDescriptor& serviceDescriptor) override;
    using IServiceProvider::GetService;
    ServicePtr GetService(const TypeInfo& serviceType) override { return GetService(serviceType, *RootScope); }
    std::shared_ptr<IServiceScope> CreateScope() override;
    void Dispose() override;

    ServicePtr GetService(const TypeInfo& serviceType, ServiceProviderEngineScope& scope);
    /// Builds it on first use, as part of the chain of call sites that need it.
    const ICallSite& GetServiceCallSite(ServiceEntity& entity, ServiceProviderEngineScope& scope, CallSiteChain* chain = nullptr);
    ServiceEntityCollection GetServiceEntityCollection(const TypeInfo& abstractionType);
    ServiceEntityPtr LastEntity(const TypeInfo& abstractionType);

    const ServiceContainerOptions Options;
    const std::shared_ptr<ServiceProviderEngineScope> RootScope;

private:
    void Bind(const ServiceEntityPtr& entity);
    void CheckNotDisposed() const;

    CallSiteFactory callSiteFactory;
    CallSiteResolver callSiteResolver;
    mutable std::recursive_mutex registryMutex;
    std::unordered_map<const TypeInfo*, ServiceEntityPtr> implementations;
    std::unordered_map<const TypeInfo*, ServiceEntityCollection> bindings;
    std::atomic<bool> disposed{false};
};

}  // namespace Foundation::Ioc
