#pragma once
#include <functional>

#include "host/lifecycle/AppHostLayer.h"

namespace Modules::Vessik {

/// Notified when the application launches, resumes, pauses and quits.
class IAppLifecycleHandler {
public:
    virtual ~IAppLifecycleHandler() = default;
    virtual void OnAppLaunch() {}
    virtual void OnAppResume() {}
    virtual void OnAppPause() {}
    virtual void OnAppQuit() {}
};
using AppLifecycleHandlerPtr = std::shared_ptr<IAppLifecycleHandler>;

/// A handler with its position: innermost layer first, then lowest order.
class IAppLifecycleHandlerDescriptor {
public:
    virtual ~IAppLifecycleHandlerDescriptor() = default;
    virtual const AppLifecycleHandlerPtr& Handler() const = 0;
    virtual AppHostLayer Layer() const = 0;
    virtual int Order() const = 0;
};
using AppLifecycleHandlerDescriptorPtr = std::shared_ptr<const IAppLifecycleHandlerDescriptor>;

class AppLifecycleHandlerDescriptor final : public IAppLifecycleHandlerDescriptor {
public:
    AppLifecycleHandlerDescriptor(AppLifecycleHandlerPtr handler, AppHostLayer layer, int order)
        : handler(std::move(handler)), layer(layer), order(order) {}
    const AppLifecycleHandlerPtr& Handler() const override { return handler; }
    AppHostLayer Layer() const override { return layer; }
    int Order() const override { return order; }

private:
    AppLifecycleHandlerPtr handler;
    AppHostLayer layer;
    int order;
};

class AppLifecycleHandlerDescriptorComparer {
public:
    /// -1 if x comes first, 1 if y does.
    static int Compare(const IAppLifecycleHandlerDescriptor& x, const IAppLifecycleHandlerDescriptor& y);
};

class IAppLifecycleDispatcher {
public:
    virtual ~IAppLifecycleDispatcher() = default;
    virtual int Count() const = 0;
    /// No-op if the handler is already registered.
    virtual void Add(const AppLifecycleHandlerDescriptorPtr& descriptor) = 0;
    virtual void Remove(const AppLifecycleHandlerDescriptorPtr& descriptor) = 0;
    virtual void Remove(const IAppLifecycleHandler* handler) = 0;
    virtual bool Contains(const AppLifecycleHandlerDescriptorPtr& descriptor) const = 0;
    virtual bool Contains(const IAppLifecycleHandler* handler) const = 0;
    /// Null if the handler isn't registered.
    virtual AppLifecycleHandlerDescriptorPtr TryGetDescriptor(const IAppLifecycleHandler* handler) const = 0;

    AppLifecycleHandlerDescriptorPtr Add(const AppLifecycleHandlerPtr& handler, AppHostLayer layer, int order = 0);
    AppLifecycleHandlerDescriptorPtr Add(const AppLifecycleHandlerPtr& handler, int order = 0) {
        return Add(handler, AppHostLayer::Application, order);
    }
};

/// Calls the handlers forwards or backwards. Handlers may be added and removed during the calls; that takes
/// effect afterwards.
class AppLifecycleDispatcher final : public IAppLifecycleDispatcher {
public:
    using Action = std::function<void(IAppLifecycleHandler&)>;

    int Count() const override { return static_cast<int>(descriptors.size()); }
    using IAppLifecycleDispatcher::Add;
    void Add(const AppLifecycleHandlerDescriptorPtr& descriptor) override;
    void Remove(const AppLifecycleHandlerDescriptorPtr& descriptor) override;
    void Remove(const IAppLifecycleHandler* handler) override;
    bool Contains(const AppLifecycleHandlerDescriptorPtr& descriptor) const override;
    bool Contains(const IAppLifecycleHandler* handler) const override { return TryGetDescriptor(handler) != nullptr; }
    AppLifecycleHandlerDescriptorPtr TryGetDescriptor(const IAppLifecycleHandler* handler) const override;

    /// Defers changes until the matching EndEnumerate, which applies removals first. The methods below call both.
    void BeginEnumerate() { ++activeIterations; }
    void EndEnumerate();
    /// An exception stops the iteration and propagates.
    void EnumerateForward(const Action& action);
    void EnumerateBackward(const Action& action);
    /// Continues after exceptions and collects them in the list.
    void EnumerateBackwardSafely(const Action& action, std::vector<std::exception_ptr>& exceptions);

private:
    struct Iteration;
    struct Change {
        AppLifecycleHandlerDescriptorPtr descriptor;
        bool isRemoval;
    };
    void Apply(const Change& change);

    std::vector<AppLifecycleHandlerDescriptorPtr> descriptors;  // sorted
    std::vector<Change> changes;                                // deferred until the iteration ends
    int activeIterations = 0;
};

}  // namespace Modules::Vessik
