/*
 * Publishes events to subscribers and checks who receives them, how subscriptions end and how
 * asynchronous handlers are awaited. Subscribers are either objects that implement handler
 * interfaces or plain callbacks for one event type, and adding one yields a token for removing it.
 * The aggregator tests create their own instance, while the dispatcher is used through static
 * functions, so its subscriptions are not tied to a local object.
 */
#include "framework/events/EventAggregator.h"

#include "engine/EngineTest.h"
#include "framework/events/EventDispatcher.h"

using namespace Foundation::Ioc;
using Engine::Task;
using Engine::TaskSource;
using Engine::TaskStatus;
using Modules::General::EventDispatcher;

namespace {

struct Hit : IEvent {
    int count = 0;
};
struct Missed : IEvent {};

// Handles both event types and appends one letter per call, so the string shows how often and in
// what order events arrived. The handlers return an empty task, which counts as completed.
struct Listener : Engine::Object, IEventSubscriber<Hit>, IEventSubscriber<Missed> {
    std::string received;
    Task<> OnHandleEventAsync(const Hit&) override { return received += "h", Task<>(); }
    Task<> OnHandleEventAsync(const Missed&) override { return received += "m", Task<>(); }
};

}  // namespace

TEST(EventAggregator, KeepsUntypedAndTypedSubscriptionsApart) {
    EventAggregator aggregator;
    Listener listener;
    EXPECT_EQ(aggregator.AddSubscriber(static_cast<Engine::Object*>(nullptr)), nullptr);
    // Adding the same object again creates no second subscription, but the typed one below is
    // separate, hence a count of 2.
    const SubscriptionTokenPtr first = aggregator.AddSubscriber(&listener), again = aggregator.AddSubscriber(&listener);
    aggregator.AddSubscriber<Hit>(&listener);
    EXPECT_EQ(aggregator.SubscribersCount(), 2);
    EXPECT_TRUE(aggregator.PublishEventAsync(Hit()).IsCompleted());
    aggregator.PublishEventAsync(Missed());
    // Hit arrives through both the untyped and the typed subscription, Missed through the untyped
    // one alone.
    EXPECT_EQ(listener.received, "hhm");

    EXPECT_TRUE(aggregator.RemoveSubscriber(again));
    // Both tokens stand for the same subscription, which the line above has already removed.
    EXPECT_FALSE(aggregator.RemoveSubscriber(first));
    // The typed subscription was for Hit, so there is none to remove for Missed.
    EXPECT_FALSE(aggregator.RemoveSubscriber<Missed>(&listener));
    EXPECT_TRUE(aggregator.RemoveSubscriber<Hit>(&listener));
    EXPECT_EQ(aggregator.SubscribersCount(), 0);
}

TEST(EventAggregator, DisposingScopeRemovesItsSubscriptions) {
    EventAggregator aggregator;
    Listener own, scoped;
    aggregator.AddSubscriber(&own);
    const auto scope = aggregator.CreateScope();
    scope->AddSubscriber(&scoped);
    scope->AddSubscriber<Hit>(&scoped);
    EXPECT_TRUE(scope->RemoveSubscriber<Hit>(&scoped));
    // The scope counts its own subscriptions and not the one added directly to the aggregator.
    // Disposing it leaves that one in place.
    EXPECT_EQ(scope->SubscribersCount(), 1);
    scope->Dispose();
    EXPECT_EQ(aggregator.SubscribersCount(), 1);
    aggregator.PublishEventAsync(Hit());
    EXPECT_EQ(own.received + scoped.received, "h");
}

TEST(EventAggregator, ReturnsOneTaskForAllHandlers) {
    EventAggregator aggregator;
    TaskSource<> first, second;
    aggregator.AddSubscriber<Hit>([&](const Hit&) { return first.GetTask(); });
    aggregator.AddSubscriber<Hit>([&](const Hit&) { return second.GetTask(); });
    const Task<> all = aggregator.PublishEventAsync(Hit());
    first.SetError(std::make_exception_ptr(Engine::Error("one")));
    // One failed handler does not finish the combined task. It waits for the second, so that both
    // errors can be reported together, in order of subscription.
    EXPECT_EQ(all.Status(), TaskStatus::Running);
    second.SetError(std::make_exception_ptr(Engine::Error("two")));
    try {
        all.Result();
        FAIL();
    } catch (const AggregateError& error) {
        EXPECT_EQ(error.Errors.size(), 2u);
        EXPECT_EQ(error.Message(), "One or more errors occurred. (one) (two)");
    }
}

TEST(EventAggregator, KeepsEventUntilHandlersHaveFinished) {
    EventAggregator aggregator;
    const TaskSource<> pause;
    int received = 0;
    // The handler suspends before reading the event, and a coroutine keeps a reference parameter
    // as a reference. The publisher changes its event to 0 meanwhile, so the handler sees 3 only
    // if the aggregator holds a copy until it finishes.
    aggregator.AddSubscriber<Hit>([&](const Hit& hit) -> Task<> {
        co_await pause.GetTask();
        received = hit.count;
    });
    Hit hit;
    hit.count = 3;
    aggregator.PublishEventAsync(hit);
    hit.count = 0;
    pause.SetResult();
    EXPECT_EQ(received, 3);
}

class EventDispatcherTest : public EngineTest {};

TEST_F(EventDispatcherTest, CallsSubscriptionsUntilUnsubscribed) {
    std::string received;
    const Engine::Delegate<void(const Hit&)> callback = [&](const Hit& hit) { received += std::to_string(hit.count); };
    const auto first = EventDispatcher::Subscribe<Hit>(callback);
    // The same callback may be subscribed twice and is then called twice.
    EventDispatcher::Subscribe<Hit>(callback);
    // Unsubscribing within the callback must not affect the other subscriptions.
    SubscriptionTokenPtr once;
    // The lambda captures the token variable by reference, because the token is assigned after the
    // lambda has been created.
    once = EventDispatcher::Subscribe<Hit>([&](const Hit&) { EventDispatcher::Unsubscribe(once); });
    EventDispatcher::Subscribe<Missed>([&](const Missed&) { received += "missed"; });
    Hit hit;
    hit.count = 1;
    EventDispatcher::Dispatch(hit);
    EventDispatcher::Unsubscribe(first);
    // Repeating this must do nothing; in particular, it must not remove the other subscription of
    // the same callback.
    EventDispatcher::Unsubscribe(first);
    hit.count = 2;
    EventDispatcher::Dispatch(hit);
    // The first dispatch adds "1" twice, the second adds "2" for the one callback left.
    EXPECT_EQ(received, "112");
}
