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
};

}  // namespace Modules::General
