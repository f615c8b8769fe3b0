#pragma once
#include "framework/abstraction/Advertising.h"

namespace Modules::General {

/// One kind of ad of one network, as other code sees it. All events are raised on the main thread.
class IEventAds {
public:
    using Text = const std::string&;
    /// Every event starts with the sender and the kind of ad.
    template <class... A>
    using AdEvent = Engine::Event<IAdvertisingService*, AdModule, A...>;

    virtual ~IEventAds() = default;

    AdEvent<Text /*json*/, Text /*adIdentifier*/, float /*revenue*/> OnImpressionDataReceive;
    AdEvent<Text /*adIdentifier*/> OnAdRequested;
    AdEvent<int /*delay*/, AdActionResultType, Text /*error*/, Text /*adIdentifier*/> OnAdRespond;
    AdEvent<AdActionResultType, int /*delay*/, Text /*error*/, Text /*adIdentifier*/> OnAdShow;
    AdEvent<AdActionResultType, Text /*error*/, Text /*adIdentifier*/> OnAdHide;
    AdEvent<Text /*adIdentifier*/> OnAdClick;
    AdEvent<int /*delay*/, Text /*adIdentifier*/> OnAdExpire;

    // For the network: these raise the events.
    virtual void Invoke_OnImpressionDataReceive(Text json, Text adIdentifier, float revenue) = 0;
    virtual void Invoke_OnAdRequested(Text adIdentifier) = 0;
    virtual void Invoke_OnAdRespond(int delay, AdActionResultType result, Text error, Text adIdentifier) = 0;
    virtual void Invoke_OnAdShow(AdActionResultType result, int delay, Text error, Text adIdentifier) = 0;
    virtual void Invoke_OnAdHide(AdActionResultType result, Text error, Text adIdentifier) = 0;
    virtual void Invoke_OnAdClick(Text adIdentifier) = 0;
    virtual void Invoke_OnAdExpire(int delay, Text adIdentifier) = 0;
};

}  // namespace Modules::General
