#pragma once
#include "engine/render/Material.h"
#include "game/base/SkinTypes.h"

namespace Mirovane {

/// Toggles the limit line and sets its colours, which all grindables share.
namespace GrindLimitLineHelper {
void SetupGlobalData(GrindableType type);
Material& SetActive(Material& material, bool isActive);
/// Applies to all shared materials of the active renderers on the object and below.
void SetActive(const SceneObject& object, bool isActive);
}  // namespace GrindLimitLineHelper

}  // namespace Mirovane
