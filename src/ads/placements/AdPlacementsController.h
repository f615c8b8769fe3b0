#pragma once
#include "ads/placements/AdAvailabilityParametersLib.h"
#include "ads/placements/AdPlacementSpec.h"

namespace Modules::Advertising {

/// The table of placements. Whoever asks for a name that it does not know gets a copy of "Default".
class AdPlacementsController {
public:
    using Placement = std::shared_ptr<const AdPlacementSpec>;

    void AddPlacement(AdPlacementSpec spec);
    /// None when there is no such one.
    Placement GetPlacement(AdModule module, const std::string& name) const;
    bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& name);

private:
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, Placement>> advertisingPlacements;
};

/// Makes placements of what the settings say.
class AdPlacementBuilder {
public:
    AdPlacementBuilder(const AdAvailabilityParametersLib& library, const AdPlacementsController& placementsController)
        : library(library), placementsController(placementsController) {}

    /// The rules that it names must be there, and so must the placement on which it is built.
    AdPlacementSpec CreatePlacementSpec(const AdPlacementModel& model) const;

private:
    const AdAvailabilityParametersLib& library;
    const AdPlacementsController& placementsController;
};

}  // namespace Modules::Advertising
