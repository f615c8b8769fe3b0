#include "host/lifecycle/AppLifecycleDispatcher.h"

#include <algorithm>
#include <utility>

namespace Modules::Vessik {

int AppLifecycleHandlerDescriptorComparer::Compare(const IAppLifecycleHandlerDescriptor& x, const IAppLifecycleHandlerDescriptor& y) {
    if (x.Layer() != y.Layer()) return x.Layer() > y.Layer() ? -1 : 1;
    if (x.Order() != y.Order()) return x.Order() < y.Order() ? -1 : 1;
    return 0;
}

AppLifecycleHandlerDescriptorPtr IAppLifecycleDispatcher::Add(const AppLifecycleHandlerPtr& handler, AppHostLayer layer, int order) {
    auto descriptor = std::make_shared<const AppLifecycleHandlerDescriptor>(handler, layer, order);
    Add(descriptor);
    return descriptor;
}

void AppLifecycleDispatcher::EndEnumerate() {
    if (--activeIterations != 0) return;
    std::vector<Change> deferred = std::exchange(changes, {});
    std::stable_partition(deferred.begin(), deferred.end(), [](const Change& each) { return each.isRemoval; });
    for (const Change& each : deferred) Apply(each);
}

struct AppLifecycleDispatcher::Iteration {
    explicit Iteration(AppLifecycleDispatcher& dispatcher) : dispatcher(dispatcher) { dispatcher.BeginEnumerate(); }
    Iteration(const Iteration&) = delete;
    ~Iteration() { dispatcher.EndEnumerate(); }
    AppLifecycleDispatcher& dispatcher;
};

void AppLifecycleDispatcher::Apply(const Change& change) {
    if (change.isRemoval) {
        std::erase(descriptors, change.descriptor);
    } else if (!Contains(change.descriptor->Handler().get())) {
        const auto isBefore = [](const auto& x, const auto& y) { return AppLifecycleHandlerDescriptorComparer::Compare(*x, *y) < 0; };
        descriptors.insert(std::upper_bound(descriptors.begin(), descriptors.end(), change.descriptor, isBefore), change.descriptor);
    }
}

void AppLifecycleDispatcher::Add(const AppLifecycleHandlerDescriptorPtr& descriptor) {
    if (!descriptor || !descriptor->Handler()) throw Engine::ArgumentNullError("descriptor");
    if (activeIterations != 0) changes.push_back({descriptor, false});
    else Apply({descriptor, false});
}

void AppLifecycleDispatcher::Remove(const AppLifecycleHandlerDescriptorPtr& descriptor) {
    if (activeIterations != 0) changes.push_back({descriptor, true});
    else Apply({descriptor, true});
}

void AppLifecycleDispatcher::Remove(const IAppLifecycleHandler* handler) {
    if (const auto descriptor = TryGetDescriptor(handler)) Remove(descriptor);
}

bool AppLifecycleDispatcher::Contains(const AppLifecycleHandlerDescriptorPtr& descriptor) const {
    return std::find(descriptors.begin(), descriptors.end(), descriptor) != descriptors.end();
}

AppLifecycleHandlerDescriptorPtr AppLifecycleDispatcher::TryGetDescriptor(const IAppLifecycleHandler* handler) const {
    const auto found =
        std::find_if(descriptors.begin(), descriptors.end(), [&](const auto& each) { return each->Handler().get() == handler; });
    return found != descriptors.end() ? *found : nullptr;
}

void AppLifecycleDispatcher::EnumerateForward(const Action& action) {
    const Iteration iteration(*this);
    if (action)
        for (const auto& each : descriptors) action(*each->Handler());
}

void AppLifecycleDispatcher::EnumerateBackward(const Action& action) {
    const Iteration iteration(*this);
    if (action)
        for (auto each = descriptors.rbegin(); each != descriptors.rend(); ++each) action(*(*each)->Handler());
}

void AppLifecycleDispatcher::EnumerateBackwardSafely(const Action& action, std::vector<std::exception_ptr>& exceptions) {
    if (!action) return;
    EnumerateBackward([&](IAppLifecycleHandler& handler) {
        try {
            action(handler);
        } catch (...) {
            exceptions.push_back(std::current_exception());
        }
    });
}

}  // namespace Modules::Vessik
