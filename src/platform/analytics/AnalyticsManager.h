#pragma once
#include "framework/abstraction/Analytics.h"
#include "framework/startup/IRegisterable.h"
#include "framework/startup/ServicesInitializer.h"

namespace Modules::General {

/// The analytics back ends, in the order in which they start.
class AnalyticsManagerSettings final : public Engine::Object, public IAnalyticsManagerSettings {
public:
    explicit AnalyticsManagerSettings(std::vector<std::shared_ptr<IAnalyticsService>> services = {}) : services(std::move(services)) {}
    const std::vector<std::shared_ptr<IAnalyticsService>>& Services() const override { return services; }

private:
    std::vector<std::shared_ptr<IAnalyticsService>> services;
};

/// The entry point for analytics: forwards each event to all back ends that have started, unless remote
/// configuration disabled it by name. Thread-safe.
class AnalyticsManager final : public ServicesInitializer, public IAnalyticsManager, public IRegisterable {
public:
    /// The registered instance. Until there is one, returns an instance that drops all events.
    static IAnalyticsManager& Instance();

    Engine::Event<InitializationStatus>& OnInitialized() override { return ServicesInitializer::OnInitialized; }
    void Initialize(const std::vector<std::shared_ptr<IAnalyticsService>>& services) override;
    std::vector<std::shared_ptr<IAnalyticsService>> RunningServices() override;
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) override;

    int Order() const override { return 1; }
    int ServiceId() const override { return 1; }
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

protected:
    void SendEventTo(const Engine::TypeInfo& service, const std::string& eventName, const EventParameters& parameters) override;
    void AfterInitializationCallback(InitializationStatus status) override;

private:
    void Initializer_OnInitialized(InitializationStatus status);

    IServiceContainer* container = nullptr;
    Engine::Action onComplete;
    ErrorCallback onError;

    REFLECT(AnalyticsManager, Engine::Object)
};

}  // namespace Modules::General
