#pragma once
#include "ads/placements/AdAvailabilityParametersLib.h"
#include "ads/placements/AdPlacementSpec.h"

namespace Modules::Advertising {

/// The table of placements. An unknown name gets a copy of "Default".
class AdPlacementsController {
public:
    using Placement = std::shared_ptr<const AdPlacementSpec>;

    void AddPlacement(AdPlacementSpec spec);
    /// Null if there is no such placement.
    Placement GetPlacement(AdModule module, const std::string& name) const;
    bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& name);

private:
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, Placement>> advertisingPlacements;
};

/// Creates placements from the settings.
class AdPlacementBuilder {
public:
    AdPlacementBuilder(const AdAvailabilityParametersLib& library, const AdPlacementsController& placementsController)
        : library(library), placementsController(placementsController) {}

    /// Its rules and its base placement must already exist.
    AdPlacementSpec CreatePlacementSpec(const AdPlacementModel& model) const;

private:
    const AdAvailabilityParametersLib& library;
    const AdPlacementsController& placementsController;
};

}  // namespace Modules::Advertising
