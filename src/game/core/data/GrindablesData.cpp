/*
 * Loads a grindable's asset from the path listed for its type, and scales the configured control
 * sensitivity by the A/B test multiplier.
 */
#include "game/core/data/GrindablesData.h"

#include "engine/resources/Resources.h"
#include "game/core/AbTestData.h"

namespace Mirovane::Data {

GrindableAssetData* GrindablesData::Get(GrindableType type) const {
    return Resources::Load<GrindableAssetData>(grindableAssetDataPaths.at(type));
}

float GrindablesData::ControlSensitivity() const { return controlSensitivity * GetAbTestData().controlSensitivityMultiplier; }

}  // namespace Mirovane::Data
