#pragma once
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"

/// Records all analytics events.
class FakeAnalytics final : public Engine::Object, public Modules::General::IAnalyticsManager {
public:
    Engine::Event<Modules::General::InitializationStatus>& OnInitialized() override { return onInitialized; }
    void SendEvent(const std::string& name, const Modules::General::EventParameters& parameters) override {
        names.push_back(name);
        this->parameters.push_back(parameters);
    }
    void SendEventTo(const Engine::TypeInfo&, const std::string&, const Modules::General::EventParameters&) override {}
    void Initialize(const std::vector<std::shared_ptr<Modules::General::IAnalyticsService>>&) override {}
    std::vector<std::shared_ptr<Modules::General::IAnalyticsService>> RunningServices() override { return {}; }

    std::vector<std::string> names;
    std::vector<Modules::General::EventParameters> parameters;

private:
    Engine::Event<Modules::General::InitializationStatus> onInitialized;
};
