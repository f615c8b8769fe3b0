#pragma once
#include <optional>

#include "framework/abstraction/AdTypes.h"

namespace Ostrakit {

using Modules::General::AdActionResultType;
using Modules::General::AdModule;

/// The ad networks behind the phone's mediation, which only have test ads. A full-screen ad is a card over the game,
/// which is suspended meanwhile. Without a window it ends immediately, since it couldn't be closed.
class TestAds {
public:
    /// Simulated failures, for tests.
    struct Behaviour {
        std::optional<AdActionResultType> start = AdActionResultType::Success;  // nullopt: the mediation never calls back
        double loadTime = 0.5;                                                  // seconds until the next ad is ready
        bool hasFill = true;
        bool canShow = true;
        AdActionResultType end = AdActionResultType::Success;  // Skip for a video closed early
        bool waits = false;                                    // stays open until the test calls Close
        bool hasCard = false;                                  // shows the card even without a window
    };
    static Behaviour& Current();

    static bool IsShowing();
    static void Close(AdActionResultType result = AdActionResultType::Success);
    /// Makes the loaded ad expire.
    static void Expire(AdModule module);
};

}  // namespace Ostrakit
