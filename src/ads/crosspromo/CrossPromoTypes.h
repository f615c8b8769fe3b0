/*
 * Defines the ad types and the outcome of an impression, which sources, windows and the service
 * pass to one another; EnumName gives the enums' text for logs and placements.
 */
#pragma once
#include <string>

#include "engine/base/Enum.h"

namespace CrossPromo {

enum class AdType { Interstitial, InGameVideo };
REFLECT_ENUM(AdType, Interstitial, InGameVideo)

enum class AdImpressionStatus { None, NotAvailable, NotSupported, Busy, Ok };
REFLECT_ENUM(AdImpressionStatus, None, NotAvailable, NotSupported, Busy, Ok)

/// The outcome of an impression.
struct AdImpressionResult {
    AdImpressionStatus Status = AdImpressionStatus::None;
    std::string Placement;
    bool IsWatched = false;
    bool IsClicked = false;

    std::string ToString() const;
};

}  // namespace CrossPromo
