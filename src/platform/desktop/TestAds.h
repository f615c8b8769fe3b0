#pragma once
#include <optional>

#include "framework/abstraction/AdTypes.h"

namespace Ostrakit {

using Modules::General::AdActionResultType;
using Modules::General::AdModule;

/// The advertising networks behind the phone's mediation: all that they have are test ads. One that fills the
/// screen is a card over the game, which stands still under it. Without a window nobody could close it, so it
/// is over at once.
class TestAds {
public:
    /// What goes wrong, for tests.
    struct Behaviour {
        std::optional<AdActionResultType> start = AdActionResultType::Success;  // none: the mediation never answers
        double loadTime = 0.5;                                                  // seconds until the next one is ready
        bool hasFill = true;
        bool canShow = true;
        AdActionResultType end = AdActionResultType::Success;  // Skip for a video that was closed early
        bool waits = false;                                    // until the test closes it
        bool hasCard = false;                                  // also without a window
    };
    static Behaviour& Current();

    static bool IsShowing();
    static void Close(AdActionResultType result = AdActionResultType::Success);
    /// As an old one does that nobody wanted to see.
    static void Expire(AdModule module);
};

}  // namespace Ostrakit
