#pragma once
#include <atomic>
#include <mutex>

#include "engine/base/Delegate.h"
#include "engine/base/Task.h"
#include "engine/base/TypeInfo.h"
#include "framework/ioc/IServiceProvider.h"

namespace Foundation::Ioc {

/// Base class of publishable events. An event derived from another one declares: using BaseEvent = Other;
class IEvent {
public:
    virtual ~IEvent() = default;
};

template <class T>
class IEventSubscriber {
    static_assert(std::is_base_of_v<IEvent, T>);

public:
    virtual ~IEventSubscriber() = default;
    virtual Engine::Task<> OnHandleEventAsync(const T& evt) = 0;
};

template <class T>
using EventFunction = Engine::Delegate<Engine::Task<>(const T&)>;

/// Thrown if several handlers have failed.
class AggregateError final : public Engine::Error {
public:
    /// Without a message it lists the messages of all errors.
    explicit AggregateError(std::vector<std::exception_ptr> errors, std::string message = {});
    const std::vector<std::exception_ptr> Errors;
};

/// An event being published, without its type.
struct Publication {
    const TypeInfo& type;
    std::shared_ptr<const void> event;
    /// Calls the subscriber's handler for this event; returns an empty task if it has none.
    Engine::Task<> (*deliver)(Engine::Object& subscriber, const void* event, bool withBaseEvents);
};

/// A subscription. Two tokens are equal if they subscribe the same object in the same way.
class ISubscriptionToken {
public:
    virtual ~ISubscriptionToken() = default;
    virtual bool EqualsTo(const ISubscriptionToken& other) const = 0;
    /// Returns an empty task if the subscriber doesn't handle the event or has been destroyed.
    virtual Engine::Task<> PublishEventAsync(const Publication& publication) const = 0;
};
using SubscriptionTokenPtr = std::shared_ptr<ISubscriptionToken>;

/// A handler object for one event type.
template <class TEvent>
class SimpleSubscriberDescriptor final : public ISubscriptionToken {
public:
    explicit SimpleSubscriberDescriptor(IEventSubscriber<TEvent>* subscriber) : subscriber(subscriber) {}
    bool EqualsTo(const ISubscriptionToken& other) const override {
        const auto* same = dynamic_cast<const SimpleSubscriberDescriptor*>(&other);
        return same && same->subscriber.Life() == subscriber.Life();
    }
    Engine::Task<> PublishEventAsync(const Publication& publication) const override {
        if (&publication.type != &TypeOf<TEvent>() || !subscriber) return {};
        return subscriber->OnHandleEventAsync(*static_cast<const TEvent*>(publication.event.get()));
    }

private:
    Engine::Ref<IEventSubscriber<TEvent>> subscriber;
};

template <class TEvent>
class DelegateSubscriberDescriptor final : public ISubscriptionToken {
    static_assert(std::is_base_of_v<IEvent, TEvent>);

public:
    explicit DelegateSubscriberDescriptor(EventFunction<TEvent> subscriber) : subscriber(std::move(subscriber)) {}
    bool EqualsTo(const ISubscriptionToken& other) const override {
        const auto* same = dynamic_cast<const DelegateSubscriberDescriptor*>(&other);
        return same && same->subscriber == subscriber;
    }
    Engine::Task<> PublishEventAsync(const Publication& publication) const override {
        if (&publication.type != &TypeOf<TEvent>()) return {};
        return subscriber(*static_cast<const TEvent*>(publication.event.get()));
    }

private:
    EventFunction<TEvent> subscriber;
};

/// An object that receives every event it has a handler for.
class ComplexSubscriberDescriptor final : public ISubscriptionToken {
public:
    ComplexSubscriberDescriptor(Engine::Object* subscriber, bool withBaseEvents) : subscriber(subscriber), withBaseEvents(withBaseEvents) {}
    bool EqualsTo(const ISubscriptionToken& other) const override;
    Engine::Task<> PublishEventAsync(const Publication& publication) const override;

private:
    Engine::Ref<Engine::Object> subscriber;
    bool withBaseEvents;
};

/// The subscriptions. Adding the same subscriber again in the same way has no effect.
class ISubscribersCollection {
public:
    virtual ~ISubscribersCollection() = default;
    virtual int SubscribersCount() const = 0;

    /// Returns a token for removal; null if there is no subscriber.
    template <class T>
    SubscriptionTokenPtr AddSubscriber(IEventSubscriber<T>* subscriber) {
        return subscriber ? Add(std::make_shared<SimpleSubscriberDescriptor<T>>(subscriber)) : nullptr;
    }
    template <class T>
    SubscriptionTokenPtr AddSubscriber(EventFunction<T> subscriber) {
        return subscriber ? Add(std::make_shared<DelegateSubscriberDescriptor<T>>(std::move(subscriber))) : nullptr;
    }
    SubscriptionTokenPtr AddSubscriber(Engine::Object* subscriber) { return subscriber ? Add(Describe(subscriber)) : nullptr; }

