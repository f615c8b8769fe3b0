#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "game/base/GameEventService.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/shop/IRewardItem.h"
#include "uikit/Safe.h"

namespace Mirovane::Gui {

/// A large chest that opens for free or for a video, and shows its content.
class GuiSingleChest final : public Component {
public:
    /// Raised once, when the prize has been taken or declined.
    Event<> OnHideScreen;

    /// Replaces the handlers of OnHideScreen.
    void Initialize(const Data::RewardItemPtr& rewardItem, const RewardedVideoPlacementSettings& placementSettings,
                    const std::string& rewardedVideoPlacement, const Action& onHideScreen);
    /// `adPlacement` names the video that paid for it.
    void OpenChest(const std::optional<std::string>& adPlacement);
    void GiveChestItemReward(const std::optional<std::string>& adPlacement);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShowPrize(const std::optional<std::string>& adPlacement);
    void HideScreen();

    void ClaimButton_OnClick() { OpenChest(std::nullopt); }
    void RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    void NewItemUnlockPanel_OnPrepareClose(NewItemUnlockPanel* sender);

    Ref<CanvasGroup> buttonsRootCanvasGroup;
    Ref<Button> claimButton;
    Ref<CancellableRewardVideoButton> rewardButton;
    Ref<SceneObject> giftOpenConfetti;
    std::vector<Ref<ParticleSystem>> chestParticleSystems;
    Ref<Modules::UiKit::Safe> safe;

    IGameEventService* gameEventService = nullptr;
    Ref<NewItemUnlockPanel> newItemUnlockPanel;
    Ref<RewardTicketsPanel> rewardTicketsPanel;
    Data::RewardItemPtr chestItem;
    std::string placement;
    bool isOpened = false;

    REFLECT(GuiSingleChest, Component, buttonsRootCanvasGroup, claimButton, rewardButton, giftOpenConfetti, chestParticleSystems, safe)
};

}  // namespace Mirovane::Gui
