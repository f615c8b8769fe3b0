/*
 * Tests the startup queue, the services it starts, and the manager that initializes several back
 * ends and reports one result. Fake services append words to a shared text, so a single comparison
 * shows order, waiting and failure together. The queue tests add services, call Apply() and run
 * frames, since a later service starts once the earlier one has reported. The manager tests also
 * use worker threads, and there the result has to arrive on the main thread during a frame.
 */
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/EngineTest.h"
#include "engine/scene/Scene.h"
#include "engine/ui/MessageBox.h"
#include "framework/Services.h"
#include "framework/abstraction/AbTest.h"
#include "framework/abstraction/Analytics.h"
#include "framework/abstraction/ISystemPopupService.h"
#include "framework/popups/KxSystemPopupManager.h"
#include "framework/popups/SystemPopupService.h"
#include "framework/scheduler/Scheduler.h"
#include "framework/startup/InitializationQueue.h"
#include "framework/startup/RemoteAvailabilityService.h"
#include "framework/startup/ServicesInitializer.h"
#include "framework/statistics/StatisticsManager.h"

using namespace Engine;
using namespace Modules::General;

// In a named namespace, since the JSON below refers to these classes by name.
namespace StartupTest {

// Shared by the fake services and the queue's callbacks. The fixture clears it, so a test starts
// with an empty record.
std::string calls;

/// Reports the given status after the given number of frames.
template <int OrderNumber, int Frames = 0, InitializationStatus Status = InitializationStatus::Success>
struct FakeService : Object, IRegisterable {
    int Order() const override { return OrderNumber; }
    int ServiceId() const override { return OrderNumber; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback& onError) override {
        calls += std::to_string(OrderNumber) + " ";
        // Copies both callbacks, because the references passed to Register() may no longer be
        // valid when a delayed report runs.
        const auto report = [=, this] {
            calls += "done ";
            if (Status == InitializationStatus::Success) onComplete();
            else onError(this, Status);
        };
        // With no frames to wait, the report happens inside Register(), so the queue also has to
        // cope with completion before the method returns.
        if (Frames == 0) report();
        else Scheduler::Instance().CallMethodWithDelay(this, report, Frames / 60.0f - 0.001f);
    }
};

class UiManager : public Component, public IRegisterable {
public:
    int Order() const override { return 5; }
    int ServiceId() const override { return 5; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback&) override {
        calls += "5 done ";
        onComplete();
    }
    REFLECT(UiManager, Component)
};

/// A service in the scene. Keeps its completion callback, so that tests can call it again.
class SceneService : public Component, public IRegisterable {
public:
    // Static, so the callback outlives the component and can be called after its destruction.
    static inline Action report;
    int Order() const override { return order; }
    int ServiceId() const override { return order; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback&) override {
        calls += "scene service ";
        report = onComplete;
        report();
    }

private:
    // Set from the JSON, which lets one class stand for an early and a late service.
    int order = 0;
    REFLECT(SceneService, Component, order)
};

/// Reports the status that `behavior` names, or behaves as it says: "warns", "throws", "waits" (reports nothing), or
/// "lingers" (doesn't return before the gate is opened).
struct BackEnd : Object, IInitializable {
    BackEnd(std::string name, std::string behavior, bool isAsync = false)
        : name(std::move(name)), behavior(std::move(behavior)), isAsync(isAsync) {}
    // The manager listens to this event; raising it is how a back end reports its result.
    Event<IInitializable*, InitializationStatus>& OnServiceInitialized() override { return onServiceInitialized; }
    // Decides whether Initialize() is expected on a worker thread.
    bool IsAsyncInitializationEnabled() const override { return isAsync; }
    // Remembers whether the preparation ran on the main thread. It stays false if this method
    // isn't called.
    void PreInitialize() override { isPrepared = MainThread::IsCurrent(); }
    void SetUserConsent(bool value) override { hasConsent = value; }
    void Initialize() override {
        // Blocks until the gate is no longer false, which lets a test destroy the manager in the
        // meantime.
        if (behavior == "lingers") gate.wait(false);
        // For an asynchronous back end this requires a worker thread and preparation on the main
        // thread. For a synchronous one it requires the main thread and no such preparation.
        isRightThread = MainThread::IsCurrent() != isAsync && isPrepared == isAsync;
        // Thrown after the thread check is stored, so a test can still tell that the back end was
        // started.
        if (behavior == "throws") throw Error("No " + name);
        if (behavior == "warns") onServiceInitialized.Raise(this, InitializationStatus::Warning);
        else if (behavior == "lingers") onServiceInitialized.Raise(this, InitializationStatus::Success);
        else if (behavior != "waits") onServiceInitialized.Raise(this, *ParseEnum<InitializationStatus>(behavior));
    }
    std::string name, behavior;
    bool isAsync, isPrepared = false, hasConsent = false;
    // Atomic because a worker thread writes it while the test polls it.
    std::atomic<bool> isRightThread = false;
    std::atomic<bool> gate = false;
    Event<IInitializable*, InitializationStatus> onServiceInitialized;
};

// Records the manager's callbacks as text: "(" before the result, the status name, and ")" after
// it. A normal run thus reads "(Success )". The record is the manager's own and hides the shared
// one of the same name.
struct Manager : ServicesInitializer {
    Manager() {
        OnInitialized.Add([this](InitializationStatus status) { calls += EnumName(status) + " "; });
    }
    // Converts the back ends to the interface pointers that the manager expects.
    void Start(std::vector<std::shared_ptr<BackEnd>> services) { Initialize({services.begin(), services.end()}); }
    void BeforeInitializationCallback(InitializationStatus) override { calls += "("; }
    void AfterInitializationCallback(InitializationStatus) override { calls += ")"; }
    using ServicesInitializer::AvailableServices;
    std::string calls;
};

}  // namespace StartupTest
using namespace StartupTest;

