#pragma once
#include "framework/abstraction/AdTypes.h"

namespace Modules::Advertising {

using namespace General;

/// A moment at which an advertisement may come: its rules, the most important ones first, and a last check.
class AdPlacementSpec {
public:
    using Parameters = std::vector<AdAvailabilityParameter>;

    AdPlacementSpec(AdModule module, std::string name, Parameters parameters, PlacementPredicate checker = {});
    /// One to which all that holds for another applies, too.
    AdPlacementSpec(std::string name, const std::shared_ptr<const AdPlacementSpec>& base, Parameters parameters = {},
                    PlacementPredicate checker = {});

    AdModule PlacementModule() const { return module; }
    const std::string& PlacementName() const { return name; }
    /// Asks no further than the first rule that forbids it.
    bool IsAvailable() const;

private:
    void SortAdAvailabilityParameters();

    AdModule module;
    std::string name;
    Parameters parameters;
    PlacementPredicate checker;
};

}  // namespace Modules::Advertising
