#pragma once
#include "ads/placements/AdAvailabilityParametersLib.h"
#include "ads/placements/AdPlacementSpec.h"

namespace Modules::Advertising {

/// All placements. One that is unknown is created on demand, with the rules of "Default".
class AdPlacementsController {
public:
    using Placement = std::shared_ptr<AdPlacementSpec>;

    void AddPlacement(AdPlacementSpec spec);
    /// Null if there is no such placement.
    Placement GetPlacement(AdModule module, const std::string& name) const;
    bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& name);

private:
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, Placement>> advertisingPlacements;
};

/// Creates placements from their settings.
class AdPlacementBuilder {
public:
    AdPlacementBuilder(const AdAvailabilityParametersLib& library, const AdPlacementsController& placementsController)
        : library(library), placementsController(placementsController) {}

    /// Throws if one of its rules or its base placement doesn't exist yet.
    AdPlacementSpec CreatePlacementSpec(const AdPlacementModel& model) const;

private:
    const AdAvailabilityParametersLib& library;
    const AdPlacementsController& placementsController;
};

}  // namespace Modules::Advertising
