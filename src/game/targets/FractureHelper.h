#pragma once
#include "engine/cutting/FractureGeometry.h"
#include "engine/physics/Rigidbody.h"
#include "game/base/Game.h"

namespace Mirovane::FractureHelper {

/// Breaks an object and drives the pieces away from its centre. Returns them, or null if there are none.
std::shared_ptr<FractureResult> Explode(FractureGeometry& geometry, float force, float radius);
/// Breaks an object: every other piece falls, the rest stay in place, slightly displaced.
std::shared_ptr<FractureResult> Crack(FractureGeometry& geometry);

/// Pushes a single piece.
inline void FractureExplode(Rigidbody& body, float force, const Vector3& center, float radius) {
    body.AddExplosionForce(force, center, radius);
}

using PieceAction = std::function<void(int index, const Vector3& center, Rigidbody& body)>;
/// Breaks an object and calls the action for each piece.
std::shared_ptr<FractureResult> FractureLoop(FractureGeometry& geometry, const PieceAction& action);

}  // namespace Mirovane::FractureHelper
