/*
 * Ends the charging and god ray particles together, removing visible ones.
 */
#include "meta/PowerMeterCharacterEffects.h"

#include "meta/PowerMeterEffects.h"

namespace Modules::Meta {

void PowerMeterCharacterEffects::StopAll() { EndEffects({charging, godRays}); }

}  // namespace Modules::Meta
