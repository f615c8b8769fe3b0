/*
 * Checks the two collections behind the application host: the hub, which groups plugins into
 * chunks by layer, and the dispatcher, which calls lifecycle handlers forward or backward. Both
 * sort by layer, whatever the order of adding. The fixture's handlers write their names to a
 * shared list, from which the tests read the order of calls.
 */
#include <gmock/gmock.h>

#include "engine/base/Reflect.h"
#include "host/lifecycle/AppHostPluginsHub.h"
#include "host/lifecycle/AppLifecycleDispatcher.h"

using namespace Modules::Vessik;
using testing::ElementsAre;

namespace {

// The hub tells plugins apart by class, so each N counts as a different plugin.
template <int N>
struct Plugin : Engine::Object, IAppHostPlugin {
    explicit Plugin(AppHostLayer layer = AppHostLayer::Application) : layer(layer) {}
    AppHostLayer layer;
    AppHostLayer Layer() const override { return layer; }
    void Setup(IAppHostBuilder&) override {}
    Engine::Task<> ConfigureAsync(IAppHost&) override { return Engine::Task<>::Completed(); }
    Engine::Task<> RunAsync(IAppHost&) override { return Engine::Task<>::Completed(); }
    REFLECT(Plugin, Engine::Object)
};
using A = Plugin<1>;
using B = Plugin<2>;
using C = Plugin<3>;
using D = Plugin<4>;

struct Handler : IAppLifecycleHandler {
    explicit Handler(std::string name, std::vector<std::string>& calls) : name(std::move(name)), calls(calls) {}
    std::string name;
    // Refers to the list of the fixture, which has to outlive the handler.
    std::vector<std::string>& calls;
    std::function<void()> action;
    void OnAppLaunch() override {
        calls.push_back(name);
        // The action is taken out before it runs, so it runs once even if it throws or the handler
        // is launched again.
        if (const auto once = std::exchange(action, {})) once();
    }
};

class Lifecycle : public testing::Test {
protected:
    std::vector<std::string> calls;
    AppLifecycleDispatcher dispatcher;
    std::shared_ptr<Handler> Add(const std::string& name, AppHostLayer layer, int order) {
        auto handler = std::make_shared<Handler>(name, calls);
        // The qualified name selects the overload of the interface, which takes a layer and an
        // order.
        dispatcher.IAppLifecycleDispatcher::Add(handler, layer, order);
        return handler;
    }
    // Starts with an empty list, so the result holds the calls of this enumeration alone.
    std::vector<std::string> Forward() {
        calls.clear();
        dispatcher.EnumerateForward(&IAppLifecycleHandler::OnAppLaunch);
        return calls;
    }
};

}  // namespace

TEST(AppHostPluginsHub, KeepsOnePluginPerClassSortedByLayer) {
    AppHostPluginsHub hub;
    const auto a = std::make_shared<A>(), duplicate = std::make_shared<A>();
    const auto b = std::make_shared<B>(AppHostLayer::Internal);
    const auto c = std::make_shared<C>(AppHostLayer::PostInternal);
    const auto d = std::make_shared<D>(AppHostLayer::Internal);
    // The null at the end is ignored. The second instance of A below is an error.
    for (const AppHostPluginPtr& each : std::vector<AppHostPluginPtr>{a, b, c, d, nullptr}) hub.AddPlugin(each);
    EXPECT_THROW(hub.AddPlugin(duplicate), Engine::InvalidOperationError);

    std::vector<IAppHostPlugin*> order;
    for (const auto& chunk : hub.Chunks())
        for (const auto& plugin : chunk.Plugins()) order.push_back(plugin.get());
    // Within the Internal layer b stays before d, as they were added. The first plugin added comes
    // last because of its layer.
    EXPECT_THAT(order, ElementsAre(b.get(), d.get(), c.get(), a.get()));

    EXPECT_FALSE(hub.RemovePlugin(duplicate));  // not the instance that was added
    // Removing by instance compares the pointer and not just the class, so the original is still
    // there.
    EXPECT_EQ(hub.GetPlugin<A>(), a);
    EXPECT_TRUE(hub.RemovePlugin<C>());
    EXPECT_FALSE(hub.RemovePlugin<C>());
    // A chunk disappears together with its last plugin.
    EXPECT_FALSE(hub.ContainsChunk(AppHostLayer::PostInternal));
    EXPECT_EQ(hub.GetChunk(AppHostLayer::Internal)->Count(), 2);
}

TEST_F(Lifecycle, CallsHandlersByLayerAndOrder) {
    Add("late", AppHostLayer::Application, 5);
    const auto deep = Add("deep", AppHostLayer::Internal, 0);
    Add("early", AppHostLayer::Application, -1);
    dispatcher.IAppLifecycleDispatcher::Add(deep, 99);  // no-op: already added
    // The layer counts before the order: "deep" with 0 precedes "early" with -1. The ignored
    // second Add didn't move it to 99 either.
    EXPECT_THAT(Forward(), ElementsAre("deep", "early", "late"));
    calls.clear();
    dispatcher.EnumerateBackward([](IAppLifecycleHandler& each) { each.OnAppLaunch(); });
    EXPECT_THAT(calls, ElementsAre("late", "early", "deep"));
}

TEST_F(Lifecycle, AppliesChangesAfterEnumeration) {
    const auto first = Add("first", AppHostLayer::Internal, 0), last = Add("last", AppHostLayer::Application, 0);
    // Changes the handlers during the enumeration. The current pass still calls "last" and leaves
    // out "new", and the changes show in the next pass.
    first->action = [&] {
        Add("new", AppHostLayer::PreApplication, 0);
        dispatcher.Remove(last.get());
    };
    EXPECT_THAT(Forward(), ElementsAre("first", "last"));
    EXPECT_THAT(Forward(), ElementsAre("first", "new"));

    // The removal is requested before the exception. It must not be lost or remain pending when
    // the enumeration ends early.
    first->action = [&] {
        dispatcher.Remove(first.get());
        throw Engine::Error("broken");
    };
    EXPECT_THROW(Forward(), Engine::Error);
    EXPECT_THAT(Forward(), ElementsAre("new"));  // also after an enumeration that threw
}
