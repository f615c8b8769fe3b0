/*
 * Keeps process-wide tables, keyed by the address of a TypeInfo, that hold the constructors of a
 * class, the description of a list type, and the list type belonging to an element type.
 * Registration fills them and lookups read them later. A request for several services goes through
 * the same tables: the element type is mapped to a list type, that type is requested like a single
 * service, and the result is unpacked into a vector.
 */
#include "framework/ioc/ServiceConstructor.h"

#include <mutex>
#include <unordered_map>

namespace Foundation::Ioc {

namespace {

/// Data about types, added once per type and never removed. Thread-safe.
template <class T>
struct TypeTable {
    std::mutex mutex;
    std::unordered_map<const TypeInfo*, T> entries;

    static TypeTable& Get() {
        // Allocated once and never deleted, so the table stays usable while other static objects
        // are being destroyed.
        static auto* table = new TypeTable();
        return *table;
    }
    const T* Find(const TypeInfo& type) {
        std::lock_guard lock(mutex);
        const auto found = entries.find(&type);
        // The pointer stays valid after the lock is released, because an unordered_map doesn't
        // move its elements when it grows and no entry is erased.
        return found == entries.end() ? nullptr : &found->second;
    }
    void Add(const TypeInfo& type, T entry) {
        std::lock_guard lock(mutex);
        // An existing entry is kept; a second Add for the same type has no effect.
        entries.emplace(&type, std::move(entry));
    }
};

}  // namespace

std::vector<ServiceConstructor> ServiceConstructor::Of(const TypeInfo& type) {
    // A registered but empty list is returned as it is, without falling back to type.create.
    if (const auto* known = TypeTable<std::vector<ServiceConstructor>>::Get().Find(type)) return *known;
    if (!type.create) return {};
    return {{{}, [create = type.create](const std::vector<ServicePtr>&) { return ServicePtr(create()); }}};
}
void ServiceConstructor::Add(const TypeInfo& type, std::vector<ServiceConstructor> constructors) {
    TypeTable<std::vector<ServiceConstructor>>::Get().Add(type, std::move(constructors));
}

const ServiceListInfo* ServiceListInfo::Find(const TypeInfo& type) { return TypeTable<ServiceListInfo>::Get().Find(type); }
void ServiceListInfo::Add(const TypeInfo& type, const ServiceListInfo& info) {
    TypeTable<ServiceListInfo>::Get().Add(type, info);
    TypeTable<const TypeInfo*>::Get().Add(*info.element, &type);
}

const TypeInfo& ServiceListInfo::ListOf(const TypeInfo& element) {
    if (const auto* list = TypeTable<const TypeInfo*>::Get().Find(element)) return **list;
    // ServiceList<T> isn't in use yet, so nothing is bound to it: any other type does.
    auto& substitutes = TypeTable<std::unique_ptr<TypeInfo>>::Get();
    // If two threads get here together, emplace keeps the first substitute, and the second lookup
    // gives both threads that one.
    if (!substitutes.Find(element)) substitutes.Add(element, std::make_unique<TypeInfo>());
    const TypeInfo& list = **substitutes.Find(element);
    // ServiceList<Engine::Object> must have been added before this, since its entry serves as the
    // template for the copy.
    ServiceListInfo info = *Find(TypeOf<ServiceList<Engine::Object>>());
    info.element = &element;
    // Added directly to this table, so that the element isn't mapped to the substitute. A later
    // ServiceListInfo::Add for the real list type can then still take over.
    TypeTable<ServiceListInfo>::Get().Add(list, info);
    return list;
}

std::vector<ServicePtr> IServiceProvider::GetServices(const TypeInfo& serviceType) {
    const TypeInfo& list = ServiceListInfo::ListOf(serviceType);
    return ServiceListInfo::Find(list)->services(GetService(list));
}

std::vector<ServicePtr> IServiceProvider::GetRequiredServices(const TypeInfo& serviceType) {
    auto services = GetServices(serviceType);
    if (services.empty()) ThrowMissing(serviceType);
    return services;
}

std::string ServiceConstructor::Signature() const {
    std::string text = "Void .ctor(";
    for (const TypeInfo* parameter : parameters) {
        if (parameter != parameters.front()) text += ", ";
        text += parameter->FullName();
    }
    return text + ")";
}

}  // namespace Foundation::Ioc
