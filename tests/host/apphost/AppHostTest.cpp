/*
 * Runs application hosts with plugins and handlers that record their calls, then compares the
 * order. A builder collects both; the host configures and runs the plugins of one layer after
 * another, then launches and resumes the handlers, and pauses and quits them in reverse. The
 * running host is a single shared instance, so it has to quit or be detached before another can
 * start. The recorded calls and the name of the failing call are globals that the fixture clears
 * for each test.
 */
#include "engine/EngineTest.h"
#include "engine/base/Program.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "host/apphost/AppHost.h"
#include "host/apphost/AppHostBuilderExtension.h"
#include "host/apphost/CommonAppHostBuilder.h"
#include "host/apphost/CommonAppHostDummy.h"
#include "host/storage/IStorageService.h"

using namespace Engine;
using namespace Modules::Vessik;
using testing::ElementsAre;

namespace {

std::vector<std::string> calls;
std::string failing;  // the call that throws

// The call is recorded before it throws, so failed calls appear in the lists too.
void Record(const std::string& call) {
    calls.push_back(call);
    if (call == failing) throw Error(call + " is broken");
}

// Each N gives a class of its own, so a test can add several plugins that differ in type as well
// as in name.
template <int N>
struct Plugin : Object, IAppHostPlugin {
    explicit Plugin(AppHostLayer layer) : layer(layer) {}
    const AppHostLayer layer;
    const std::string name = "P" + std::to_string(N);
    AppHostLayer Layer() const override { return layer; }
    void Setup(IAppHostBuilder&) override {}
    Task<> ConfigureAsync(IAppHost&) override {
        // Configuring completes at once while running takes a while, which shows whether the host
        // waits for a layer before it starts the next.
        Record(name + ".Configure");
        return Task<>::Completed();
    }
    Task<> RunAsync(IAppHost&) override {
        const TaskSource<> source;  // completes some frames later
        // The lambda holds a copy of the source, and completing the copy completes the task
        // awaited below.
        MainThread::PostLater(0.05, [source] { source.SetResult(); });
        co_await source.GetTask();
        Record(name + ".Run");
    }
    REFLECT(Plugin, Object)
};

struct Handler : IAppLifecycleHandler {
    explicit Handler(std::string name) : name(std::move(name)) {}
    const std::string name;
    void OnAppLaunch() override { Record(name + ".Launch"); }
    void OnAppResume() override { Record(name + ".Resume"); }
    void OnAppPause() override { Record(name + ".Pause"); }
    void OnAppQuit() override { Record(name + ".Quit"); }
};

class AppHostTest : public EngineTest {
protected:
    AppHostTest() {
        calls.clear();
        failing.clear();
    }
    std::shared_ptr<IAppHostBuilder> builder = AppHost::CreateDefault();
    // Empties the list as well, so each check sees just the calls since the previous one.
    std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }

    // Handler "a" is registered before "b", and the expected orders rely on this. Run gives the
    // delayed plugins time to finish, and Result then throws if the start failed.
    void Launch() {
        builder->AddAppLifecycleHandler(std::make_shared<Handler>("a"));
        const Task<> task = AppHostBuilderExtension::BuildAndRunAsync(*builder, std::make_shared<Handler>("b"));
        Run(1);
        task.Result();
    }
    // Null if no host is attached or if it is of another class.
    std::shared_ptr<CommonAppHost> Host() { return std::dynamic_pointer_cast<CommonAppHost>(AppHost::Instance()); }
};

}  // namespace

TEST_F(AppHostTest, StartsLayerByLayerAndStopsInReverse) {
    builder->AddPlugin(std::make_shared<Plugin<1>>(AppHostLayer::Application));
    builder->AddPlugin(std::make_shared<Plugin<2>>(AppHostLayer::Internal));
    builder->AddPlugin(std::make_shared<Plugin<3>>(AppHostLayer::Internal));
    Launch();
    // P1 was added first but belongs to a later layer, so it isn't configured until P2 and P3 have
    // run.
    EXPECT_THAT(TakeCalls(), ElementsAre("P2.Configure", "P3.Configure", "P2.Run", "P3.Run", "P1.Configure", "P1.Run", "a.Launch",
                                         "b.Launch", "a.Resume", "b.Resume"));
    EXPECT_EQ(Host()->ServiceContainer().GetRequiredService<IAppHost>(), AppHost::Instance());

    Program::SetMinimised(true);
    Host()->ProcessAppPause();  // no-op: already paused
    // The pause appears once, because minimising the program had already paused the host.
    EXPECT_THAT(TakeCalls(), ElementsAre("b.Pause", "a.Pause"));
    Program::SetMinimised(false);
    EXPECT_THAT(TakeCalls(), ElementsAre("a.Resume", "b.Resume"));

    SceneObject* object = Scene::Find("VessikAppHost");
    ASSERT_TRUE(object);
    // The handlers are running at this point, so they are paused before they quit, and the host is
    // detached.
    DestroyNow(object);  // as when the program ends
    EXPECT_THAT(TakeCalls(), ElementsAre("b.Pause", "a.Pause", "b.Quit", "a.Quit"));
    EXPECT_FALSE(AppHost::Instance());
}

