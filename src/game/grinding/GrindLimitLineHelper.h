#pragma once
#include "engine/render/Material.h"
#include "game/base/SkinTypes.h"

namespace Mirovane {

/// Switches the limit line of ground objects and gives it its colours, which are the same for all.
namespace GrindLimitLineHelper {
void SetupGlobalData(GrindableType type);
Material& SetActive(Material& material, bool isActive);
/// All shared materials of the active renderers on an object and below it.
void SetActive(const SceneObject& object, bool isActive);
}  // namespace GrindLimitLineHelper

}  // namespace Mirovane