class Startup : public EngineTest {
protected:
    // Runs after the queue member is set up, and before the test adds its services.
    Startup() { calls.clear(); }
    // Sets both callbacks up front, so a test just adds services and calls Apply(). A test that
    // needs another completion callback replaces this one.
    InitializationQueue& queue = InitializationQueue::Instance()
                                     .SetOnComplete([] { calls += "complete"; })
                                     .SetOnError([](IRegisterable* service, InitializationStatus status) {
                                         calls += EnumName(status) + " of " + std::to_string(service->Order()) + " ";
                                     });
    /// Runs frames until the condition holds, since back ends may report on other threads.
    void Wait(const std::function<bool()>& condition) {
        // Sleeping gives other threads time to work. The limit of 5000 rounds, at least five
        // seconds, turns a missing report into a failure instead of a hang.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(condition());
    }
};

// Services are added out of order on purpose, mixing immediate, delayed, scene-based and warning
// ones.
TEST_F(Startup, StartsServicesInOrderOneAfterAnother) {
    WriteContent("UiManager.json", R"({ "components": [{ "class": "StartupTest.UiManager" }] })");
    queue.AddService<SystemPopupService>()
        .AddService<FakeService<-200>>()
        .AddService<FakeService<2, 3>>()
        .AddService<FakeService<1, 30>>()
        .AddService<FakeService<4, 1, InitializationStatus::Warning>>()
        .AddService<FakeService<21>>()
        .AddService<UiManager>(Resources::Load<SceneObject>("UiManager"))
        .AddService<Scheduler>(Resources::Load<SceneObject>("Prefabs/Managers/Scheduler"))
        .AddService<FakeService<23, 2>>()
        .Apply();
    // The first service finished at once. The one with order 1 has started but needs 30 frames,
    // and nothing after it may start until then.
    EXPECT_EQ(calls, "-200 done 1 ");
    EXPECT_EQ(Services::GetService<IScheduler>().get(), &Scheduler::Instance());
    EXPECT_NE(Services::SystemPopupService(), nullptr);
    // No sound manager was added, so the lookup gives null.
    EXPECT_EQ(Services::SoundManager(), nullptr);
    RunFrames(29);
    EXPECT_EQ(calls, "-200 done 1 ");
    // The delays add up to 30 + 3 + 1 + 2 = 36 frames, well within the 59 run by now.
    RunFrames(30);
    // A warning reaches the error callback but doesn't stop the queue.
    EXPECT_EQ(calls, "-200 done 1 done 2 done 4 done Warning of 4 5 done 21 done 23 done complete");
}

