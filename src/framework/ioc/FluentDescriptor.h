#pragma once
#include "engine/resources/Resources.h"
#include "framework/ioc/ServiceContainer.h"

namespace Foundation::Ioc {

/// A registration built step by step; Apply adds it to the container:
///
///     CreateService<SoundManager>(container).SetImplementationInstance(this).BindTo<ISoundManager>().AsSingleton();
class FluentDescriptorBase : public IServiceDescriptor {
public:
    explicit FluentDescriptorBase(IServiceContainer& container) : container(&container) {}

    ServiceLifetime Lifetime() const override { return lifetime; }
    const TypeInfo* ImplementationType() const override { return implementationType; }
    std::vector<ServiceBinding> Bindings() const override { return abstractions; }
    ServiceInstance ImplementationInstance() const override { return implementationInstance; }
    ServiceFactory ImplementationFactory() const override { return implementationFactory; }

    void Apply() {
        Build();
        container->AddService(*this);
    }

protected:
    /// Called by Apply: fills in what wasn't set.
    virtual void Build() = 0;

    IServiceContainer* container;
    std::vector<ServiceBinding> abstractions;  // in the order of the BindTo calls
    ServiceLifetime lifetime = ServiceLifetime::Singleton;
    const TypeInfo* implementationType = nullptr;
    ServiceInstance implementationInstance;
    ServiceFactory implementationFactory;
};

/// Steps shared by all kinds of registration. F is the derived class, returned for chaining.
template <class F>
class IFluentGeneral : public FluentDescriptorBase {
public:
    using FluentDescriptorBase::FluentDescriptorBase;
    F& SetLifetime(ServiceLifetime value) { return lifetime = value, Self(); }
    F& BindTo(const TypeInfo& abstractionType, ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
        return abstractions.push_back({&abstractionType, bindingOptions}), Self();
    }
    template <class TAbstraction>
    F& BindTo(ServiceBindingOptions bindingOptions = ServiceBindingOptions::Default) {
        return BindTo(TypeOf<TAbstraction>(), bindingOptions);
    }
    F& SetImplementationInstance(const ServiceInstance& value) { return implementationInstance = value, Self(); }

    void AsSingleton() { SetLifetime(ServiceLifetime::Singleton).Apply(); }
    void AsScoped() { SetLifetime(ServiceLifetime::Scoped).Apply(); }
    void AsTransient() { SetLifetime(ServiceLifetime::Transient).Apply(); }

protected:
    F& Self() { return static_cast<F&>(*this); }
};

/// A service of class T. Without T the implementation type is set explicitly, or taken from the instance.
template <class T = void>
class ServiceFluentDescriptor final : public IFluentGeneral<ServiceFluentDescriptor<T>> {
public:
    explicit ServiceFluentDescriptor(IServiceContainer& container) : IFluentGeneral<ServiceFluentDescriptor>(container) {
        if constexpr (!std::is_void_v<T>) ServiceConstructor::Register<T>();
    }
    ServiceFluentDescriptor& SetImplementationFactory(ServiceFactory value) {
        return this->implementationFactory = std::move(value), *this;
    }
    ServiceFluentDescriptor& SetImplementationType(const TypeInfo& value) requires(std::is_void_v<T>) {
        return this->implementationType = &value, *this;
    }
    template <class TImplementation>
    ServiceFluentDescriptor& SetImplementationType() requires(std::is_void_v<T>) {
        ServiceConstructor::Register<TImplementation>();
        return SetImplementationType(TypeOf<TImplementation>());
    }

protected:
    void Build() override {
        if (this->implementationType) return;
        if constexpr (!std::is_void_v<T>) this->implementationType = &TypeOf<T>();
        else this->implementationType = this->implementationInstance.Type();
    }
};

/// A service made from content: an object template, a component on one, or an asset, given by path or
/// reference. By default each service gets a copy.
template <class T>
class MotorFluentDescriptor final : public IFluentGeneral<MotorFluentDescriptor<T>> {
public:
    explicit MotorFluentDescriptor(IServiceContainer& container) : IFluentGeneral<MotorFluentDescriptor>(container) {
        this->implementationFactory = [source = source](IServiceProvider&) { return source->CreateInstance(); };
    }
    MotorFluentDescriptor& SetPathToResource(std::string value) { return source->path = std::move(value), *this; }
    MotorFluentDescriptor& SetReferenceToResource(T* value) { return source->reference = value, *this; }
    MotorFluentDescriptor& SetKeepReferenceToResource(bool value) { return source->keepReference = value, *this; }
    MotorFluentDescriptor& SetInstantiateOnDemand(bool value) { return source->instantiate = value, *this; }
    /// Uses the instance from SetImplementationInstance instead of a path or reference.
    MotorFluentDescriptor& SetUseInstance() { return this->implementationFactory = {}, *this; }

protected:
    void Build() override {
        if (!this->implementationType) this->implementationType = &TypeOf<T>();
    }

private:
    struct Source {
        std::string path;
        Engine::Ref<T> reference;
        bool keepReference = false;
        bool instantiate = true;

        ServicePtr CreateInstance() {
            T* original = reference;
            if (!original) {
                original = Engine::Resources::Load<T>(path);
                if (keepReference) reference = original;
            }
            if (!instantiate) return NonOwning(original);
            if constexpr (std::is_base_of_v<Engine::Asset, T>) return Engine::Resources::Copy(original);
            else return NonOwning(Engine::Instantiate(original));
        }
        // The scene and the resource cache keep ownership.
        static ServicePtr NonOwning(T* object) {
            return ServicePtr(Engine::AsObject(object), [](Engine::Object*) {});
        }
    };
    std::shared_ptr<Source> source = std::make_shared<Source>();
};

inline ServiceFluentDescriptor<> CreateService(IServiceContainer& container) { return ServiceFluentDescriptor<>(container); }
inline ServiceFluentDescriptor<> CreateService(IServiceContainer& container, const TypeInfo& implementationType) {
    return ServiceFluentDescriptor<>(container).SetImplementationType(implementationType);
}
inline ServiceFluentDescriptor<> CreateService(IServiceContainer& container, const ServiceInstance& implementationInstance) {
    return ServiceFluentDescriptor<>(container).SetImplementationInstance(implementationInstance);
}
template <class T>
ServiceFluentDescriptor<T> CreateService(IServiceContainer& container) {
    return ServiceFluentDescriptor<T>(container);
}
template <class T>
ServiceFluentDescriptor<T> CreateService(IServiceContainer& container, const ServiceInstance& implementationInstance) {
    return ServiceFluentDescriptor<T>(container).SetImplementationInstance(implementationInstance);
}
template <class T>
MotorFluentDescriptor<T> CreateMotorService(IServiceContainer& container) {
    return MotorFluentDescriptor<T>(container);
}

}  // namespace Foundation::Ioc
