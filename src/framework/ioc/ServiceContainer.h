#pragma once
#include "framework/ioc/ServiceDescriptor.h"

namespace Foundation::Ioc {

class IServiceContainer;

/// Owns the scoped services requested from it. The code that creates a scope must call Dispose.
class IServiceScope : public IServiceProvider, public IDisposable {
public:
    virtual IServiceContainer& ServiceContainer() = 0;
};

class IServiceScopeFactory {
public:
    virtual ~IServiceScopeFactory() = default;
    virtual std::shared_ptr<IServiceScope> CreateScope() = 0;
};

/// A dependency injection container. Each service class is registered once, and created when first requested. Services can
/// only be requested as the types they are bound to; the class itself needs a binding, too. If several are bound to the
/// same type, the last one is used.
class IServiceContainer : public IServiceProvider, public IServiceScopeFactory, public IDisposable {
public:
    /// The number of registered services. A new container has three: itself, under each of its interfaces.
    virtual int Count() const = 0;
    virtual void AddService(const IServiceDescriptor& serviceDescriptor) = 0;
    virtual bool RemoveService(const IServiceDescriptor& serviceDescriptor) = 0;
    using IServiceProvider::GetService;
};

enum class ServiceContainerMode { RuntimeMultiThread };
REFLECT_ENUM(ServiceContainerMode, RuntimeMultiThread)

struct ServiceContainerOptions {
    ServiceContainerMode Mode = ServiceContainerMode::RuntimeMultiThread;
    bool CaptureDisposableTransientServices = false;
    bool AllowToInjectDefaults = false;  // missing dependencies are passed as null

    static const ServiceContainerOptions& Default();
};

class ServiceProviderEngine;

/// Forwards everything to its ServiceProviderEngine.
class ServiceContainer final : public Engine::Object, public IServiceContainer {
public:
    explicit ServiceContainer(const ServiceContainerOptions* options = nullptr);

    int Count() const override;
    void AddService(const IServiceDescriptor& serviceDescriptor) override;
    bool RemoveService(const IServiceDescriptor& serviceDescriptor) override;
    using IServiceProvider::GetService;
    ServicePtr GetService(const TypeInfo& serviceType) override;
    std::shared_ptr<IServiceScope> CreateScope() override;
    void Dispose() override;

private:
    std::shared_ptr<ServiceProviderEngine> engine;
};

/// Shortcuts for a registration with a single binding.
namespace ServiceDescriptorExtensions {

template <class TImplementation, class TAbstraction>
void Add(IServiceContainer& container, ServiceLifetime lifetime, ServiceFactory factory, ServiceBindingOptions options) {
    static_assert(std::is_base_of_v<TAbstraction, TImplementation>);
    container.AddService(ServiceDescriptor::Of<TImplementation>(lifetime, {{&TypeOf<TAbstraction>(), options}}, std::move(factory)));
}
template <class TImplementation, class TAbstraction>
void AddTransientService(IServiceContainer& container, ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    Add<TImplementation, TAbstraction>(container, ServiceLifetime::Transient, {}, bindingOptions);
}
template <class TImplementation, class TAbstraction>
void AddTransientService(IServiceContainer& container, ServiceFactory implementationFactory,
                         ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    Add<TImplementation, TAbstraction>(container, ServiceLifetime::Transient, std::move(implementationFactory), bindingOptions);
}
template <class TImplementation, class TAbstraction>
void AddScopedService(IServiceContainer& container, ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    Add<TImplementation, TAbstraction>(container, ServiceLifetime::Scoped, {}, bindingOptions);
}
template <class TImplementation, class TAbstraction>
void AddScopedService(IServiceContainer& container, ServiceFactory implementationFactory,
                      ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    Add<TImplementation, TAbstraction>(container, ServiceLifetime::Scoped, std::move(implementationFactory), bindingOptions);
}
template <class TImplementation, class TAbstraction>
void AddSingletonService(IServiceContainer& container, ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    Add<TImplementation, TAbstraction>(container, ServiceLifetime::Singleton, {}, bindingOptions);
}
template <class TImplementation, class TAbstraction>
void AddSingletonService(IServiceContainer& container, ServiceFactory implementationFactory,
                         ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    Add<TImplementation, TAbstraction>(container, ServiceLifetime::Singleton, std::move(implementationFactory), bindingOptions);
}
template <class TImplementation, class TAbstraction>
void AddSingletonService(IServiceContainer& container, const std::shared_ptr<TImplementation>& implementationInstance,
                         ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
    container.AddService(ServiceDescriptor::Of<TImplementation>(implementationInstance, {{&TypeOf<TAbstraction>(), bindingOptions}}));
}

}  // namespace ServiceDescriptorExtensions

}  // namespace Foundation::Ioc
