#pragma once
#include <optional>

#include "framework/abstraction/AdTypes.h"

namespace Ostrakit {

using Modules::General::AdActionResultType;
using Modules::General::AdModule;

/// The ad networks behind the phone's mediation, which only have test ads.
/// A full-screen ad is a card over the game, which is held meanwhile.
/// Without a window nobody could close it, so it ends immediately.
class TestAds {
public:
    /// Simulated failures, for tests.
    struct Behaviour {
        std::optional<AdActionResultType> start = AdActionResultType::Success;  // empty: the mediation never answers
        double loadTime = 0.5;                                                  // seconds until the next ad is ready
        bool hasFill = true;
        bool canShow = true;
        AdActionResultType end = AdActionResultType::Success;  // Skip for a video closed early
        bool waits = false;                                    // until the test closes it
        bool hasCard = false;                                  // even without a window
    };
    static Behaviour& Current();

    static bool IsShowing();
    static void Close(AdActionResultType result = AdActionResultType::Success);
    /// Makes the loaded ad expire.
    static void Expire(AdModule module);
};

}  // namespace Ostrakit
