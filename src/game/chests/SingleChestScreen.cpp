/*
 * Offers the single chest under the current settings of its video placement, and lets the level
 * exit continue once the chest reports that it is finished.
 */
#include "game/chests/SingleChestScreen.h"

#include "framework/Services.h"
#include "game/ServicesHub.h"
#include "game/base/RewardedVideos.h"
#include "game/levels/LevelExitService.h"

namespace Mirovane::Gui {

void SingleChestScreen::Initialize(const Data::RewardItemPtr& rewardItem) {
    const auto settings = Modules::General::Services::AdvertisingManager()->GetPlacementSettings(RewardedVideoPlacements::SingleChest);
    guiSingleChest->Initialize(rewardItem, settings, RewardedVideoPlacements::SingleChest,
                               {this, [] { ServicesHub::Instance().LevelExitService().RunAfterChests(); }});
}

}  // namespace Mirovane::Gui
