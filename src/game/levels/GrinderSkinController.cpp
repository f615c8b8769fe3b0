/*
 * Creates the grinder under grinderRoot on wake. A skin set on the component wins; None falls back
 * to the one in the player's data.
 */
#include "game/levels/GrinderSkinController.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/PlayerDataService.h"

namespace Mirovane {

void GrinderSkinController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    const GrinderSkinType skin =
        defaultGrinderSkin != GrinderSkinType::None ? defaultGrinderSkin : hub.PlayerDataService().Skins().GrinderSkin();
    hub.AssetServices().Grinder().InstantiateGrinder(skin, grinderRoot);
}

}  // namespace Mirovane
