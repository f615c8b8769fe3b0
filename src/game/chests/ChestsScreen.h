/*
 * Holds the state of one visit to the nine chests. A click raises openedChests and the burst
 * raises claimedChests, so their difference is the number of chests still shaking: 5 opened and 3
 * claimed leave two. The room may close by itself only when claimedChests reaches nine and neither
 * prize panel is set.
 */
#pragma once
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/chests/ChestItem.h"
#include "game/chests/KeysPanel.h"
#include "game/gui/AutomaticMoneyCounter.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/gui/ScreenService.h"
#include "game/shop/IRewardItem.h"

namespace Hc::Services {
class IChestsService;
}

namespace Mirovane::Gui {

/// Nine chests, and keys for three of them. The prizes come in a fixed order, whichever chests are opened, and
/// one of them is the best.
///
/// The key is spent on the click and the chest bursts open two seconds later, so several can be opening at once.
class ChestsScreen final : public ScreenBase {
public:
    static constexpr int MaxKeysValue = 3;  // for watching a video
    static constexpr const char* RewardedButtonPlacement = "chests_rewarded";

    using OnClaimed = Delegate<void(Data::IRewardItem&, const std::optional<std::string>&)>;
    using ScreenBase::Initialize;
    // Deals a new set of prizes and restarts both counters. The callback receives each prize as
    // its chest bursts open, and is responsible for giving it.
    void Initialize(const OnClaimed& onClaimedCallback);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    static constexpr int ChestsCount = 9;

    void CreateChests();
    void DealPrizes();
    void ShowChests();
    // Can be called at any time; it changes only what no longer matches the keys and counters.
    void UpdatePanels();
    void Chest_OnClick(int chestIndex);
    void OpenChest(int chestIndex, const std::optional<std::string>& adPlacement);
    void TryToShowInterstitialForKeys(int chestIndex);
    void ShowBestPrizePanel(const Data::IRewardItem& item);
    void CloseRewardPanel();
    void HideScreen();

    void ChestItem_OnClaimed(Data::IRewardItem& item, const std::optional<std::string>& adPlacement);
    void NewItemUnlockPanel_OnPrepareClose(NewItemUnlockPanel* sender);
    void RewardTicketsPanel_PrepareClose();
    void RewardVideoButton_OnSkipButtonClick();
    void RewardVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);

    Ref<CancellableRewardVideoButton> rewardVideoButton;
    Ref<SceneObject> askPanel;
    Ref<Image> bestPrizeIcon;
    Ref<SceneObject> bestPrizeChestsCheckMarkRoot;
    Ref<KeysPanel> keysPanel;
    // The pattern that CreateChests copies nine times below chestTransform.
    Ref<ChestItem> chestItem;
    Ref<Transform> chestTransform;
    Ref<AutomaticMoneyCounter> ticketsCounter;
    float chestsAppearanceOffset = 0.1f;

    ICurrencyService* currencyService = nullptr;
    IChestsService* chestsService = nullptr;
    IGameEventService* gameEventService = nullptr;
    std::vector<Ref<ChestItem>> chests;
    // Also the index of the next prize in chestScreenRewardItems.
    int openedChests = 0;
    int claimedChests = 0;  // already open
    // True while an interstitial requested by a click without a key has not yet reported back.
    bool inInterstitialProgress = false;
    bool alreadyClosing = false;
    bool hasLeft = false;
    // Nine entries in the order of opening, with bestPrize among them.
    std::vector<Data::RewardItemPtr> chestScreenRewardItems;
    OnClaimed onClaimed;
    Data::RewardItemPtr bestPrize;
    Ref<NewItemUnlockPanel> newItemUnlockPanel;
    // Set from the dealing onwards if the best prize is tickets, unlike newItemUnlockPanel, which
    // is created when its prize is claimed.
    Ref<RewardTicketsPanel> rewardTicketsPanel;

    REFLECT(ChestsScreen, ScreenBase, rewardVideoButton, askPanel, bestPrizeIcon, bestPrizeChestsCheckMarkRoot, keysPanel, chestItem,
            chestTransform, ticketsCounter, chestsAppearanceOffset)
};

}  // namespace Mirovane::Gui
