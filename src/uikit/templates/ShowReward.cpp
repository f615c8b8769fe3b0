/*
 * Presents one reward in the popup that suits it. While a reward popup is open, the call puts
 * itself off through CallLater and starts again from the top.
 */
#include "uikit/templates/ShowReward.h"

#include "framework/Services.h"
#include "uikit/IUiManager.h"
#include "uikit/templates/NewItemUnlockPanel.h"
#include "uikit/templates/RewardTicketsPanel.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

void ShowReward(SceneObject* object, const Ref<Sprite>& sprite, int amount, Action onClose) {
    const auto manager = General::Services::GetRequiredService<IUiManager>();
    UiPopupManager& popups = manager->PopupManager();
    // Both types are checked, whichever this reward needs, so that tickets also wait for an item
    // popup and the other way round.
    if (popups.IsOpen(UiPopupType::NewItemUnlock) || popups.IsOpen(UiPopupType::RewardTickets))
        return CallLater(&popups, 0, [=, object = Ref(object)] { ShowReward(object, sprite, amount, onClose); });
    // An object takes precedence: sprite and amount are then ignored.
    if (object) {
        auto settings = std::make_shared<NewItemUnlockPanelSettings>();
        settings->SetRewardObject(object);
        settings->SetHideCallback(std::move(onClose));
        return manager->Show(UiPopupType::NewItemUnlock, settings);
    }
    auto settings = std::make_shared<RewardTicketsPanelSettings>();
    settings->SetRewardSprite(sprite);
    settings->SetRewardAmount(amount);
    settings->SetHideCallback(std::move(onClose));
    manager->Show(UiPopupType::RewardTickets, settings);
}

}  // namespace Modules::UiKit
