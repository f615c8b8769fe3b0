#include "game/chests/SingleChestScreen.h"

#include "framework/Services.h"
#include "game/ServicesHub.h"
#include "game/base/RewardedVideos.h"
#include "game/levels/LevelExitService.h"

namespace Mirovane::Gui {

void SingleChestScreen::Initialize(const Data::RewardItemPtr& rewardItem) {
    static constexpr const char* Placement = RewardedVideoPlacements::SingleChest;
    const auto settings = Modules::General::Services::AdvertisingManager()->GetPlacementSettings(Placement);
    guiSingleChest->Initialize(rewardItem, settings, Placement,
                               {this, [] { ServicesHub::Instance().LevelExitService().RunAfterChests(); }});
}

}  // namespace Mirovane::Gui
