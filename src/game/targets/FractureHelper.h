#pragma once
#include "engine/cutting/FractureGeometry.h"
#include "engine/physics/Rigidbody.h"
#include "game/base/Game.h"

namespace Mirovane::FractureHelper {

/// Bursts it: every piece flies from the middle of the whole. Gives the pieces, if there are any.
std::shared_ptr<FractureResult> Explode(FractureGeometry& geometry, float force, float radius);
/// Lets every other piece fall, while the rest stays where it is, a little out of place.
std::shared_ptr<FractureResult> Crack(FractureGeometry& geometry);

using PieceAction = std::function<void(int index, const Vector3& center, Rigidbody& body)>;
std::shared_ptr<FractureResult> FractureLoop(FractureGeometry& geometry, const PieceAction& action);

}  // namespace Mirovane::FractureHelper
