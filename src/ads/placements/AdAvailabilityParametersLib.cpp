/*
 * Stores the rules by ad type and then by name, each as a copy, so the caller's object isn't
 * needed afterwards.
 */
#include "ads/placements/AdAvailabilityParametersLib.h"

#include "framework/log/CustomDebug.h"

namespace Modules::Advertising {

void AdAvailabilityParametersLib::Add(const AdAvailabilityParameter& parameter) {
    const AdModule module = parameter.ParameterModule();
    // A new name gets a null pointer here, so a pointer that isn't null means a rule is being
    // replaced.
    auto& stored = adParameters[module][parameter.ParameterName()];
    if (stored) CustomDebug::LogWarningFormat("Update {} placement {} availability", Engine::EnumName(module), parameter.ParameterName());
    stored = std::make_shared<AdAvailabilityParameter>(parameter);
}

void AdAvailabilityParametersLib::Add(const std::vector<AdAvailabilityParameter>& parameters) {
    for (const AdAvailabilityParameter& parameter : parameters) Add(parameter);
}

const AdAvailabilityParameter& AdAvailabilityParametersLib::GetAdAvailabilityParameter(AdModule module, const std::string& key) const {
    // The reference is valid until a rule of this name is added again.
    return *adParameters.at(module).at(key);
}

}  // namespace Modules::Advertising
