#pragma once
#include <functional>

#include "host/lifecycle/AppHostLayer.h"

namespace Modules::Vessik {

/// Whoever is told when the application starts, comes back, goes to the background and ends.
class IAppLifecycleHandler {
public:
    virtual ~IAppLifecycleHandler() = default;
    virtual void OnAppLaunch() {}
    virtual void OnAppResume() {}
    virtual void OnAppPause() {}
    virtual void OnAppQuit() {}
};
using AppLifecycleHandlerPtr = std::shared_ptr<IAppLifecycleHandler>;

/// A handler with its place among the others: the deepest layer first, in a layer the lowest order first.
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
    /// -1 when x comes first, 1 when y does.
    static int Compare(const IAppLifecycleHandlerDescriptor& x, const IAppLifecycleHandlerDescriptor& y);
};

class IAppLifecycleDispatcher {
public:
    virtual ~IAppLifecycleDispatcher() = default;
    virtual int Count() const = 0;
    /// A handler that is there already keeps its place.
    virtual void Add(const AppLifecycleHandlerDescriptorPtr& descriptor) = 0;
    virtual void Remove(const AppLifecycleHandlerDescriptorPtr& descriptor) = 0;
    virtual void Remove(const IAppLifecycleHandler* handler) = 0;
    virtual bool Contains(const AppLifecycleHandlerDescriptorPtr& descriptor) const = 0;
    virtual bool Contains(const IAppLifecycleHandler* handler) const = 0;
    /// None when the handler is not there.
    virtual AppLifecycleHandlerDescriptorPtr TryGetDescriptor(const IAppLifecycleHandler* handler) const = 0;

    AppLifecycleHandlerDescriptorPtr Add(const AppLifecycleHandlerPtr& handler, AppHostLayer layer, int order = 0);
    AppLifecycleHandlerDescriptorPtr Add(const AppLifecycleHandlerPtr& handler, int order = 0) {
        return Add(handler, AppHostLayer::Application, order);
    }
};

/// Calls the handlers in their order or backwards. One may add and remove handlers while it is called; that
/// counts from the end of the walk on.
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

    /// An error ends the walk and reaches the caller.
    void EnumerateForward(const Action& action);
    void EnumerateBackward(const Action& action);
    /// Goes on after an error and leaves it in the list.
    void EnumerateBackwardSafely(const Action& action, std::vector<std::exception_ptr>& exceptions);

private:
    struct Walk;
    struct Change {
        AppLifecycleHandlerDescriptorPtr descriptor;
        bool isRemoval;
    };
    void Apply(const Change& change);

    std::vector<AppLifecycleHandlerDescriptorPtr> descriptors;  // sorted
    std::vector<Change> changes;                                // that wait for the end of the walk
    int walks = 0;
};

}  // namespace Modules::Vessik