TEST_F(Startup, StopsAtFirstFailure) {
    queue.AddService<FakeService<3>>().AddService<FakeService<2, 0, InitializationStatus::Failed>>().AddService<FakeService<1>>().Apply();
    // The service with order 3 isn't started, and the completion callback isn't called either.
    EXPECT_EQ(calls, "1 done 2 done Failed of 2 ");
}

TEST_F(Startup, PopupButtonsWorkOnce) {
    int presses = 0;
    // Hands over the callback and gets a name, by which the popup reports the pressed button.
    const std::string name = KxSystemPopupManager::CheckCallback([&] { ++presses; });
    // The first use of the name consumes the callback. The repeated name, the unknown one and the
    // one made from an empty callback have no effect.
    for (const std::string& pressed : {name, name, std::string("unknown"), KxSystemPopupManager::CheckCallback({})})
        KxSystemPopupManager::PopUpManagerCallback(pressed);
    EXPECT_EQ(presses, 1);
}

/// Needs a service that isn't registered.
struct DependentService : Object, IRegisterable {
    int Order() const override { return 3; }
    int ServiceId() const override { return 3; }
    void Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) override {
        // A missing service is reported through the error callback by the check itself, so nothing
        // more is done in that case.
        if (Require<IAnalyticsManagerSettings>(container, onError)) onComplete();
    }
    REFLECT(DependentService, Object)
};

TEST_F(Startup, NamesMissingServices) {
    // The message gives the full name of the missing type, so the cause can be found from the log.
    ExpectLog("There is no service of type 'Modules.General.Abstraction.IAnalyticsManagerSettings'");
    queue.AddService<DependentService>().Apply();
    EXPECT_EQ(calls, "Failed of 3 ");
}

/// Reports completion twice, then an error.
struct RepeatedReporter : Object, IRegisterable {
    int Order() const override { return 1; }
    int ServiceId() const override { return 1; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback& onError) override {
        // The queue goes on to the next service within this call, so the two reports below arrive
        // when another service is already starting.
        onComplete();
        onComplete();
        onError(this, InitializationStatus::Failed);
    }
};
struct ThrowingService : Object, IRegisterable {
    int Order() const override { return 3; }
    int ServiceId() const override { return 3; }
    // Reports nothing by callback; the exception is the only sign of its failure.
    void Register(IServiceContainer&, const Action&, const ErrorCallback&) override { throw IoError("no cable"); }
};

TEST_F(Startup, IgnoresRepeatedReports) {
    // Announced twice, once for the second completion and once for the late error.
    ExpectLog("has already reported its start");
    ExpectLog("has already reported its start");
    queue.AddService<RepeatedReporter>().AddService<FakeService<2, 3>>().AddService<FakeService<3>>().Apply();
    // Service 2 is still waiting. If a repeated report counted for it, service 3 would have
    // started already.
    EXPECT_EQ(calls, "2 ");
    // Long enough for the three frames that service 2 needs.
    Run(0.1);
    EXPECT_EQ(calls, "2 done 3 done complete");
}

TEST_F(Startup, SurvivesServicesDestroyedDuringStartup) {
    WriteContent("Early.json", R"({ "components": [{ "class": "StartupTest.SceneService", "order": 1 }] })");
    WriteContent("Late.json", R"({ "components": [{ "class": "StartupTest.SceneService", "order": 3 }] })");
    queue.AddService<SceneService>(Resources::Load<SceneObject>("Early"))
        .AddService<FakeService<2, 3>>()
        .AddService<SceneService>(Resources::Load<SceneObject>("Late"))
        .Apply();
    // Both instances are in the scene by now. The early one has reported, the late one is waiting
    // for its turn behind service 2.
    for (const char* name : {"Early", "Late"}) DestroyNow(Scene::Find(name));
    ExpectLog("has already reported its start");
    // The callback belongs to the early service, which is gone, so the queue must handle the
    // repeat without touching it.
    SceneService::report();
    Run(0.1);
    // The late service is skipped: its text appears once, from the early one, and the queue still
    // completes.
    EXPECT_EQ(calls, "scene service 2 done complete");
}

