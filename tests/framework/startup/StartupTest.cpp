#include <nlohmann/json.hpp>
#include <thread>

#include "engine/EngineTest.h"
#include "engine/scene/Scene.h"
#include "engine/ui/MessageBox.h"
#include "framework/Services.h"
#include "framework/abstraction/AbTest.h"
#include "framework/abstraction/Analytics.h"
#include "framework/abstraction/ISystemPopupService.h"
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

std::string story;

/// Reports the given status after the given number of frames.
template <int OrderNumber, int Frames = 0, InitializationStatus Status = InitializationStatus::Success>
struct StandIn : Object, IRegisterable {
    int Order() const override { return OrderNumber; }
    int ServiceId() const override { return OrderNumber; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback& onError) override {
        story += std::to_string(OrderNumber) + " ";
        const auto report = [=, this] {
            story += "done ";
            if (Status == InitializationStatus::Success) onComplete();
            else onError(this, Status);
        };
        if (Frames == 0) report();
        else Scheduler::Instance().CallMethodWithDelay(this, report, Frames / 60.0f - 0.001f);
    }
};

class UiManager : public Component, public IRegisterable {
public:
    int Order() const override { return 5; }
    int ServiceId() const override { return 5; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback&) override {
        story += "5 done ";
        onComplete();
    }
    REFLECT(UiManager, Component)
};

/// A service in the scene. Keeps its completion callback, so that tests can call it again.
class Guest : public Component, public IRegisterable {
public:
    static inline Action report;
    int Order() const override { return order; }
    int ServiceId() const override { return order; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback&) override {
        story += "guest ";
        report = onComplete;
        report();
    }

private:
    int order = 0;
    REFLECT(Guest, Component, order)
};

struct BackEnd : Object, IInitializable {
    BackEnd(std::string name, std::string answer, bool isAsync = false) : name(std::move(name)), answer(answer), isAsync(isAsync) {}
    Event<IInitializable*, InitializationStatus>& OnServiceInitialized() override { return onServiceInitialized; }
    bool IsAsyncInitializationEnabled() const override { return isAsync; }
    void PreInitialize() override { isPrepared = MainThread::IsCurrent(); }
    void SetUserConsent(bool value) override { hasConsent = value; }
    void Initialize() override {
        if (answer == "lingers") gate.wait(false);
        isRightThread = MainThread::IsCurrent() != isAsync && isPrepared == isAsync;
        if (answer == "throws") throw Error("No " + name);
        if (answer == "warns") onServiceInitialized.Raise(this, InitializationStatus::Warning);
        else if (answer == "lingers") onServiceInitialized.Raise(this, InitializationStatus::Success);
        else if (answer != "waits") onServiceInitialized.Raise(this, *ParseEnum<InitializationStatus>(answer));
    }
    std::string name, answer;
    bool isAsync, isPrepared = false, hasConsent = false;
    std::atomic<bool> isRightThread = false;
    std::atomic<bool> gate = false;
    Event<IInitializable*, InitializationStatus> onServiceInitialized;
};

struct Manager : ServicesInitializer {
    Manager() {
        OnInitialized.Add([this](InitializationStatus status) { heard += EnumName(status) + " "; });
    }
    void Start(std::vector<std::shared_ptr<BackEnd>> services) { Initialize({services.begin(), services.end()}); }
    void BeforeInitializationCallback(InitializationStatus) override { heard += "("; }
    void AfterInitializationCallback(InitializationStatus) override { heard += ")"; }
    using ServicesInitializer::AvailableServices;
    std::string heard;
};

}  // namespace StartupTest
using namespace StartupTest;

