/*
 * Answers the shared park code with the fun fair's services, events, camera, scroll data and
 * effects. The controller keeps no copies: each call goes through the services hub, the game
 * manager or the fair's rules, so these must be ready before the park asks for anything. The
 * tutorial flag lives in the preferences and outlasts the controller.
 */
#include "game/fair/FunFairController.h"

#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/fair/FunFairDecorService.h"
#include "game/fair/FunFairUnlockService.h"
#include "meta/ItemGroupVfx.h"

namespace Mirovane::FunFair {

using namespace Modules::Meta;
using Hc::PrefsKeys::FunFair::FreeLookTutorialShowed;

static ServicesHub& Hub() { return ServicesHub::Instance(); }

IUnlockService& FunFairController::Unlocks() const { return Hub().FunFairUnlockService(); }
IDecorService& FunFairController::Decorations() const { return Hub().FunFairDecor(); }
ParkEvents& FunFairController::Events() { return Hub().GameEventService().FunFairEvents(); }
ParkDecorEvents& FunFairController::DecorEvents() { return Hub().GameEventService().FunFairDecorEvents(); }
// Dereferenced without a check, so the game camera must exist by now. CameraRoot relies on this
// too.
Camera& FunFairController::ParkCamera() { return *GameManager::Instance()->GameCamera(); }
Transform& FunFairController::CameraRoot() { return *CameraExtension::GetOrAddShakesContainer(ParkCamera())->ShakesRoot(); }
const ScrollData& FunFairController::Scrolling() { return FunFairRules::Data().ScrollData(); }
// The first entry wins, so the order in the data matters. With an empty list, at(0) throws
// std::out_of_range.
const std::string& FunFairController::FirstLocationId() const { return FunFairRules::LocationIdsUnlockedByDefault().at(0); }

bool FunFairController::WasFreeLookTutorialShowed() const { return Hub().PrefsService().GetBool(FreeLookTutorialShowed, false); }
void FunFairController::StoreFreeLookTutorialShowed() { Hub().PrefsService().SetBool(FreeLookTutorialShowed, true); }

SceneObject* FunFairController::InstantiateItemVfx(ItemGroupVfxType type, const std::string& shape, Transform* parent) {
    return Hub().AssetServices().FunFair().InstantiateItemGroupVfx({parent, shape}, type);
}
SceneObject* FunFairController::InstantiateLocationUnlockVfx(Transform* parent) {
    return Hub().AssetServices().FunFair().InstantiateLocationUnlockVfx(parent);
}
Transform* FunFairController::InstantiateTutorialFinger(Transform* parent) {
    return Hub().AssetServices().FunFair().InstantiateFreeLookTutorialFinger(parent);
}

}  // namespace Mirovane::FunFair
