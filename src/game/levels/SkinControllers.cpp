/*
 * Creates the cannon and the grinder under their root objects on waking, with the skin set on the
 * component or, if that is None, the one from the player's data.
 */
#include "game/levels/SkinControllers.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/PlayerDataService.h"
#include "game/shooting/Cannon.h"

namespace Mirovane {

void CannonSkinController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    const CannonSkinType skin =
        defaultCannonSkin != CannonSkinType::None ? defaultCannonSkin : hub.PlayerDataService().Skins().CannonSkin();
    // The new cannon is kept in a field, unlike the grinder below.
    cannon = hub.AssetServices().Cannon().InstantiateCannon(skin, canonRoot);
}

void GrinderSkinController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    const GrinderSkinType skin =
        defaultGrinderSkin != GrinderSkinType::None ? defaultGrinderSkin : hub.PlayerDataService().Skins().GrinderSkin();
    hub.AssetServices().Grinder().InstantiateGrinder(skin, grinderRoot);
}

}  // namespace Mirovane
