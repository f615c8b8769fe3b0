/*
 * Decides whether an ad may appear at a placement. The constructors collect the rules and sort
 * them; IsAvailable asks them in that order and runs the final check only if all have passed.
 */
#include "ads/placements/AdPlacementSpec.h"

#include <algorithm>

namespace Modules::Advertising {

AdPlacementSpec::AdPlacementSpec(AdModule module, std::string name, Parameters parameters, PlacementPredicate checker)
    : module(module), name(std::move(name)), parameters(std::move(parameters)), checker(std::move(checker)) {
    SortAdAvailabilityParameters();
}

AdPlacementSpec::AdPlacementSpec(std::string name, const std::shared_ptr<const AdPlacementSpec>& base, Parameters parameters,
                                 PlacementPredicate checker)
    : module(base->module), name(std::move(name)), parameters(std::move(parameters)) {
    // Copies the base's rules, so later changes to them don't reach this placement. The base's
    // checker, in contrast, is called through the shared pointer.
    this->parameters.insert(this->parameters.end(), base->parameters.begin(), base->parameters.end());
    SortAdAvailabilityParameters();
    // Both checks always run, even if one has failed.
    this->checker = [own = std::move(checker), base](const std::string& placement) {
        const bool isPassed = !own || own(placement);
        return (!base->checker || base->checker(placement)) && isPassed;
    };
}

void AdPlacementSpec::SortAdAvailabilityParameters() {
    // Lower numbers come first, and equal ones keep their order: own rules 1 and 5 with base rules
    // 1 and 3 give own 1, base 1, base 3, own 5.
    std::stable_sort(parameters.begin(), parameters.end(), [](const auto& a, const auto& b) { return a.Priority() < b.Priority(); });
}

bool AdPlacementSpec::IsAvailable() const {
    for (const AdAvailabilityParameter& parameter : parameters)
        if (!parameter.IsAvailable(name)) return false;
    return !checker || checker(name);
}

}  // namespace Modules::Advertising
