/*
 * Publishes a derived event to a subscriber of its base event and compares the host's aggregator
 * with the framework's. The host's delivers it if the subscriber was added without a type.
 */
#include "host/ioc/Ioc.h"

#include <gtest/gtest.h>

using namespace Modules::Vessik::Ioc;

namespace {

struct Opened : IEvent {};
struct OpenedTwice : Opened {
    using BaseEvent = Opened;
};
struct Watcher : Engine::Object, IEventSubscriber<Opened> {
    int received = 0;
    Engine::Task<> OnHandleEventAsync(const Opened&) override { return ++received, Engine::Task<>::Completed(); }
};

}  // namespace

TEST(HostEvents, UntypedSubscribersReceiveDerivedEvents) {
    Watcher untyped, typed;
    Modules::Vessik::Ioc::EventAggregator host;
    host.AddSubscriber(&untyped);
    host.AddSubscriber<Opened>(&typed);
    host.PublishEventAsync(OpenedTwice());
    EXPECT_EQ(untyped.received, 1);
    // A subscriber added for Opened itself doesn't get OpenedTwice.
    EXPECT_EQ(typed.received, 0);

    Foundation::Ioc::EventAggregator framework;
    framework.AddSubscriber(&untyped);
    framework.PublishEventAsync(OpenedTwice());
    // Still 1 from the host, so the framework delivered nothing.
    EXPECT_EQ(untyped.received, 1);
}
