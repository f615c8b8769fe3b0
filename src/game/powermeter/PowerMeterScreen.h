/*
 * Declares the screen that leads the player through the hits. Button handlers start a hit, event
 * handlers follow its course, and panel handlers go on once the prize has been seen. The screen
 * keeps the room and the open panels so that it can destroy them with itself.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/gui/AutomaticMoneyCounter.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/gui/ScreenService.h"
#include "game/shop/IRewardItem.h"
#include "game/shop/TicketsRewardItem.h"

namespace Hc::Services {
class ILevelExitService;
class IPowerMeterService;
}  // namespace Hc::Services
namespace Mirovane::Gui {
class NewItemUnlockPanel;
class RewardTicketsPanel;
}  // namespace Mirovane::Gui
namespace Mirovane::Services::Events {
class IGameEventService;
}

namespace Mirovane::PowerMeter {

// Only named here, since the header just holds a reference to it; the source file includes the
// full type.
class PowerMeterRoomController;

/// Three hits at the strength tester: the first is free, the others cost a video each.
class PowerMeterScreen final : public ScreenBase {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    // Shares Hit with the video buttons, so it also throws when no hits are left.
    void FreeHitButton_OnClick() { Hit(); }
    void RewardedButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* button, AdActionResultType result);
    void CloseButton_OnClick();
    void PowerMeterEvents_OnHitStart(int hits);
    // The count includes the hit that has just ended, so the first call gets 1.
    void PowerMeterEvents_OnHitFinish(int hits);
    void NewItemUnlockPanel_PrepareClose(Gui::NewItemUnlockPanel* panel);
    void RewardTicketsPanel_PrepareClose();

    // Expects a count of hits from 1 upwards, not a slot index.
    Data::RewardItemPtr RewardOf(int hits) const;
    void Hit();
    void ShowButtons(int hits);
    // Opens the panel; the tickets are given when it closes.
    void ShowTickets(int amount);

    Ref<AutomaticMoneyCounter> moneyCounter;
    Ref<Button> closeButton, freeHitButton;
    Ref<CancellableRewardVideoButton> superHitRewardedButton, megaHitRewardedButton;
    // The three services are borrowed from ServicesHub in OnWake and are null before that.
    IGameEventService* gameEventService = nullptr;
    IPowerMeterService* powerMeterService = nullptr;
    ILevelExitService* levelExitService = nullptr;
    Ref<PowerMeterRoomController> room;
    // Set only while its panel is open, like the reference below.
    Ref<Gui::NewItemUnlockPanel> newItemUnlockPanel;
    Ref<Gui::RewardTicketsPanel> rewardTicketsPanel;
    std::shared_ptr<Data::TicketsRewardItem> tickets;  // shown by the panel

    REFLECT(PowerMeterScreen, ScreenBase, moneyCounter, closeButton, freeHitButton, superHitRewardedButton, megaHitRewardedButton)
};

}  // namespace Mirovane::PowerMeter