class Startup : public EngineTest {
protected:
    Startup() { story.clear(); }
    InitializationQueue& queue = InitializationQueue::Instance()
                                     .SetOnComplete([] { story += "complete"; })
                                     .SetOnError([](IRegisterable* service, InitializationStatus status) {
                                         story += EnumName(status) + " of " + std::to_string(service->Order()) + " ";
                                     });
    /// Runs frames until the condition holds, since back ends may answer on other threads.
    void Wait(const std::function<bool()>& condition) {
        for (int i = 0; i < 5000 && !condition(); ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(condition());
    }
};

TEST_F(Startup, StartsServicesInOrderOneAfterAnother) {
    WriteContent("UiManager.json", R"({ "components": [{ "class": "StartupTest.UiManager" }] })");
    queue.AddService<SystemPopupService>()
        .AddService<StandIn<-200>>()
        .AddService<StandIn<2, 3>>()
        .AddService<StandIn<1, 30>>()
        .AddService<StandIn<4, 1, InitializationStatus::Warning>>()
        .AddService<StandIn<21>>()
        .AddService<UiManager>(Resources::Load<SceneObject>("UiManager"))
        .AddService<Scheduler>(Resources::Load<SceneObject>("Prefabs/Managers/Scheduler"))
        .AddService<StandIn<23, 2>>()
        .Apply();
    EXPECT_EQ(story, "-200 done 1 ");
    EXPECT_EQ(Services::GetService<IScheduler>().get(), &Scheduler::Instance());
    EXPECT_NE(Services::SystemPopupService(), nullptr);
    EXPECT_EQ(Services::SoundManager(), nullptr);
    RunFrames(29);
    EXPECT_EQ(story, "-200 done 1 ");
    RunFrames(30);
    EXPECT_EQ(story, "-200 done 1 done 2 done 4 done Warning of 4 5 done 21 done 23 done complete");
}

TEST_F(Startup, StopsAtFirstFailure) {
    queue.AddService<StandIn<3>>().AddService<StandIn<2, 0, InitializationStatus::Failed>>().AddService<StandIn<1>>().Apply();
    EXPECT_EQ(story, "1 done 2 done Failed of 2 ");
}

/// Reports completion twice, then an error.
struct Chatterbox : Object, IRegisterable {
    int Order() const override { return 1; }
    int ServiceId() const override { return 1; }
    void Register(IServiceContainer&, const Action& onComplete, const ErrorCallback& onError) override {
        onComplete();
        onComplete();
        onError(this, InitializationStatus::Failed);
    }
};
struct Thrower : Object, IRegisterable {
    int Order() const override { return 3; }
    int ServiceId() const override { return 3; }
    void Register(IServiceContainer&, const Action&, const ErrorCallback&) override { throw IoError("no cable"); }
};

TEST_F(Startup, IgnoresRepeatedReports) {
    ExpectLog("has reported its start already");
    ExpectLog("has reported its start already");
    queue.AddService<Chatterbox>().AddService<StandIn<2, 3>>().AddService<StandIn<3>>().Apply();
    EXPECT_EQ(story, "2 ");
    Run(0.1);
    EXPECT_EQ(story, "2 done 3 done complete");
}

TEST_F(Startup, SurvivesServicesDestroyedDuringStartup) {
    WriteContent("Early.json", R"({ "components": [{ "class": "StartupTest.Guest", "order": 1 }] })");
    WriteContent("Late.json", R"({ "components": [{ "class": "StartupTest.Guest", "order": 3 }] })");
    queue.AddService<Guest>(Resources::Load<SceneObject>("Early"))
        .AddService<StandIn<2, 3>>()
        .AddService<Guest>(Resources::Load<SceneObject>("Late"))
        .Apply();
    for (const char* name : {"Early", "Late"}) DestroyNow(Scene::Find(name));
    ExpectLog("has reported its start already");
    Guest::report();
    Run(0.1);
    EXPECT_EQ(story, "guest 2 done complete");
}

TEST_F(Startup, TreatsExceptionAsFailure) {
    ExpectLog("no cable");
    queue.AddService<StandIn<2>>().AddService<Thrower>().AddService<StandIn<4>>().Apply();
    EXPECT_EQ(story, "2 done Failed of 3 ");
}

TEST_F(Startup, LogsExceptionsOfCompletionCallbacks) {
    ExpectLog("no level");
    queue.AddService<StandIn<2>>().SetOnComplete([] { throw IoError("no level"); }).Apply();

    // The same behind a manager without back ends, whose coroutine nobody awaits.
    Manager manager;
    manager.OnInitialized.Add([](InitializationStatus) { throw IoError("nobody's error"); });
    ExpectLog("nobody's error");
    manager.Start({});
}

TEST_F(Startup, ReadsServicesFromConfiguration) {
    InitializationQueueConfiguration configuration;
    configuration.AddBinding(TypeOf<StatisticsManager>(), nullptr, &configuration);
    configuration.AddBinding(TypeOf<StatisticsManager>());
    ASSERT_EQ(configuration.ServiceBindings().size(), 1u);
    WriteContent("InitializationQueueConfiguration.json", R"({ "class": "Modules.General.InitializationQueueConfiguration",
        "serviceBindings": [ { "serviceClass": "Modules.General.Nobody" },
                             { "serviceClass": "Modules.General.StatisticsManager, Modules.General, Version=0.0.0.0" } ] })");
    ExpectLog("Type Modules.General.Nobody doesn't exists. Check your Initialization Queue Configurator");
    queue.AddService<UiManager>(static_cast<SceneObject*>(nullptr)).Apply(InitializationQueueConfiguration::Instance());
    EXPECT_EQ(story, "complete") << "components without a template are skipped";
    EXPECT_TRUE(InitializationQueueConfiguration::Instance().GetBinding(TypeOf<StatisticsManager>()));
    IStatisticsManager* statistics = Services::StatisticsManager();
    ASSERT_NE(statistics, nullptr);
    EXPECT_TRUE(statistics->IsMusicEnabled());
    std::vector<int> levels;
    statistics->OnCurrentLevelChanged().Add([&](int level) { levels.push_back(level); });
    statistics->SetCurrentLevelNumber(1);
    statistics->SetCurrentLevelNumber(2);
    EXPECT_EQ(levels, std::vector{2});
}

