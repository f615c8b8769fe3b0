#include "game/grinding/GrindablesData.h"

#include "engine/resources/Resources.h"
#include "game/base/AbTestData.h"
#include "game/grinding/GrindableAssetData.h"

namespace Mirovane::Data {

GrindableAssetData* GrindablesData::Get(GrindableType type) const {
    auto* data = Resources::Load<GrindableAssetData>(grindableAssetDataPaths.at(type));
    if (!data) throw KeyNotFoundError("There are no settings for " + EnumName(type));
    return data;
}

float GrindablesData::ControlSensitivity() const { return controlSensitivity * GetAbTestData().controlSensitivityMultiplier; }

}  // namespace Mirovane::Data
