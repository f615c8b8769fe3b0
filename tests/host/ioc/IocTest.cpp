#include "host/ioc/Ioc.h"

#include <gtest/gtest.h>

using namespace Modules::Vessik::Ioc;

namespace {

struct Opened : IEvent {};
struct OpenedTwice : Opened {
    using BaseEvent = Opened;
};
struct Watcher : Engine::Object, IEventSubscriber<Opened> {
    int heard = 0;
    Engine::Task<> OnHandleEventAsync(const Opened&) override { return ++heard, Engine::Task<>::Completed(); }
};

}  // namespace

TEST(HostEvents, WholeObjectsHearDerivedEventsToo) {
    Watcher whole, typed;
    EventAggregator host;
    host.AddSubscriber(&whole);
    host.AddSubscriber<Opened>(&typed);
    host.PublishEventAsync(OpenedTwice());
    EXPECT_EQ(whole.heard, 1);
    EXPECT_EQ(typed.heard, 0);

    Foundation::Ioc::EventAggregator framework;
    framework.AddSubscriber(&whole);
    framework.PublishEventAsync(OpenedTwice());
    EXPECT_EQ(whole.heard, 1);
}
