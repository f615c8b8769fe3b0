/*
 * Creates the cannon under canonRoot on waking, with the level's fixed skin if it has one and the
 * player's chosen skin otherwise; Cannon() has nothing to return before that.
 */
#include "game/levels/CannonSkinController.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/PlayerDataService.h"
#include "game/shooting/Cannon.h"

namespace Mirovane {

void CannonSkinController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    const CannonSkinType skin =
        defaultCannonSkin != CannonSkinType::None ? defaultCannonSkin : hub.PlayerDataService().Skins().CannonSkin();
    cannon = hub.AssetServices().Cannon().InstantiateCannon(skin, canonRoot);
}

}  // namespace Mirovane
