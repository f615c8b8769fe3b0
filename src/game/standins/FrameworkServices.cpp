/*
 * Simulates advertisements: a request that passes the availability check shows a card for one and
 * a half seconds and then reports success. isShowing is set for that time and holds off a second
 * request, and a lock holds off its own module. Placement settings come from two fixed tables.
 */
#include "game/standins/FrameworkServices.h"

#include "engine/resources/Resources.h"
#include "engine/tween/Tweens.h"
#include "game/GameManager.h"

namespace Modules::General {

bool AdvertisingManager::IsAdModuleByPlacementAvailable(AdModule module, const std::string&) {
    // One remaining reason is enough: a module locked for two reasons stays locked after the first
    // is removed.
    const bool isLocked = std::any_of(locks.begin(), locks.end(), [&](const auto& lock) { return lock.first == module; });
    return module == AdModule::RewardedVideo && !isLocked && !isShowing;
}

void AdvertisingManager::TryShowAdByModule(AdModule module, const std::string& placement, AdCallback callback) {
    // A refusal runs the callback within this call and raises no event; on success the callback
    // waits for finish.
    if (!IsAdModuleByPlacementAvailable(module, placement)) return callback.Call(AdActionResultType::NotAvailable);
    isShowing = true;
    onAdShow.Raise(module, AdActionResultType::Success);
    Engine::SceneObject* card = nullptr;
    if (auto* prefab = Engine::Resources::Load<Engine::SceneObject>("Prefabs/Gui/Common/Gui_Common_AdCard"))
        card = Engine::Instantiate(prefab, &Mirovane::GameManager::Instance()->LateGuiRoot()->GetTransform());
    // The card may never have been made, or may be destroyed during the wait, hence the Ref and
    // the test before Destroy.
    const auto finish = [this, module, callback, card = Engine::Ref<Engine::SceneObject>(card)] {
        if (card) Engine::Destroy(card.Get());
        // Cleared before the event and the callback, so that either may already request the next
        // advertisement.
        isShowing = false;
        onAdHide.Raise(module, AdActionResultType::Success);
        callback.Call(AdActionResultType::Success);
    };
    Engine::Tweens::Sequence().Wait(1.5f).Then(finish);
}

RewardedVideoPlacementSettings AdvertisingManager::GetPlacementSettings(const std::string& placement) {
    static const Engine::OrderedMap<std::string, float> videos{{"boss_extra_try", 1.0f},
                                                               {"result_tickets", 75.0f},
                                                               {"result_tickets_bonus", 5.0f},
                                                               {"result_stars", 0.0f},
                                                               {"fun_fair_decor", 0.0f}};
    static const Engine::OrderedMap<std::string, float> closed{
        {"single_chest", 0.0f}, {"meta_shop", 0.0f}, {"power_meter", 1.0f}, {"daily_reward", 100.0f}};
    if (const float* reward = videos.Find(placement)) return {RewardedVideoShowingAdsState::Rewarded, *reward};
    // The placement has to be in one of the tables, as this lookup has no fallback. For example,
    // result_tickets gives Rewarded with 75, and daily_reward gives None with 100.
    return {RewardedVideoShowingAdsState::None, closed.at(placement)};
}

}  // namespace Modules::General
