#pragma once
#include "framework/abstraction/AdTypes.h"

namespace Modules::Advertising {

using namespace General;

/// An occasion at which an ad may appear: its rules, sorted by priority, and a final check.
class AdPlacementSpec {
public:
    using Parameters = std::vector<AdAvailabilityParameter>;

    AdPlacementSpec(AdModule module, std::string name, Parameters parameters, PlacementPredicate checker = {});
    /// Also applies all rules of `base`.
    AdPlacementSpec(std::string name, const std::shared_ptr<const AdPlacementSpec>& base, Parameters parameters = {},
                    PlacementPredicate checker = {});

    AdModule PlacementModule() const { return module; }
    const std::string& PlacementName() const { return name; }
    /// Call SortAdAvailabilityParameters after changing them.
    Parameters& AdAvailabilityParameters() { return parameters; }
    void SortAdAvailabilityParameters();
    const PlacementPredicate& PlacementAvailabilityChecker() const { return checker; }
    /// Stops at the first rule that forbids it.
    bool IsAvailable() const;

private:
    AdModule module;
    std::string name;
    Parameters parameters;
    PlacementPredicate checker;
};

}  // namespace Modules::Advertising