TEST_F(Startup, TreatsExceptionAsFailure) {
    ExpectLog("no cable");
    queue.AddService<FakeService<2>>().AddService<ThrowingService>().AddService<FakeService<4>>().Apply();
    // The exception ends the queue like a reported failure, so service 4 doesn't start.
    EXPECT_EQ(calls, "2 done Failed of 3 ");
}

TEST_F(Startup, LogsExceptionsOfCompletionCallbacks) {
    ExpectLog("no level");
    // The exception is logged and must not escape from Apply().
    queue.AddService<FakeService<2>>().SetOnComplete([] { throw IoError("no level"); }).Apply();

    // The same for a manager without back ends, whose coroutine isn't awaited.
    Manager manager;
    manager.OnInitialized.Add([](InitializationStatus) { throw IoError("no listener"); });
    ExpectLog("no listener");
    // An empty list gives its result right away, so the listener throws during this call.
    manager.Start({});
}

TEST_F(Startup, ReadsServicesFromConfiguration) {
    InitializationQueueConfiguration configuration;
    configuration.AddBinding(TypeOf<StatisticsManager>(), nullptr, &configuration);
    // Adding the same class again doesn't create a second binding.
    configuration.AddBinding(TypeOf<StatisticsManager>());
    ASSERT_EQ(configuration.ServiceBindings().size(), 1u);
    // The first class doesn't exist and is skipped with a message. The second shows that details
    // after the class name, separated by a comma, are tolerated.
    WriteContent("InitializationQueueConfiguration.json", R"({ "class": "Modules.General.InitializationQueueConfiguration",
        "serviceBindings": [ { "serviceClass": "Modules.General.Missing" },
                             { "serviceClass": "Modules.General.StatisticsManager, Modules.General, Version=0.0.0.0" } ] })");
    ExpectLog("Type Modules.General.Missing doesn't exists. Check your Initialization Queue Configurator");
    ExpectLog("UiManager isn't started");
    // Services from the configuration join those added by code. A component without a template
    // can't be created, which is logged but doesn't fail the queue.
    queue.AddService<UiManager>(static_cast<SceneObject*>(nullptr)).Apply(InitializationQueueConfiguration::Instance());
    EXPECT_EQ(calls, "complete") << "components without a template are skipped";
    EXPECT_TRUE(InitializationQueueConfiguration::Instance().GetBinding(TypeOf<StatisticsManager>()));
    IStatisticsManager* statistics = Services::StatisticsManager();
    ASSERT_NE(statistics, nullptr);
    EXPECT_TRUE(statistics->IsMusicEnabled());
    std::vector<int> levels;
    statistics->OnCurrentLevelChanged().Add([&](int level) { levels.push_back(level); });
    statistics->SetCurrentLevelNumber(1);
    statistics->SetCurrentLevelNumber(2);
    // Setting level 1 raises no event, so the list holds just the change to 2.
    EXPECT_EQ(levels, std::vector{2});
}

