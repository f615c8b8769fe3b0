#pragma once
#include "framework/singletons/ScriptableSingleton.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// The services of the start-up queue, as a settings file.
class InitializationQueueConfiguration final : public ScriptableSingleton<InitializationQueueConfiguration> {
public:
    struct ServiceBinding {
        std::string serviceClass;  // qualified name; anything after a comma is ignored
        Engine::Ref<Engine::SceneObject> servicePrefab;
        Engine::Ref<Engine::Asset> serviceAsset;
        REFLECT_RECORD(ServiceBinding, serviceClass, servicePrefab, serviceAsset)
    };

    const std::vector<ServiceBinding>& ServiceBindings() const { return serviceBindings; }
    /// Replaces an existing binding for the class.
    void AddBinding(const Engine::TypeInfo& serviceClass, Engine::SceneObject* servicePrefab = nullptr,
                    Engine::Asset* serviceAsset = nullptr);
    const ServiceBinding* GetBinding(const Engine::TypeInfo& serviceClass) const;
    void RemoveBinding(const Engine::TypeInfo& serviceClass);

private:
    std::vector<ServiceBinding> serviceBindings;

    REFLECT(InitializationQueueConfiguration, Engine::Asset, serviceBindings)
};

/// Starts services one after another, lowest order first: each starts once the previous one has reported. Warnings
/// and failures are passed to the error callback; after a failure, no more services are started. An exception counts
/// as a failure. Each service reports once; further reports are logged and ignored. There is no second attempt, since the
/// services before it are already registered: a login, for example, should try again itself before it reports.
///
///     InitializationQueue::Instance().AddService<AnalyticsManager>().AddService<Scheduler>(prefab)
///         .SetOnComplete({this, &GameManager::Start}).Apply();
class InitializationQueue final : public Engine::Object {
public:
    static InitializationQueue& Instance();

    /// Creates a plain object. Components need a template.
    template <class T>
    InitializationQueue& AddService() {
        return Add({&Engine::TypeOf<T>(), [] { return std::static_pointer_cast<Engine::Object>(std::make_shared<T>()); }});
    }
    /// A component on an instance of the template.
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
        std::function<std::shared_ptr<Engine::Object>()> create;  // if empty, the type's default
        Engine::Ref<Engine::SceneObject> servicePrefab;
        Engine::Ref<Engine::Asset> serviceAsset;
    };

    InitializationQueue& Add(InitializableService service) { return services.push_back(std::move(service)), *this; }
    IRegisterable* Create(const InitializableService& service);
    void Next();
    void RegisterService(IRegisterable* service);
    void Service_OnRegistered(int report, IRegisterable* service, std::optional<InitializationStatus> error);

    std::vector<InitializableService> services;            // all ever added; each Apply starts all of them
    std::vector<std::shared_ptr<Engine::Object>> created;  // plain services, which live as long as the program
    std::vector<Engine::Ref<IRegisterable>> queue;         // not started yet
    int expectedReport = 0;                                // reports with another number are ignored
    Engine::Action onComplete;
    IRegisterable::ErrorCallback onError;
};

}  // namespace Modules::General
