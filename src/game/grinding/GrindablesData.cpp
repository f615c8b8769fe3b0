/*
 * Loads a type's own settings through its path on request, and scales the shared control
 * sensitivity.
 */
#include "game/grinding/GrindablesData.h"

#include "engine/resources/Resources.h"
#include "game/base/AbTestData.h"
#include "game/grinding/GrindableAssetData.h"

namespace Mirovane::Data {

GrindableAssetData* GrindablesData::Get(GrindableType type) const {
    const std::string* path = grindableAssetDataPaths.Find(type);
    auto* data = path ? Resources::Load<GrindableAssetData>(*path) : nullptr;
    // An unlisted type and a listed path that loads nothing both end here; the message gives the
    // listed path if there is one, otherwise Path().
    if (!data) throw KeyNotFoundError("There are no settings for " + EnumName(type) + ": see " + (path ? *path : Path()));
    return data;
}

float GrindablesData::ControlSensitivity() const { return controlSensitivity * GetAbTestData().controlSensitivityMultiplier; }

}  // namespace Mirovane::Data