TEST_F(Startup, FailsIfDisabledByRemoteConfiguration) {
    // Implements the whole interface, but only the table matters here; the other methods do
    // nothing or return empty results.
    struct AbTest : Object, IAbTestService {
        TestsTable table;
        const TestsTable& TestsData() const override { return table; }
        void SetTestsData(const TestsTable& value) override { table = value; }
        bool ShouldUseTestUrl() const override { return false; }
        void SetShouldUseTestUrl(bool) override {}
        std::shared_ptr<IAbTestManifestModel> RemoteManifestModel() const override { return {}; }
        std::string GetDefaultGroupName() override { return {}; }
        std::shared_ptr<IAbTestServiceData> LoadServiceData() override { return {}; }
        void SetManifest(std::shared_ptr<IAbTestManifestModel>, const std::string&, const Json&, const std::string&) override {}
        void ResetAbTestData() override {}
    };
    const auto abTest = std::make_shared<AbTest>();
    Services::CreateServiceSingleton<IAbTestService, AbTest>(abTest);
    // With an empty table there is nothing that forbids the start, so the queue completes.
    queue.AddService<RemoteAvailabilityService>().AddService<SystemPopupService>().Apply();
    EXPECT_EQ(calls, "complete");

    // Kept as a shared pointer because the table holds its entries that way.
    const auto data = std::make_shared<RemoteAvailabilityAbTestData>();
    data->IsApplicationEnabled = false;
    abTest->table = {data};
    ExpectLog("Application is not allowed to run");
    // Calls the service directly, without the queue. The completion callback is left empty, since
    // this path must end in the error callback, which overwrites the record.
    RemoteAvailabilityService().Register(Services::Container(), {}, [](auto*, InitializationStatus status) { calls = EnumName(status); });
    EXPECT_EQ(calls, "Failed");
    // The player is told as well, through a message box that is open at this point.
    ASSERT_NE(MessageBox::Current(), nullptr);
    EXPECT_EQ(MessageBox::Current()->text, "Sorry, this game is unavailable in your country");
}

TEST_F(Startup, RejectsDuplicateAndMistypedServices) {
    StatisticsManager statistics;
    // The pointer leads to a statistics manager but is announced as another class. The mismatch
    // leaves the interface unbound, so the lookup gives null and the next registration can
    // succeed.
    Services::CreateServiceSingleton<IRegisterable, SystemPopupService>(static_cast<IRegisterable*>(&statistics));
    EXPECT_EQ(Services::GetService<IRegisterable>(), nullptr);
    Services::CreateServiceSingleton<IRegisterable, StatisticsManager>(std::make_shared<StatisticsManager>());
    // An interface takes one singleton, so a second one is refused instead of replacing the first.
    EXPECT_THROW((Services::CreateServiceSingleton<IRegisterable, StatisticsManager>(std::make_shared<StatisticsManager>())),
                 InvalidOperationError);
    // Implements the interface but doesn't derive from Object, which the registration requires.
    struct NoObject : IRegisterable {
        int Order() const override { return 0; }
        int ServiceId() const override { return 0; }
        void Register(IServiceContainer&, const Action&, const ErrorCallback&) override {}
    } noObject;
    EXPECT_THROW((Services::CreateServiceSingleton<IRegisterable, NoObject>(&noObject)), InvalidCastError);
}

// ---- managers with several back ends

TEST_F(Startup, ManagerReportsOneResultForAllBackEnds) {
    Manager manager;
    manager.Start({});
    // Without back ends the status is None, and the callback after the result isn't called, so the
    // closing bracket is missing.
    EXPECT_EQ(manager.calls, "(None ");
    manager.calls.clear();

    const auto first = std::make_shared<BackEnd>("first", "Success"), second = std::make_shared<BackEnd>("second", "warns", true),
               third = std::make_shared<BackEnd>("third", "waits");
    manager.Start({first, second, third});
    // Waits until the last two have been started. The third reports nothing by itself, so the
    // manager has no result yet.
    Wait([&] { return second->isRightThread && third->isRightThread; });
    EXPECT_TRUE(first->isRightThread && first->hasConsent && second->hasConsent);
    EXPECT_EQ(manager.calls, "");
    // Reports from a thread that isn't the main one. Joining it makes sure that the report is
    // complete before the next check.
    std::thread([&] { third->onServiceInitialized.Raise(third.get(), InitializationStatus::Success); }).join();
    EXPECT_EQ(manager.calls, "");
    // The result is passed on during a frame, so it reaches listeners on the main thread.
    RunFrames(1);
    // One back end ended with a warning, yet the overall status is Success and that back end still
    // counts as available.
    EXPECT_EQ(manager.calls, "(Success )");
    // Repeated reports are ignored.
    third->onServiceInitialized.Raise(third.get(), InitializationStatus::Success);
    RunFrames(2);
    EXPECT_EQ(manager.calls, "(Success )");
    EXPECT_EQ(manager.AvailableServices().size(), 3u);
}

