/*
 * Compares idle frames with and without the platform services, and times sending an analytics
 * event. StartEngine() sets up the clock, the folders and a first frame; StartServices() builds on
 * it and adds the services. Both take effect once per process, and nothing stops the services
 * afterwards, so the order of the benchmarks matters.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Program.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"
#include "framework/Services.h"
#include "framework/scheduler/Scheduler.h"
#include "platform/abtest/AbTestService.h"
#include "platform/activity/ReachabilityHandler.h"
#include "platform/analytics/AnalyticsManager.h"
#include "platform/analytics/AppsFlyerAnalyticsServiceImplementor.h"
#include "platform/notifications/NotificationManager.h"
#include "platform/privacy/KxPrivacyManager.h"

#include "Places.h"  // written by the build

// The time that the platform services take on the main thread.

using namespace Engine;
using namespace Modules::General;

static void StartEngine() {
    // A driven clock means that an earlier benchmark has been here already.
    if (Time::IsDriven()) return;
    Time::Drive(DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc));
    Resources::SetFolders({SOURCE_DIR "/content"});
    Program::SetDataFolder(std::filesystem::temp_directory_path() / "mirovane_platform_benchmark");
    FrameLoop::Run(1.0 / 60);
}

static void StartServices() {
    // The static runs its initialiser on the first call, so IdleFrame and SendEvent share the same
    // services.
    static const bool isStarted = [] {
        StartEngine();
        Program::RunAtLoad();
        Scheduler::Instance();
        SceneObject::Create("Privacy")->AddComponent<KxPrivacyManager>();
        ReachabilityHandler::Instance();
        Modules::Notification::NotificationManager::Instance().Initialize();
        const auto service = std::make_shared<AppsFlyerAnalyticsServiceImplementor>(AppsFlyerSettings("app", "key"));
        // The settings have to be in the container before the manager is registered with it below.
        Services::CreateServiceSingleton<IAnalyticsManagerSettings, AnalyticsManagerSettings>(
            std::make_shared<AnalyticsManagerSettings>(std::vector<std::shared_ptr<IAnalyticsService>>{service}));
        KxAppsFlyerManager::SetUserConsent(true);
        (new AnalyticsManager())->Register(Services::Container(), {}, {});
        AbTest::AbTestService::Instance().Initialize(std::make_shared<AbTest::AbTestServiceSettings>(), {});
        // One second of game time, so that work left over from starting doesn't fall into the
        // measured frames.
        for (int i = 0; i < 60; ++i) FrameLoop::Run(1.0 / 60);
        return true;
    }();
    (void)isStarted;
}

/// A frame in which nothing happens, without (0) and with (1) all services.
static void IdleFrame(benchmark::State& state) {
    if (state.range(0) == 0) StartEngine();
    else StartServices();
    for (auto _ : state) FrameLoop::Run(1.0 / 60);
}
// The run without services has to come first: once argument 1 has started them, they stay for the
// rest of the process.
BENCHMARK(IdleFrame)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

static void SendEvent(benchmark::State& state) {
    StartServices();
    // Without a running service, the loop would time a call that has nowhere to send its event.
    if (AnalyticsManager::Instance().RunningServices().empty()) return state.SkipWithError("no analytics service is running");
    for (auto _ : state)
        AnalyticsManager::Instance().SendEvent("level_finish", {{"level_number", "12"}, {"time", "31"}, {"status", "Complete"}});
}
// A fixed count limits how many events pile up, whatever the speed of a single call.
BENCHMARK(SendEvent)->Iterations(20'000)->Unit(benchmark::kMicrosecond);
