#pragma once
#include "framework/singletons/ScriptableSingleton.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// A list of services for the queue, as data.
class InitializationQueueConfiguration final : public ScriptableSingleton<InitializationQueueConfiguration> {
public:
    struct ServiceBinding {
        std::string serviceClass;  // qualified; what follows a comma is not looked at
        Engine::Ref<Engine::SceneObject> servicePrefab;
        Engine::Ref<Engine::Asset> serviceAsset;
        REFLECT_RECORD(ServiceBinding, serviceClass, servicePrefab, serviceAsset)
    };

    const std::vector<ServiceBinding>& ServiceBindings() const { return serviceBindings; }
    /// Replaces the class's binding when there is one.
    void AddBinding(const Engine::TypeInfo& serviceClass, Engine::SceneObject* servicePrefab = nullptr,
                    Engine::Asset* serviceAsset = nullptr);
    const ServiceBinding* GetBinding(const Engine::TypeInfo& serviceClass) const;
    void RemoveBinding(const Engine::TypeInfo& serviceClass);

private:
    std::vector<ServiceBinding> serviceBindings;

    REFLECT(InitializationQueueConfiguration, Engine::Asset, serviceBindings)
};

/// Starts the program's services one after another, the lowest order first: each begins when the one
/// before has reported. A warning is passed on and the start goes on, a failure ends it there. Each reports
/// once; an error thrown instead counts as a failure.
///
///     InitializationQueue::Instance().AddService<AnalyticsManager>().AddService<Scheduler>(prefab)
///         .SetOnComplete({this, &GameManager::Start}).Apply();
class InitializationQueue final : public Engine::Object {
public:
    static InitializationQueue& Instance();

    /// A new plain object.
    template <class T>
    InitializationQueue& AddService() {
        return Add({&Engine::TypeOf<T>(), [] { return std::static_pointer_cast<Engine::Object>(std::make_shared<T>()); }});
    }
    /// A component on a copy of the template.
    template <class T>
    InitializationQueue& AddService(Engine::SceneObject* servicePrefab) {
        return Add({&Engine::TypeOf<T>(), {}, servicePrefab});
    }
    /// The asset itself.
    template <class T>
    InitializationQueue& AddService(Engine::Asset* asset) {
        return Add({&Engine::TypeOf<T>(), {}, {}, asset});
    }
    InitializationQueue& SetOnComplete(Engine::Action callback) { return onComplete = std::move(callback), *this; }
    InitializationQueue& SetOnError(IRegisterable::ErrorCallback callback) { return onError = std::move(callback), *this; }

    void Apply();
    void Apply(const InitializationQueueConfiguration& configuration);

private:
    struct InitializableService {
        const Engine::TypeInfo* serviceType;
        std::function<std::shared_ptr<Engine::Object>()> create;  // without it the type's own way
        Engine::Ref<Engine::SceneObject> servicePrefab;
        Engine::Ref<Engine::Asset> serviceAsset;
    };

    InitializationQueue& Add(InitializableService service) { return services.push_back(std::move(service)), *this; }
    IRegisterable* Create(const InitializableService& service);
    void Next();
    void RegisterService(IRegisterable* service);
    void Service_OnRegistered(int itsTurn, IRegisterable* service, InitializationStatus status);

    std::vector<InitializableService> services;            // only grows
    std::vector<std::shared_ptr<Engine::Object>> created;  // plain services live as long as the program
    std::vector<Engine::Ref<IRegisterable>> queue;         // still waiting for their turn
    int turn = 0;                                          // whose report is awaited
    Engine::Action onComplete;
    IRegisterable::ErrorCallback onError;
};

}  // namespace Modules::General
