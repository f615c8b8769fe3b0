#pragma once
#include "framework/ioc/ServiceConstructor.h"

namespace Foundation::Ioc {

enum class ServiceLifetime { Singleton, Scoped, Transient };
REFLECT_ENUM(ServiceLifetime, Singleton, Scoped, Transient)

enum class ServiceBindingOptions { None = 0, Exclusive = 1, Default = 0 };
REFLECT_ENUM(ServiceBindingOptions, None, Exclusive, Default)

/// An abstraction under which a service is found.
struct ServiceBinding {
    const TypeInfo* Type = nullptr;
    ServiceBindingOptions Options = ServiceBindingOptions::Default;
    bool operator==(const ServiceBinding&) const = default;
};

using ServiceFactory = Engine::Delegate<ServicePtr(IServiceProvider&)>;

/// An object that is there already. One that belongs to the scene is only referred to: once it has gone
/// the service is none, and nobody makes another.
class ServiceInstance {
public:
    ServiceInstance() = default;
    ServiceInstance(std::nullptr_t) {}
    template <class T>
    ServiceInstance(const std::shared_ptr<T>& instance)
        : object(std::dynamic_pointer_cast<Engine::Object>(instance)), life(Engine::IdentityOf(object.get())) {
        CheckObject(instance.get());
    }
    template <class T>
    ServiceInstance(T* instance) : object(Engine::AsObject(instance), [](Engine::Object*) {}), life(Engine::IdentityOf(object.get())) {
        CheckObject(instance);
    }

    ServicePtr Get() const { return !life.IsEmpty() && !life.IsAlive() ? nullptr : object; }
    /// The object's own class; none without an object.
    const TypeInfo* Type() const {
        const ServicePtr instance = Get();
        return instance ? &Engine::TypeOfObject(*instance) : nullptr;
    }
    /// Whether an object was given, be it there or gone.
    bool IsSet() const { return object != nullptr; }
    bool operator==(const ServiceInstance& other) const { return object == other.object; }

private:
    /// One that is no object would be bound and never found.
    template <class T>
    void CheckObject(const T* instance) const {
        if (instance && !object) throw Engine::InvalidCastError("A service must be an object, and " + TypeOf<T>().FullName() + " is none");
    }

    ServicePtr object;
    Engine::LifeToken life;
};

/// What a registration asks for.
class IServiceDescriptor {
public:
    virtual ~IServiceDescriptor() = default;
    virtual ServiceLifetime Lifetime() const = 0;
    virtual const TypeInfo* ImplementationType() const = 0;
    virtual std::vector<ServiceBinding> Bindings() const = 0;
    virtual ServiceInstance ImplementationInstance() const = 0;
    virtual ServiceFactory ImplementationFactory() const = 0;
};

/// The plain one: an instance, a factory, or a type to construct.
class ServiceDescriptor final : public IServiceDescriptor {
public:
    ServiceDescriptor(ServiceLifetime lifetime, const TypeInfo& implementationType, std::vector<ServiceBinding> bindings,
                      ServiceFactory implementationFactory = {})
        : lifetime(lifetime),
          implementationType(&implementationType),
          bindings(std::move(bindings)),
          implementationFactory(std::move(implementationFactory)) {}
    /// A singleton of the instance's own class.
    ServiceDescriptor(const ServiceInstance& implementationInstance, std::vector<ServiceBinding> bindings)
        : implementationType(implementationInstance.Type()),
          bindings(std::move(bindings)),
          implementationInstance(implementationInstance) {}

    template <class TImplementation>
    static ServiceDescriptor Of(ServiceLifetime lifetime, std::vector<ServiceBinding> bindings, ServiceFactory factory = {}) {
        ServiceConstructor::Know<TImplementation>();
        return {lifetime, TypeOf<TImplementation>(), std::move(bindings), std::move(factory)};
    }
    template <class TImplementation>
    static ServiceDescriptor Of(const ServiceInstance& instance, std::vector<ServiceBinding> bindings) {
        ServiceDescriptor descriptor(ServiceLifetime::Singleton, TypeOf<TImplementation>(), std::move(bindings));
        descriptor.implementationInstance = instance;
        return descriptor;
    }

    ServiceLifetime Lifetime() const override { return lifetime; }
    const TypeInfo* ImplementationType() const override { return implementationType; }
    std::vector<ServiceBinding> Bindings() const override { return bindings; }
    ServiceInstance ImplementationInstance() const override { return implementationInstance; }
    ServiceFactory ImplementationFactory() const override { return implementationFactory; }

private:
    ServiceLifetime lifetime = ServiceLifetime::Singleton;
    const TypeInfo* implementationType;
    std::vector<ServiceBinding> bindings;
    ServiceInstance implementationInstance;
    ServiceFactory implementationFactory;
};

}  // namespace Foundation::Ioc
