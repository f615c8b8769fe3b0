#pragma once
#include "engine/cutting/FractureGeometry.h"
#include "engine/physics/Rigidbody.h"
#include "game/base/Game.h"

namespace Mirovane::FractureHelper {

/// Makes it burst from its centre. Returns the pieces, or null if there are none.
std::shared_ptr<FractureResult> Explode(FractureGeometry& geometry, float force, float radius);
/// Lets every other piece fall; the rest stay in place, slightly displaced.
std::shared_ptr<FractureResult> Crack(FractureGeometry& geometry);

using PieceAction = std::function<void(int index, const Vector3& center, Rigidbody& body)>;
std::shared_ptr<FractureResult> FractureLoop(FractureGeometry& geometry, const PieceAction& action);

}  // namespace Mirovane::FractureHelper
