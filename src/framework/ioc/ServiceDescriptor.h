#pragma once
#include "framework/ioc/ServiceConstructor.h"

namespace Foundation::Ioc {

enum class ServiceLifetime { Singleton, Scoped, Transient };
REFLECT_ENUM(ServiceLifetime, Singleton, Scoped, Transient)

enum class ServiceBindingOptions { None = 0, Exclusive = 1, Default = 0 };
REFLECT_ENUM(ServiceBindingOptions, None, Exclusive, Default)

/// An interface or class under which a service can be requested.
struct ServiceBinding {
    const TypeInfo* Type = nullptr;
    ServiceBindingOptions Options = ServiceBindingOptions::Default;
    bool operator==(const ServiceBinding&) const = default;
};

using ServiceFactory = Engine::Delegate<ServicePtr(IServiceProvider&)>;

/// An existing object. One that belongs to the scene is only referenced: once it is destroyed the service is
/// null and isn't created again.
class ServiceInstance {
public:
    ServiceInstance() = default;
    ServiceInstance(std::nullptr_t) {}
    template <class T>
    ServiceInstance(const std::shared_ptr<T>& instance)
        : ServiceInstance(instance.get(), std::dynamic_pointer_cast<Engine::Object>(instance)) {}
    template <class T>
    ServiceInstance(T* instance) : ServiceInstance(instance, ServicePtr(Engine::AsObject(instance), [](Engine::Object*) {})) {}

    ServicePtr Get() const { return !life.IsEmpty() && !life.IsAlive() ? nullptr : object; }
    /// The object's dynamic type; null without an object.
    const TypeInfo* Type() const {
        const ServicePtr instance = Get();
        return !instance ? nullptr : type ? type : &Engine::TypeOfObject(*instance);
    }
    /// True if an object was given, even if it has since been destroyed.
    bool IsSet() const { return object != nullptr; }
    bool operator==(const ServiceInstance& other) const { return object == other.object; }

private:
    template <class T>
    ServiceInstance(const T* instance, ServicePtr asObject) : object(std::move(asObject)), life(Engine::IdentityOf(object.get())) {
        if (instance && !object)  // it could be registered, but requests would return null
            throw Engine::InvalidCastError(TypeOf<T>().FullName() + " can't be a service, since it isn't an Engine::Object");
        if (instance && typeid(*instance) == typeid(T)) type = &TypeOf<T>();
    }

    ServicePtr object;
    Engine::LifeToken life;
    const TypeInfo* type = nullptr;  // if the object was given as its own class, which may then lack a REFLECT
};

/// Describes a registration.
class IServiceDescriptor {
public:
    virtual ~IServiceDescriptor() = default;
    virtual ServiceLifetime Lifetime() const = 0;
    virtual const TypeInfo* ImplementationType() const = 0;
    virtual std::vector<ServiceBinding> Bindings() const = 0;
    virtual ServiceInstance ImplementationInstance() const = 0;
    virtual ServiceFactory ImplementationFactory() const = 0;
};

/// The basic descriptor: an instance, a factory, or a type to construct.
class ServiceDescriptor final : public IServiceDescriptor {
public:
    ServiceDescriptor(ServiceLifetime lifetime, const TypeInfo& implementationType, std::vector<ServiceBinding> bindings,
                      ServiceFactory implementationFactory = {})
        : lifetime(lifetime),
          implementationType(&implementationType),
          bindings(std::move(bindings)),
          implementationFactory(std::move(implementationFactory)) {}
    /// Registers a singleton under the instance's own class.
    ServiceDescriptor(const ServiceInstance& implementationInstance, std::vector<ServiceBinding> bindings)
        : implementationType(implementationInstance.Type()),
          bindings(std::move(bindings)),
          implementationInstance(implementationInstance) {}

    template <class TImplementation>
    static ServiceDescriptor Of(ServiceLifetime lifetime, std::vector<ServiceBinding> bindings, ServiceFactory factory = {}) {
        ServiceConstructor::Register<TImplementation>();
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