    /// False if there was nothing to remove.
    bool RemoveSubscriber(const SubscriptionTokenPtr& token) { return token && Remove(*token); }
    template <class T>
    bool RemoveSubscriber(IEventSubscriber<T>* subscriber) {
        return subscriber && Remove(SimpleSubscriberDescriptor<T>(subscriber));
    }
    template <class T>
    bool RemoveSubscriber(EventFunction<T> subscriber) {
        return subscriber && Remove(DelegateSubscriberDescriptor<T>(std::move(subscriber)));
    }
    bool RemoveSubscriber(Engine::Object* subscriber) { return subscriber && Remove(*Describe(subscriber)); }

protected:
    friend class EventAggregatorScope;
    virtual SubscriptionTokenPtr Describe(Engine::Object* subscriber) const = 0;
    virtual SubscriptionTokenPtr Add(SubscriptionTokenPtr descriptor) = 0;
    virtual bool Remove(const ISubscriptionToken& descriptor) = 0;
};

/// A group of subscriptions that end together.
class IEventAggregatorScope : public ISubscribersCollection, public IDisposable {};

class IEventAggregator : public ISubscribersCollection {
public:
    /// Calls all subscribers before it returns; the task finishes when all of theirs have. Subscribers are
    /// selected by T, not by the event's dynamic type. An exception thrown by a handler skips the remaining ones.
    template <class T>
    Engine::Task<> PublishEventAsync(const T& evt) {
        static_assert(std::is_base_of_v<IEvent, T>);
        return Publish({TypeOf<T>(), Keep(evt), &Deliver<T>});
    }
    virtual std::shared_ptr<IEventAggregatorScope> CreateScope() = 0;

protected:
    virtual Engine::Task<> Publish(const Publication& publication) = 0;

private:
    /// A copy, since the caller's event may be destroyed before the last handler has finished. Events published as their
    /// base class aren't copied.
    template <class T>
    static std::shared_ptr<const void> Keep(const T& evt) {
        if constexpr (std::is_copy_constructible_v<T>)
            if (typeid(evt) == typeid(T)) return std::make_shared<const T>(evt);
        return {std::shared_ptr<void>(), &evt};
    }
    template <class T>
    static Engine::Task<> Deliver(Engine::Object& subscriber, const void* event, bool withBaseEvents) {
        if (auto* handler = dynamic_cast<IEventSubscriber<T>*>(&subscriber))
            return handler->OnHandleEventAsync(*static_cast<const T*>(event));
        if constexpr (requires { typename T::BaseEvent; }) {
            using Base = typename T::BaseEvent;
            if (withBaseEvents) return Deliver<Base>(subscriber, static_cast<const Base*>(static_cast<const T*>(event)), true);
        }
        return {};
    }
};

/// Delivers events by type, on the publishing thread; thread-safe. Handlers run under its lock, so they must not wait
/// for another thread that uses it. They may subscribe and unsubscribe; that takes effect with the next event.
class EventAggregatorBase : public Engine::Object, public IEventAggregator {
public:
    int SubscribersCount() const override { return count; }
    std::shared_ptr<IEventAggregatorScope> CreateScope() override;

protected:
    explicit EventAggregatorBase(bool objectsGetDerivedEvents) : objectsGetDerivedEvents(objectsGetDerivedEvents) {}
    SubscriptionTokenPtr Describe(Engine::Object* subscriber) const override;
    SubscriptionTokenPtr Add(SubscriptionTokenPtr descriptor) override;
    bool Remove(const ISubscriptionToken& descriptor) override;
    Engine::Task<> Publish(const Publication& publication) override;

private:
    friend class EventAggregatorScope;
    std::recursive_mutex mutex;
    std::vector<SubscriptionTokenPtr> subscribers;  // in order of subscription
    std::atomic<int> count{0};                      // their number, readable without the lock
    const bool objectsGetDerivedEvents;
};

/// If true, objects that handle a base event also receive derived ones.
template <bool ObjectsGetDerivedEvents>
class BasicEventAggregator final : public EventAggregatorBase {
public:
    BasicEventAggregator() : EventAggregatorBase(ObjectsGetDerivedEvents) {}
};
using EventAggregator = BasicEventAggregator<false>;

class EventAggregatorScope final : public IEventAggregatorScope {
public:
    explicit EventAggregatorScope(EventAggregatorBase& eventAggregator) : eventAggregator(&eventAggregator) {}
    int SubscribersCount() const override { return static_cast<int>(tokens.size()); }
    void Dispose() override;

protected:
    SubscriptionTokenPtr Describe(Engine::Object* subscriber) const override;
    SubscriptionTokenPtr Add(SubscriptionTokenPtr descriptor) override;
    bool Remove(const ISubscriptionToken& descriptor) override;

private:
    Engine::Ref<EventAggregatorBase> eventAggregator;
    std::recursive_mutex mutex;
    std::vector<SubscriptionTokenPtr> tokens;
};

}  // namespace Foundation::Ioc