TEST_F(Startup, FailsIfDisabledByRemoteConfiguration) {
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
    queue.AddService<RemoteAvailabilityService>().AddService<SystemPopupService>().Apply();
    EXPECT_EQ(story, "complete");

    const auto data = std::make_shared<RemoteAvailabilityAbTestData>();
    data->IsApplicationEnabled = false;
    abTest->table = {data};
    ExpectLog("Application is not allowed to run");
    RemoteAvailabilityService().Register(Services::Container(), {}, [](auto*, InitializationStatus status) { story = EnumName(status); });
    EXPECT_EQ(story, "Failed");
    ASSERT_NE(MessageBox::Current(), nullptr);
    EXPECT_EQ(MessageBox::Current()->text, "Sorry, this game is unavailable in your country");
}

TEST_F(Startup, RejectsDuplicateAndMistypedServices) {
    StatisticsManager statistics;
    Services::CreateServiceSingleton<IRegisterable, SystemPopupService>(static_cast<IRegisterable*>(&statistics));
    EXPECT_EQ(Services::GetService<IRegisterable>(), nullptr);
    Services::CreateServiceSingleton<IRegisterable, StatisticsManager>(std::make_shared<StatisticsManager>());
    EXPECT_THROW((Services::CreateServiceSingleton<IRegisterable, StatisticsManager>(std::make_shared<StatisticsManager>())),
                 InvalidOperationError);
    struct NoObject : IRegisterable {
        int Order() const override { return 0; }
        int ServiceId() const override { return 0; }
        void Register(IServiceContainer&, const Action&, const ErrorCallback&) override {}
    } noObject;
    EXPECT_THROW((Services::CreateServiceSingleton<IRegisterable, NoObject>(&noObject)), InvalidCastError);
}

// ---- managers with several back ends

