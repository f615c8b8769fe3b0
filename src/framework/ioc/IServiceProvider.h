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

/// Describes a list type to the container.
struct ServiceListInfo {
    const TypeInfo* element;
    ServicePtr (*create)(const std::vector<ServicePtr>& services);
    std::vector<ServicePtr> (*services)(const ServicePtr& list);

    /// Null if it isn't a list type.
    static const ServiceListInfo* Find(const TypeInfo& type);
    /// ServiceList<T> for the type of T.
    static const TypeInfo& ListOf(const TypeInfo& element);
    static void Add(const TypeInfo& type, const ServiceListInfo& info);
};

template <class To, class From>
std::vector<std::shared_ptr<To>> CastServices(const std::vector<std::shared_ptr<From>>& services) {
    std::vector<std::shared_ptr<To>> result;
    for (const auto& service : services) result.push_back(std::dynamic_pointer_cast<To>(service));
    return result;
}

/// All services of a type. Can be requested by constructors.
template <class T>
class ServiceList final : public Engine::Object {
public:
    std::vector<std::shared_ptr<T>> items;

    /// Called by the first TypeOf<ServiceList<T>>(), so the container knows every list type that is in use.
    template <class>
    static void ReflectMethods(const TypeInfo& type) {
        ServiceListInfo::Add(type, {&TypeOf<T>(),
                                    [](const std::vector<ServicePtr>& services) -> ServicePtr {
                                        auto list = std::make_shared<ServiceList>();
                                        list->items = CastServices<T>(services);
                                        return list;
                                    },
                                    [](const ServicePtr& service) {
                                        const auto list = std::dynamic_pointer_cast<ServiceList>(service);
                                        return list ? CastServices<Engine::Object>(list->items) : std::vector<ServicePtr>();
                                    }});
    }
};

template <class T>
std::vector<std::shared_ptr<T>> IServiceProvider::GetServices() {
    return CastServices<T>(GetServices(TypeOf<T>()));
}

}  // namespace Foundation::Ioc
