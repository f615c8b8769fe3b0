/*
 * Turns off collisions between the owner's collider and the configured one on waking, so both must
 * be there by then.
 */
#include "game/base/IgnoreCollisions.h"

#include "engine/physics/Physics.h"

namespace Hc::HelperClasses {

void IgnoreCollisions::OnWake() { Engine::Physics::IgnoreCollision(Owner().RequireComponent<Engine::Collider>(), *with); }

}  // namespace Hc::HelperClasses
