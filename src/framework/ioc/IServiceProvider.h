#pragma once
#include <memory>

#include "engine/base/Delegate.h"
#include "engine/base/TypeInfo.h"
#include "framework/ioc/TypeNameHelper.h"

namespace Foundation::Ioc {

using Engine::TypeInfo;
using Engine::TypeOf;
using ServicePtr = std::shared_ptr<Engine::Object>;

/// Something that must be released explicitly.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

/// Returns a service by type, or null.
class IServiceProvider {
public:
    virtual ~IServiceProvider() = default;
    virtual ServicePtr GetService(const TypeInfo& serviceType) = 0;

    template <class T>
    std::shared_ptr<T> GetService() {
        return std::dynamic_pointer_cast<T>(GetService(TypeOf<T>()));
    }
    /// Throws an invalid-operation error if there is none.
    template <class T>
    std::shared_ptr<T> GetRequiredService() {
        if (auto service = GetService<T>()) return service;
        ThrowMissing(TypeOf<T>());
    }
    ServicePtr GetRequiredService(const TypeInfo& serviceType) {
        if (auto service = GetService(serviceType)) return service;
        ThrowMissing(serviceType);
    }

    /// All services registered for T, in order of registration.
    template <class T>
    std::vector<std::shared_ptr<T>> GetServices();
    template <class T>
    std::vector<std::shared_ptr<T>> GetRequiredServices() {
        auto services = GetServices<T>();
        if (services.empty()) ThrowMissing(TypeOf<T>());
        return services;
    }

    /// For a type only known at run time.
    std::vector<ServicePtr> GetServices(const TypeInfo& serviceType);
    std::vector<ServicePtr> GetRequiredServices(const TypeInfo& serviceType);

    [[noreturn]] static void ThrowMissing(const TypeInfo& type);
};

/// All services of a type. Can be requested by constructors.
template <class T>
class ServiceList final : public Engine::Object {
public:
    std::vector<std::shared_ptr<T>> items;
};

/// Describes a list type to the container. Registered when the type is first used.
struct ServiceListInfo {
    const TypeInfo* element;
    ServicePtr (*create)(const std::vector<ServicePtr>& services);

    /// Null if it isn't a list type.
    static const ServiceListInfo* Find(const TypeInfo& type);
    /// A list type for an element type only known at run time. Requests for it return a ServiceList<Object>.
    static const TypeInfo& ListOf(const TypeInfo& element);
    static void Add(const TypeInfo& type, const ServiceListInfo& info);

    template <class T>
    static void Register() {
        if constexpr (IsList<T>::value) {
            static const bool isRegistered = [] {
                using Element = typename IsList<T>::Element;
                Add(TypeOf<T>(), {&TypeOf<Element>(), [](const std::vector<ServicePtr>& services) -> ServicePtr {
                                      auto list = std::make_shared<T>();
                                      for (const ServicePtr& service : services)
                                          list->items.push_back(std::dynamic_pointer_cast<Element>(service));
                                      return list;
                                  }});
                return true;
            }();
            (void)isRegistered;
        }
    }

private:
    template <class T>
    struct IsList : std::false_type {};
    template <class T>
    struct IsList<ServiceList<T>> : std::true_type {
        using Element = T;
    };
};

template <class T>
std::vector<std::shared_ptr<T>> IServiceProvider::GetServices() {
    ServiceListInfo::Register<ServiceList<T>>();
    const auto list = GetService<ServiceList<T>>();
    return list ? list->items : std::vector<std::shared_ptr<T>>();
}

}  // namespace Foundation::Ioc
