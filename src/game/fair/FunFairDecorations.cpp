/*
 * Fills the list with one cell per decoration and shows it on a scroll request, unless the
 * placement's ads state is None. OnStart takes the objects that the service knows by then.
 */
#include "game/fair/FunFairDecorations.h"

#include <algorithm>

#include "framework/Services.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/Paths.h"
#include "game/base/RewardedVideos.h"
#include "game/fair/FunFairDecorService.h"

namespace Mirovane {

RewardedVideoShowingAdsState FunFairDecorations::ShowingAdsState() {
    return Modules::General::Services::AdvertisingManager()->GetPlacementSettings(RewardedVideoPlacements::FunFairDecor).showAdsState;
}

void FunFairDecorations::OnEnable() {
    // The state is read anew at each request, so a changed setting takes effect with the next one.
    Listen(ServicesHub::Instance().GameEventService().FunFairDecorEvents().DecorScrollRequest, this,
           [this] { SetActive(IsAbTestEnabled()); });
}

void FunFairDecorations::OnStart() { UpdateCells(ServicesHub::Instance().FunFairDecor().DecorObjects()); }

void FunFairDecorations::UpdateCells(const std::vector<Ref<DecorObject>>& objects) {
    for (const Ref<DecorObject>& object : objects) {
        if (std::find(decorObjects.begin(), decorObjects.end(), object) != decorObjects.end()) continue;
        Assets::Create<DecorCell>(Paths::FunFair::DecorCell(), contentRoot)->Initialize(object, ShowingAdsState());
        // Remembered so that a later call makes no second cell for this object.
        decorObjects.push_back(object);
    }
    DecorCell::Sort(*contentRoot);
}

}  // namespace Mirovane
