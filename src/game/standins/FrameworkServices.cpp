#include "game/standins/FrameworkServices.h"

#include "engine/resources/Resources.h"
#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/base/PlayerDataService.h"

namespace Modules::General {

void AbTestService::Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) {
    if (const auto settings = container.GetService<IAbTestServiceSettings>()) testsData = settings->TestsData;
    Registered::Register(container, onComplete, onError);
}

bool AdvertisingManager::IsAdModuleByPlacementAvailable(AdModule module, const std::string&) {
    const bool isLocked = std::any_of(locks.begin(), locks.end(), [&](const auto& lock) { return lock.first == module; });
    return module == AdModule::RewardedVideo && !isLocked && !isShowing;
}

void AdvertisingManager::TryShowAdByModule(AdModule module, const std::string& placement, AdCallback callback) {
    if (!IsAdModuleByPlacementAvailable(module, placement)) return callback.Call(AdActionResultType::NotAvailable);
    isShowing = true;
    onAdShow.Raise(module, AdActionResultType::Success);
    Engine::SceneObject* card = nullptr;
    if (auto* prefab = Engine::Resources::Load<Engine::SceneObject>("Prefabs/Gui/Common/Gui_Common_AdCard"))
        card = Engine::Instantiate(prefab, &Mirovane::GameManager::Instance()->LateGuiRoot()->GetTransform());
    const auto finish = [this, module, callback, card = Engine::Ref<Engine::SceneObject>(card)] {
        if (card) Engine::Destroy(card.Get());
        isShowing = false;
        onAdHide.Raise(module, AdActionResultType::Success);
        callback.Call(AdActionResultType::Success);
    };
    Engine::Tweens::Sequence().Wait(1.5f).Then(finish);
}

/// What a placement offers level by level: nothing, a video's reward or the reward for free. The loop goes on
/// where the first levels end.
struct Schedule {
    std::string_view first, loop;
    float reward;
};

RewardedVideoPlacementSettings AdvertisingManager::GetPlacementSettings(const std::string& placement) {
    static const Engine::OrderedMap<std::string, Schedule> schedules{
        {"boss_extra_try", {"", "R", 1}}, {"result_tickets", {"", "R", 75}},         {"result_tickets_bonus", {"", "R", 5}},
        {"result_stars", {"", "R", 0}},   {"single_chest", {"FFFRRN", "RRRRN", 0}},  {"meta_shop", {"NNNNNR", "NNNNR", 0}},
        {"daily_reward", {"", "F", 100}}, {"power_meter", {"NNRNNNRN", "NNNNR", 1}}, {"fun_fair_decor", {"", "R", 0}}};
    const Schedule& schedule = schedules.at(placement);
    const auto level = static_cast<size_t>(std::max(Hc::Services::ServicesHub::Instance().PlayerDataService().CurrentLevel(), 1)) - 1;
    const size_t first = schedule.first.size();
    const char state = level < first ? schedule.first[level] : schedule.loop[(level - first) % schedule.loop.size()];
    const auto shows = state == 'R'   ? RewardedVideoShowingAdsState::Rewarded
                       : state == 'F' ? RewardedVideoShowingAdsState::FreeReward
                                      : RewardedVideoShowingAdsState::None;
    return {shows, schedule.reward};
}

}  // namespace Modules::General
