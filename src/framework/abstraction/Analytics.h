/*
 * Declares how events travel to analytics back ends. The manager is given its services by
 * Initialize and offers the same SendEvent by name as a single service does, plus a typed form
 * that addresses one service class. Settings supply the list of services, and the privacy
 * interface stands apart from the event path.
 */
#pragma once
#include "framework/abstraction/AbTest.h"
#include "framework/startup/IInitializable.h"

namespace Modules::General {
inline namespace Abstraction {

using EventParameters = Engine::OrderedMap<std::string, std::string>;

/// Sends an analytics event by name.
class IEventLogger {
public:
    virtual ~IEventLogger() = default;
    virtual void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) = 0;
};

/// Sends an event to the back end of one class only.
class ITypedEventLogger {
public:
    virtual ~ITypedEventLogger() = default;
    template <class T>
    void SendEvent(const std::string& eventName, const EventParameters& parameters = {}) {
        // A template can't be virtual, so the type becomes a runtime TypeInfo here and
        // implementers override only SendEventTo.
        SendEventTo(Engine::TypeOf<T>(), eventName, parameters);
    }

protected:
    virtual void SendEventTo(const Engine::TypeInfo& service, const std::string& eventName, const EventParameters& parameters) = 0;
};

class IAnalyticsService : public IInitializable, public IEventLogger {
public:
    virtual bool IsAsyncWorkAvailable() = 0;
};

// Both logger bases declare SendEvent. The using-declarations bring the two into one overload set;
// without them a call would be ambiguous between the bases.
class IAnalyticsManager : public IInitializationResultNotifier, public IEventLogger, public ITypedEventLogger {
public:
    using IEventLogger::SendEvent;
    using ITypedEventLogger::SendEvent;
    virtual void Initialize(const std::vector<std::shared_ptr<IAnalyticsService>>& analyticsServices) = 0;
    virtual std::vector<std::shared_ptr<IAnalyticsService>> RunningServices() = 0;

    template <class T>
    std::shared_ptr<T> GetService() {
        // Searches the running services only. The list is a temporary copy, but the returned
        // shared pointer keeps the service alive by itself.
        return FindService<T>(RunningServices());
    }
};

class IAnalyticsManagerSettings {
public:
    virtual ~IAnalyticsManagerSettings() = default;
    virtual const std::vector<std::shared_ptr<IAnalyticsService>>& Services() const = 0;
};

/// The player's privacy consent, and where to find the terms.
class IPrivacyManager {
public:
    virtual ~IPrivacyManager() = default;
    virtual bool IsPrivacyButtonAvailable() = 0;
    virtual bool WasPersonalDataDeleted() = 0;
    virtual void SetWasPersonalDataDeleted(bool value) = 0;
    // Check success before using the link, and copy the link if it is needed after the callback
    // returns, since it is passed by reference.
    virtual void GetTermsAndPolicyURI(Engine::Delegate<void(bool success, const std::string& link)> callback) = 0;
};

}  // namespace Abstraction
}  // namespace Modules::General
