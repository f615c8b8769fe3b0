/*
 * Keeps a list of subscription tokens and hands each published event to them in order, collecting
 * the tasks of handlers that haven't finished. These are joined into one task that reports their
 * errors. A scope passes its subscriptions on to the aggregator and remembers the tokens, so that
 * Dispose can remove them together. Where both locks are held, the aggregator's is taken before
 * the scope's.
 */
#include "framework/events/EventAggregator.h"

#include <algorithm>

namespace Foundation::Ioc {

using namespace Engine;

// Compares with EqualsTo rather than by pointer, so a newly built descriptor finds the stored one
// that equals it.
static auto Find(const std::vector<SubscriptionTokenPtr>& list, const ISubscriptionToken& token) {
    return std::find_if(list.begin(), list.end(), [&](const SubscriptionTokenPtr& each) { return each->EqualsTo(token); });
}

static std::string TextOf(const std::vector<std::exception_ptr>& errors) {
    std::string text = "One or more errors occurred.";
    for (const std::exception_ptr& each : errors) {
        try {
            std::rethrow_exception(each);
        } catch (const std::exception& error) {
            text += std::string(" (") + error.what() + ")";
        }
    }
    return text;
}

// The base class is initialized before the member, so the text is built while the errors are still
// in the parameter.
AggregateError::AggregateError(std::vector<std::exception_ptr> errors, std::string message)
    : Error(message.empty() ? TextOf(errors) : std::move(message)), Errors(std::move(errors)) {}

/// Finishes when all tasks have. Fails with all their errors; if there are none, but one was cancelled, it counts as cancelled.
static Task<> Join(std::vector<Task<>> tasks) {
    std::vector<std::exception_ptr> errors;
    bool isCancelled = false;
    // The handlers have already been called by now, so this only waits. A failure is noted and the
    // loop goes on, so the result comes after the last task has ended.
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (const CancelledError&) {
            isCancelled = true;
        } catch (...) {
            errors.push_back(std::current_exception());
        }
    }
    // A single error is rethrown as it is, so callers can catch it by its own type. Errors outrank
    // cancellation: one failed and one cancelled task give the failure.
    if (errors.size() == 1) std::rethrow_exception(errors.front());
    if (!errors.empty()) throw AggregateError(std::move(errors));
    if (isCancelled) throw CancelledError("A handler was cancelled");
}

// ---- whole objects

bool ComplexSubscriberDescriptor::EqualsTo(const ISubscriptionToken& other) const {
    const auto* same = dynamic_cast<const ComplexSubscriberDescriptor*>(&other);
    // The flag withBaseEvents needn't be compared, since Describe gives the same value to all
    // descriptors of one aggregator.
    return same && same->subscriber.Life() == subscriber.Life();
}

Task<> ComplexSubscriberDescriptor::PublishEventAsync(const Publication& publication) const {
    if (!subscriber) return {};
    return publication.deliver(*subscriber, publication.event.get(), withBaseEvents);
}

// ---- the aggregator

SubscriptionTokenPtr EventAggregatorBase::Describe(Object* subscriber) const {
    return std::make_shared<ComplexSubscriberDescriptor>(subscriber, objectsGetDerivedEvents);
}

SubscriptionTokenPtr EventAggregatorBase::Add(SubscriptionTokenPtr descriptor) {
    std::lock_guard lock(mutex);
    // Adding an equal subscription twice leaves one entry, so a single removal ends it for both
    // callers. The second caller's descriptor still works for that, as Remove looks for an equal
    // one.
    if (Find(subscribers, *descriptor) == subscribers.end()) subscribers.push_back(descriptor), ++count;
    return descriptor;
}

bool EventAggregatorBase::Remove(const ISubscriptionToken& descriptor) {
    std::lock_guard lock(mutex);
    const auto found = Find(subscribers, descriptor);
    if (found == subscribers.end()) return false;
    subscribers.erase(found);
    --count;
    return true;
}

Task<> EventAggregatorBase::Publish(const Publication& publication) {
    std::vector<Task<>> tasks;
    {
        // Stays locked while the handlers are called. The mutex is recursive, so a handler can
        // subscribe or unsubscribe on this thread without a deadlock.
        std::lock_guard lock(mutex);
        if (subscribers.empty()) return Task<>::Completed();
        // Iterates over a copy, because a handler that changes the list would invalidate the
        // iterators. The copy also keeps a descriptor alive if it is removed during its own call.
        const std::vector<SubscriptionTokenPtr> current = subscribers;
        for (const SubscriptionTokenPtr& each : current) {
            Task<> task = each->PublishEventAsync(publication);
            // Tasks that have already succeeded needn't be awaited.
            if (task.IsEmpty() || task.Status() == TaskStatus::Succeeded) continue;
            task.Then([event = publication.event] {});  // keeps it until then
            tasks.push_back(std::move(task));
        }
    }
    // The lock is released by now, so waiting for slow tasks doesn't block other threads.
    return tasks.empty() ? Task<>::Completed() : Join(std::move(tasks));
}

std::shared_ptr<IEventAggregatorScope> EventAggregatorBase::CreateScope() { return std::make_shared<EventAggregatorScope>(*this); }

// ---- scopes

SubscriptionTokenPtr EventAggregatorScope::Describe(Object* subscriber) const { return eventAggregator->Describe(subscriber); }

SubscriptionTokenPtr EventAggregatorScope::Add(SubscriptionTokenPtr descriptor) {
    // Called before the scope's own lock is taken: holding that one while waiting for the
    // aggregator's could deadlock with a handler that uses this scope.
    descriptor = eventAggregator->Add(std::move(descriptor));
    std::lock_guard lock(mutex);
    // Also records a subscription that the aggregator already had, so Dispose ends that one too.
    if (Find(tokens, *descriptor) == tokens.end()) tokens.push_back(descriptor);
    return descriptor;
}

bool EventAggregatorScope::Remove(const ISubscriptionToken& descriptor) {
    const bool isRemoved = eventAggregator->Remove(descriptor);
    std::lock_guard lock(mutex);
    if (const auto found = Find(tokens, descriptor); found != tokens.end()) tokens.erase(found);
    return isRemoved;
}

void EventAggregatorScope::Dispose() {
    std::unique_lock lock(mutex);
    // Taking the tokens out first means that a second Dispose finds nothing to remove.
    const std::vector<SubscriptionTokenPtr> ended = std::exchange(tokens, {});
    lock.unlock();  // a handler that uses this scope on another thread holds the aggregator's lock already
    if (EventAggregatorBase* aggregator = eventAggregator) {
        std::lock_guard aggregatorLock(aggregator->mutex);  // an event reaches either all of them or none
        // Remove locks the same mutex again, which works because it is recursive.
        for (const SubscriptionTokenPtr& token : ended) aggregator->Remove(*token);
    }
}

}  // namespace Foundation::Ioc
