#include "uikit/templates/ShowReward.h"

#include "framework/Services.h"
#include "uikit/IUiManager.h"
#include "uikit/templates/NewItemUnlockPanel.h"
#include "uikit/templates/RewardTicketsPanel.h"

namespace Modules::UiKit {

void ShowReward(SceneObject* thing, const Ref<Sprite>& picture, int amount, Action onClose) {
    const auto manager = General::Services::GetRequiredService<IUiManager>();
    if (thing) {
        auto settings = std::make_shared<NewItemUnlockPanelSettings>();
        settings->SetRewardObject(thing);
        settings->SetHideCallback(std::move(onClose));
        return manager->Show(UiPopupType::NewItemUnlock, settings);
    }
    auto settings = std::make_shared<RewardTicketsPanelSettings>();
    settings->SetRewardSprite(picture);
    settings->SetRewardAmount(amount);
    settings->SetHideCallback(std::move(onClose));
    manager->Show(UiPopupType::RewardTickets, settings);
}

}  // namespace Modules::UiKit
