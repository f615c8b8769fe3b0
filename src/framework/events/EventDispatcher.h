#pragma once
#include "framework/events/EventAggregator.h"

namespace Modules::General {

using Foundation::Ioc::IEvent;
using Foundation::Ioc::SubscriptionTokenPtr;

/// The event bus of the framework; the game has its own. Handlers run before Dispatch returns. A subscription ends
/// when it is unsubscribed, or when the object whose method it calls is destroyed. Only unsubscribing
/// frees its memory, so components that come and go should do that in OnDisable.
class EventDispatcher {
public:
    template <class T>
    static SubscriptionTokenPtr Subscribe(Engine::Delegate<void(const T&)> callback) {
        return Aggregator().AddSubscriber<T>([callback = std::move(callback)](const T& evt) {
            callback(evt);
            return Engine::Task<>();
        });
    }
    template <class T, class Receiver, class Method>
    static SubscriptionTokenPtr Subscribe(Receiver* receiver, Method method) {
        return Subscribe<T>(Engine::Delegate<void(const T&)>(receiver, method));
    }
    template <class T>
    static void Dispatch(const T& evt) {
        Aggregator().PublishEventAsync(evt);
    }
    /// No-op if the subscription has already ended.
    static void Unsubscribe(const SubscriptionTokenPtr& token) { Aggregator().RemoveSubscriber(token); }

private:
    static Foundation::Ioc::EventAggregator& Aggregator();
};

}  // namespace Modules::General
