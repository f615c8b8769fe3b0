/*
 * Creates the cannon shot effect from its asset path under the given parent.
 */
#include "game/shooting/CannonAnimation.h"

#include "game/base/AssetServices.h"
#include "game/base/Paths.h"

namespace Mirovane {

void CannonAnimation::MakeShotVfx(Transform* parent) { Assets::Create<Transform>(Paths::Vfx::CannonShot, parent); }

}  // namespace Mirovane