TEST_F(Startup, ManagerReportsOneResultForAllBackEnds) {
    Scheduler::Instance();
    Manager manager;
    manager.Start({});
    EXPECT_EQ(manager.heard, "(None ");
    manager.heard.clear();

    const auto first = std::make_shared<BackEnd>("first", "Success"), second = std::make_shared<BackEnd>("second", "warns", true),
               third = std::make_shared<BackEnd>("third", "waits");
    manager.Start({first, second, third});
    Wait([&] { return second->isRightThread && third->isRightThread; });
    EXPECT_TRUE(first->isRightThread && first->hasConsent && second->hasConsent);
    EXPECT_EQ(manager.heard, "");
    std::thread([&] { third->onServiceInitialized.Raise(third.get(), InitializationStatus::Success); }).join();
    EXPECT_EQ(manager.heard, "");
    RunFrames(1);
    EXPECT_EQ(manager.heard, "(Success )");
    // Repeated reports are ignored.
    third->onServiceInitialized.Raise(third.get(), InitializationStatus::Success);
    RunFrames(2);
    EXPECT_EQ(manager.heard, "(Success )");
    EXPECT_EQ(manager.AvailableServices().size(), 3u);
}

TEST_F(Startup, FindServiceMatchesExactClass) {
    struct Derived : BackEnd {
        using BackEnd::BackEnd;
    };
    const std::vector<std::shared_ptr<IInitializable>> services{std::make_shared<Derived>("derived", ""),
                                                                std::make_shared<BackEnd>("exact", "")};
    EXPECT_EQ(FindService<BackEnd>(services), services[1]);
    ExpectLog("Service with type Manager is empty");
    EXPECT_FALSE(FindService<Manager>(services));
}

TEST_F(Startup, ManagerMayBeDestroyedWhileBackEndStarts) {
    Scheduler::Instance();
    auto manager = std::make_unique<Manager>();
    const auto slow = std::make_shared<BackEnd>("slow", "lingers", true), next = std::make_shared<BackEnd>("next", "Success");
    manager->Start({slow, next});
    manager.reset();
    slow->gate = true;
    slow->gate.notify_all();
    Wait([&] { return slow->isRightThread && slow.use_count() == 1; });
    EXPECT_FALSE(next->hasConsent) << "the manager that would start it is destroyed";
}

TEST_F(Startup, RemoteDataMayImplementSeveralInterfaces) {
    struct Both : Object, ICrossPromoAdvertisingAbTestData, IAbTestRewardSettingsData {
        int xPromoIntersititalPresentationOffset() const override { return 1; }
        void SetxPromoIntersititalPresentationOffset(int) override {}
        int xPromoInterstitialMaxPerDay() const override { return 2; }
        void SetxPromoInterstitialMaxPerDay(int) override {}
        int xPromoFirstInterstitialShowNumber() const override { return 3; }
        void SetxPromoFirstInterstitialShowNumber(int) override {}
        std::vector<RvPlacementAbTestData> GetRewardsSettings() override { return {}; }
    };
    const std::shared_ptr<Object> data = std::make_shared<Both>();
    EXPECT_TRUE(dynamic_cast<IAbTestData*>(data.get()));
    EXPECT_TRUE(dynamic_cast<IAdvertisingAbTestData*>(data.get()));
    EXPECT_TRUE(dynamic_cast<IAbTestRewardSettingsData*>(data.get()));
}

TEST_F(Startup, FailingBackEndsDoNotAffectOthers) {
    Scheduler::Instance();
    Manager manager;
    const auto here = std::make_shared<BackEnd>("here", "throws"), there = std::make_shared<BackEnd>("there", "throws", true),
               last = std::make_shared<BackEnd>("last", "Success");
    ExpectLog("initialized with status Failed");
    ExpectLog("initialized with status Failed");
    ExpectLog("No here");
    ExpectLog("No there");
    manager.Start({here, there, last});
    Wait([&] { return !manager.heard.empty(); });
    EXPECT_EQ(manager.heard, "(Failed )");
    EXPECT_EQ(manager.AvailableServices().size(), 1u);
}
