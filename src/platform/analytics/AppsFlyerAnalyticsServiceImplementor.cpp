#include "platform/analytics/AppsFlyerAnalyticsServiceImplementor.h"

#include <cstdlib>

#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Workers.h"

namespace Modules::General {

using namespace Engine;

/// Shared, so that the program can wait for pending events at the end.
static WorkerQueue& Deliveries() {
    static WorkerQueue* queue = [] {
        static auto* made = new WorkerQueue();
        std::atexit([] { made->Finish(); });
        return made;
    }();
    return *queue;
}
static const Statics::Reset reset{[] { Deliveries().Finish(); }};
/// Write the end of the session before the game may be killed.
static const Program::AtLoad saving{[] { Program::Saving().Add([] { Deliveries().Finish(); }); }};

void AppsFlyerAnalyticsServiceImplementor::Initialize() {
    KxAppsFlyerManager::OnAppsFlyerInit().Add(this, &AppsFlyerAnalyticsServiceImplementor::KxAppsFlyerManager_OnAppsFlyerInit);
    KxAppsFlyerManager::Initialize(appsFlyerSettings);
}

void AppsFlyerAnalyticsServiceImplementor::KxAppsFlyerManager_OnAppsFlyerInit(KxAppsFlyerManager::InitializationStatus status) {
    KxAppsFlyerManager::OnAppsFlyerInit().Remove(this, &AppsFlyerAnalyticsServiceImplementor::KxAppsFlyerManager_OnAppsFlyerInit);
    const auto result = [&] {
        switch (status) {
            case KxAppsFlyerManager::InitializationStatus::None:
            case KxAppsFlyerManager::InitializationStatus::Failed:
                return InitializationStatus::Failed;
            case KxAppsFlyerManager::InitializationStatus::Success:
                return InitializationStatus::Success;
            case KxAppsFlyerManager::InitializationStatus::Warning:
                return InitializationStatus::Warning;
        }
        return InitializationStatus::None;
    };
    onServiceInitialized.Raise(this, result());
}

void AppsFlyerAnalyticsServiceImplementor::SendEvent(const std::string& eventName, const EventParameters& parameters) {
    Deliveries().Run([eventName, parameters] { KxAppsFlyerManager::LogRichEvent(eventName, parameters); });
}

}  // namespace Modules::General