TEST_F(Startup, FindServiceMatchesExactClass) {
    struct Derived : BackEnd {
        using BackEnd::BackEnd;
    };
    const std::vector<std::shared_ptr<IInitializable>> services{std::make_shared<Derived>("derived", ""),
                                                                std::make_shared<BackEnd>("exact", "")};
    // The derived object comes first in the list and would be found if a cast decided the match.
    EXPECT_EQ(FindService<BackEnd>(services), services[1]);
    ExpectLog("Service with type Manager is empty");
    // No entry has this class, so the search logs a message and returns an empty pointer.
    EXPECT_FALSE(FindService<Manager>(services));
}

TEST_F(Startup, ManagerMayBeDestroyedWhileBackEndStarts) {
    auto manager = std::make_unique<Manager>();
    const auto slow = std::make_shared<BackEnd>("slow", "lingers", true), next = std::make_shared<BackEnd>("next", "Success");
    manager->Start({slow, next});
    // Must return although the first back end is still blocked in Initialize(); waiting for it
    // would hang, since the gate opens afterwards.
    manager.reset();
    slow->gate = true;
    // Changing the value alone doesn't wake a waiting thread, so the notification has to follow
    // it.
    slow->gate.notify_all();
    // A use count of 1 means that just this test still holds the back end, so the worker has
    // finished and released it.
    Wait([&] { return slow->isRightThread && slow.use_count() == 1; });
    EXPECT_FALSE(next->hasConsent) << "the manager that would start it is destroyed";
}

TEST_F(Startup, RemoteDataMayImplementSeveralInterfaces) {
    // Combines two kinds of remote data in one object, which is then known only by its common base
    // class.
    struct Both : Object, ICrossPromoAdvertisingAbTestData, IAbTestRewardSettingsData {
        int xPromoIntersititalPresentationOffset() const override { return 1; }
        void SetxPromoIntersititalPresentationOffset(int) override {}
        int xPromoInterstitialMaxPerDay() const override { return 2; }
        void SetxPromoInterstitialMaxPerDay(int) override {}
        int xPromoFirstInterstitialShowNumber() const override { return 3; }
        void SetxPromoFirstInterstitialShowNumber(int) override {}
        const std::vector<RvPlacementAbTestData>& GetRewardsSettings() override { return rewards; }
        std::vector<RvPlacementAbTestData> rewards;
    };
    const std::shared_ptr<Object> data = std::make_shared<Both>();
    // A cast to a base class that occurs twice would be ambiguous and give null, so both
    // interfaces have to share one IAbTestData.
    EXPECT_TRUE(dynamic_cast<IAbTestData*>(data.get()));
    EXPECT_TRUE(dynamic_cast<IAdvertisingAbTestData*>(data.get()));
    EXPECT_TRUE(dynamic_cast<IAbTestRewardSettingsData*>(data.get()));
}

TEST_F(Startup, FailingBackEndsDoNotAffectOthers) {
    Manager manager;
    // One back end fails on the main thread and one on a worker, so both paths must catch the
    // exception.
    const auto sync = std::make_shared<BackEnd>("sync", "throws"), async = std::make_shared<BackEnd>("async", "throws", true),
               last = std::make_shared<BackEnd>("last", "Success");
    // For each failing back end two messages are expected: its status and the text of its
    // exception.
    ExpectLog("initialized with status Failed");
    ExpectLog("initialized with status Failed");
    ExpectLog("No sync");
    ExpectLog("No async");
    manager.Start({sync, async, last});
    // The worker's failure arrives at an unknown time, so frames run until the manager has
    // reported.
    Wait([&] { return !manager.calls.empty(); });
    // A single failure is enough for an overall status of Failed, but the result is still given
    // once, after the last back end was tried.
    EXPECT_EQ(manager.calls, "(Failed )");
    last->onServiceInitialized.Raise(nullptr, InitializationStatus::Success);  // not a back end of this manager
    // The two that threw are left out, and the one that succeeded remains.
    EXPECT_EQ(manager.AvailableServices().size(), 1u);
}