TEST_F(AppHostTest, PausesAndQuitsAllHandlersDespiteFailures) {
    Launch();
    TakeCalls();
    failing = "b.Pause";
    // An error during a pause caused by the program is logged, not thrown, and "a" is still paused
    // after "b" has failed.
    ExpectLog("b.Pause is broken");
    Program::SetMinimised(true);
    EXPECT_THAT(TakeCalls(), ElementsAre("b.Pause", "a.Pause"));
    Program::SetMinimised(false);
    TakeCalls();

    failing = "b.Quit";
    // The host was resumed above, so quitting pauses it first and raises this event. Its error and
    // the one from "b.Quit" make up the two errors that are thrown together at the end.
    Host()->AppPause.Add([] { throw Error("the event too"); });
    try {
        Host()->ProcessAppQuit();
        ADD_FAILURE() << "no exception was thrown";
    } catch (const Foundation::Ioc::AggregateError& error) {
        // The errors are collected while the remaining handlers are called, so the host is
        // detached even though quitting throws.
        EXPECT_EQ(error.Errors.size(), 2u);
    }
    EXPECT_THAT(TakeCalls(), ElementsAre("b.Pause", "a.Pause", "b.Quit", "a.Quit"));
    EXPECT_FALSE(AppHost::Instance());
}

TEST_F(AppHostTest, StaysStoppedIfHandlerQuitsDuringLaunch) {
    struct Quitter : Handler {
        using Handler::Handler;
        void OnAppLaunch() override { std::dynamic_pointer_cast<CommonAppHost>(AppHost::Instance())->ProcessAppQuit(); }
    };
    AppHostBuilderExtension::BuildAndRunAsync(*builder, std::make_shared<Quitter>("a")).Result();
    // The handler never resumed, so there is no pause before the quit, and the start must not go
    // on to resume it afterwards.
    EXPECT_THAT(TakeCalls(), ElementsAre("a.Quit"));
}

TEST_F(AppHostTest, ReportsFailedStart) {
    builder->AddPlugin(std::make_shared<Plugin<1>>(AppHostLayer::Application));
    failing = "P1.Run";
    ExpectLog("P1.Run is broken");
    const Task<> task = AppHostBuilderExtension::BuildAndRunAsync(*builder, std::make_shared<Handler>("a"));
    Run(1);
    EXPECT_EQ(task.Status(), TaskStatus::Failed);
    // A plugin that fails stops the start before the launch, so nothing of handler "a" is
    // recorded.
    EXPECT_THAT(TakeCalls(), ElementsAre("P1.Configure", "P1.Run"));
}

TEST_F(AppHostTest, StartsAgainAfterFailedAndSlowStart) {
    // Each start uses a new builder and a new plugin, and the name of the handler tells the hosts
    // apart.
    const auto start = [](const std::string& handler) {
        const auto builder = AppHost::CreateDefault();
        builder->AddPlugin(std::make_shared<Plugin<1>>(AppHostLayer::Application));
        return AppHostBuilderExtension::BuildAndRunAsync(*builder, std::make_shared<Handler>(handler));
    };
    failing = "P1.Run";
    ExpectLog("P1.Run is broken");
    start("failed");
    Run(1);
    failing.clear();
    // A failed start leaves its host attached, so it has to be detached before the next one.
    AppHost::DetachAppHost(AppHost::Instance());
    const Task<> slow = start("slow");
    // P1 is still running for the slow host here. Detaching cancels its start, so it can't launch
    // its handler later beside the last host.
    AppHost::DetachAppHost(AppHost::Instance());
    start("last");
    Run(1);
    EXPECT_EQ(slow.Status(), TaskStatus::Cancelled);

    TakeCalls();
    Program::SetMinimised(true);
    Host()->ProcessAppQuit();
    // The handlers of the two detached hosts hear nothing. There is one pause, since the host was
    // already paused when it quit.
    EXPECT_THAT(TakeCalls(), ElementsAre("last.Pause", "last.Quit"));
    EXPECT_FALSE(AppHost::Instance());
}

TEST_F(AppHostTest, AllowsOneHostAtATime) {
    Launch();
    const auto second = std::make_shared<CommonAppHostDummy>(
        CommonAppHost::Parts{std::make_shared<Ioc::ServiceContainer>(), std::make_shared<Ioc::EventAggregator>(),
                             std::make_shared<AppLifecycleDispatcher>(), std::make_shared<AppHostPluginsHub>()});
    // Attaching the host that is already attached is accepted, while another host is refused.
    AppHost::AttachAppHost(AppHost::Instance());
    EXPECT_THROW(second->RunAsync().Result(), InvalidOperationError);
    // Detaching a host that isn't attached logs a message and leaves the attached one in place.
    AppHost::DetachAppHost(second);
    EXPECT_THAT(log, testing::Contains("Failed to detach application host because it is not attached."));

    Host()->ProcessAppQuit();
    // The refused host isn't spoilt by its first attempt and can run once the place is free.
    second->RunAsync().Result();
    EXPECT_EQ(AppHost::Instance(), second);
}

TEST_F(AppHostTest, AllowsReplacingOnlyEmptyContainerAndEvents) {
    CommonAppHostBuilder fresh;
    const auto container = std::make_shared<Ioc::ServiceContainer>();
    // A null plugin is accepted and doesn't prevent the build.
    fresh.SetServiceContainer(container).AddPlugin(nullptr);
    EXPECT_EQ(&fresh.ServiceContainer(), container.get());
    fresh.Build();
    // After the build even the same container is refused, and the builder can't build twice.
    EXPECT_THROW(fresh.SetServiceContainer(container), InvalidOperationError);
    EXPECT_THROW(fresh.Build(), Error);

    const auto handler = [](const Ioc::IEvent&) { return Task<>::Completed(); };
    // An aggregator without subscribers can still be replaced after the build. The subscriber
    // added next rules that out, as replacing the aggregator would lose it.
    fresh.SetEventAggregator(std::make_shared<Ioc::EventAggregator>());
    fresh.EventAggregator().AddSubscriber<Ioc::IEvent>(handler);
    EXPECT_THROW(fresh.SetEventAggregator(nullptr), InvalidOperationError);
}
