/*
 * Finds placements by ad type and name, answers whether an ad may appear there, and builds
 * placements from settings. A query for an unknown name derives a placement from the default one
 * and stores it, so the next query finds it at once. The builder takes rules from the library and
 * base placements from the controller, so a base has to be added before those that build on it.
 */
#include "ads/placements/AdPlacementsController.h"

#include "framework/log/CustomDebug.h"

namespace Modules::Advertising {

using namespace Engine;

static void LogMissing(AdModule module, const std::string& name) {
    CustomDebug::LogErrorFormat("Can't find {} placement for {}", EnumName(module), name);
}

void AdPlacementsController::AddPlacement(AdPlacementSpec spec) {
    // The slot must be found before the spec is moved, because its key is read from the spec. A
    // placement of the same name is replaced, but whoever holds the old pointer keeps the old one.
    auto& stored = advertisingPlacements[spec.PlacementModule()][spec.PlacementName()];
    stored = std::make_shared<AdPlacementSpec>(std::move(spec));
}

AdPlacementsController::Placement AdPlacementsController::GetPlacement(AdModule module, const std::string& name) const {
    const auto* placements = advertisingPlacements.Find(module);
    const Placement* placement = placements ? placements->Find(name) : nullptr;
    return placement ? *placement : nullptr;
}

bool AdPlacementsController::IsAdModuleByPlacementAvailable(AdModule module, const std::string& name) {
    if (const Placement placement = GetPlacement(module, name)) return placement->IsAvailable();
    // An ad type without placements has no default to fall back on either.
    if (!advertisingPlacements.Contains(module)) return LogMissing(module, name), false;
    // Other ad types use the default without a warning.
    if (module == AdModule::Interstitial)
        CustomDebug::LogWarningFormat("Can't find {} placement for {}. Default placements configuration will be used", EnumName(module),
                                      name);
    const Placement base = GetPlacement(module, AdPlacementType::DefaultPlacement);
    if (!base) return LogMissing(module, AdPlacementType::DefaultPlacement), false;
    // The new placement has the requested name, so the default's rules and check are called with
    // that name and not with Default.
    AddPlacement(AdPlacementSpec(name, base));
    return GetPlacement(module, name)->IsAvailable();
}

AdPlacementSpec AdPlacementBuilder::CreatePlacementSpec(const AdPlacementModel& model) const {
    const AdModule module = model.PlacementModule();
    AdPlacementSpec::Parameters parameters;
    for (const std::string& key : model.AvailabilityParametersKeys()) parameters.push_back(library.GetAdAvailabilityParameter(module, key));
    const std::string baseName = model.ExistedPlacementName().value_or("");
    // A missing base name and an empty one are treated alike: the placement has only its own
    // rules.
    if (baseName.empty()) return {module, model.PlacementName(), std::move(parameters), model.PlacementAvailabilityChecker()};
    const auto base = placementsController.GetPlacement(module, baseName);
    if (!base) throw ArgumentError(fmt::format("{} placement with name {} doesn't exist", EnumName(module), model.PlacementName()));
    return {model.PlacementName(), base, std::move(parameters), model.PlacementAvailabilityChecker()};
}

}  // namespace Modules::Advertising
