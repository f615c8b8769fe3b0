/*
 * Declares a screen with nine chests that are opened with keys, together with the settings it asks
 * of its host and the component for one chest. The host supplies the prizes, the queries for money
 * and keys and the callbacks. The screen keeps the prizes in the order in which they are to come
 * and counts the opened chests, so a prize depends on how many were opened before and not on which
 * chest was tapped. A derived screen can replace the virtual steps for ads, panels, opening,
 * closing and analytics.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/CanvasGroup.h"
#include "uikit/Chest.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/widgets/KeysPanel.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::CanvasGroup;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

enum class ChestPrizeType { Regular, Best };
REFLECT_ENUM(ChestPrizeType, Regular, Best)

/// What is in one chest.
struct ChestPrize {
    ChestPrizeType chestPrizeType = ChestPrizeType::Regular;
    Ref<Sprite> prizeSprite;
    int prizeValue = 0;           // 0 shows the picture alone
    Engine::Any prizeCustomData;  // the host's own
    // prizeCustomData is not among the reflected fields, so whatever works through reflection does
    // not see it.
    REFLECT_RECORD(ChestPrize, chestPrizeType, prizeSprite, prizeValue)
};
using ChestPrizeList = std::vector<ChestPrize>;

// The screen holds its settings by this interface, so a host can pass its own implementation
// instead of ChestRoomSettings.
class IChestRoomSettings : public IScreenSettings {
public:
    using ClaimPrize = Engine::Delegate<void(const ChestPrize&)>;

    ASKED(ChestPrizeList, ChestPrizes)  // nine, at most one of them the best
    ASKED(int, BestPrizeOpenIndex)      // from which chest it comes, counted as they are opened
    ASKED(IntQuery, GetMoney)
    ASKED(IntQuery, GetKeys)
    ASKED(IntAction, AddKeys)
    ASKED(ClaimPrize, OnClaimedCallback)
    ASKED(Action, OnScreenHide)
};
// The best prize index and the key functions have defaults. The prizes, the money query and the
// two callbacks have none, so the host has to think of them.
class ChestRoomSettings final : public IChestRoomSettings {
    SETTING(ChestPrizeList, ChestPrizes)
    SETTING(int, BestPrizeOpenIndex, 0)
    SETTING(IntQuery, GetMoney)
    SETTING(IntQuery, GetKeys, &TemplateServices::Keys)
    SETTING(IntAction, AddKeys, &TemplateServices::AddKeys)
    SETTING(ClaimPrize, OnClaimedCallback)
    SETTING(Action, OnScreenHide)
};

/// One of the nine.
class ChestItem final : public Engine::Component {
public:
    Engine::Button& Button() const { return *button; }
    Engine::Ref<UiKit::Safe> Safe() const { return safe; }
    bool IsOpening() const { return isOpening; }
    void Initialize();
    /// Until it has landed.
    void TurnOffButtonUntilAnimationEvent();
    void Open(const Ref<Sprite>& prize, const Action& onAnimationOpened, int amount);
    /// Calls back now instead of later, if it is opening.
    void FinishOpening();

protected:
    // Ends the tweens that are registered under this chest before the component goes away.
    void OnDestroy() override { Engine::Tweens::Kill(this); }

private:
    void ShowPrize(const Ref<Sprite>& prize, int amount);

    Ref<AnimationEventsListener> animationEventsListener;
    Ref<UiKit::Safe> safe;
    Ref<Image> prizeIcon;
    Ref<Label> coinsAmount;
    Ref<Image> coinsImage;
    Ref<ParticleSystem> confetti;
    Ref<Engine::Button> button;
    Ref<Transform> prizeTransform;
    float prizeShowDuration = 1;
    // State of the current round, which is not in the REFLECT list below.
    bool isOpening = false, wasOpened = false;
    // Kept as a member so that FinishOpening can reach it before the delay is over.
    Action onOpened;

    REFLECT(ChestItem, Engine::Component, animationEventsListener, safe, prizeIcon, coinsAmount, coinsImage, confetti, button,
            prizeTransform, prizeShowDuration)
};

/// Nine chests, and a key for each. Whichever is opened, the prizes come in the order in which they were dealt.
class UiScreenChestRoom : public UiScreen {
public:
    // At one key for each chest, 3 keys open 3 of the 9 chests, so a player with no other keys
    // needs three such lots to empty the room.
    static constexpr int MaxKeysValue = 3;  // for a video
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    virtual void TryToShowInterstitialForKeys(int chestIndex);
    virtual void UpdatePanels();
    virtual void OpenChest(int chestIndex);
    virtual void NoThanksButtonAppearance();
    virtual void HideScreen();
    virtual void SendAnalyticsEvent();
    virtual void RewardVideoButton_OnSkipButtonClick();
    virtual void RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType type);
    // A null sprite leaves the image as it was, so a prize without a picture keeps the one from
    // the template.
    static void SetSprite(Image& image, const Ref<Sprite>& sprite) {
        if (sprite) image.sprite = sprite;
    }

    bool mboxClosing = false;  // a derived screen freezes the panels

private:
    static constexpr int ChestsCount = 9;
    bool AreSettingsGood() const;
    void CreateChests();
    void DealPrizes();
    void ShowChests();
    void Chest_OnClick(int chestIndex);
    void Chest_OnOpened(const ChestPrize& prize);
    void GetButton_OnClick();
    void UpdateKeysPanel(bool hasKeys);

    // The fields from here to keysShowSoundSettings are all named in REFLECT. A new one has to be
    // added there, too, or reflection will not know it.
    Ref<CanvasGroup> noThanksGroup;
    Ref<RewardedVideoAdvertisingButton> rewardVideoAdvertisingButton;
    Ref<SceneObject> buttonsRoot, rewardPanel;
    Ref<Image> rewardIcon, bestPrizeIcon;
    Ref<KeysPanel> keysPanel;
    Ref<Button> getButton;
    Ref<SceneObject> bestPrizeParticles;
    Ref<ChestItem> chestItem;
    Ref<Transform> chestTransform;
    Ref<MoneyWidget> moneyWidget;
    bool isBestPrizeIconResizeNeeded = false;
    float screenAutomaticHideDuration = 1, chestsAppearanceOffset = 0.1f, noThanksDelay = 1, noThanksFadeDuration = 0.3f;
    SoundSettings openChestSoundSettings, keysShowSoundSettings;

    std::shared_ptr<IChestRoomSettings> settings;
    std::vector<Ref<ChestItem>> chests;
    ChestPrizeList chestScreenItems;  // in the order in which they come
    // Counts openings and not positions: if the last chest is tapped first, it still gets the
    // first entry of chestScreenItems.
    int openedChests = 0;
    bool inInterstitialProgress = false, alreadyClosing = false, isHidden = false;

    REFLECT(UiScreenChestRoom, UiScreen, noThanksGroup, rewardVideoAdvertisingButton, buttonsRoot, rewardPanel, rewardIcon, bestPrizeIcon,
            keysPanel, getButton, bestPrizeParticles, chestItem, chestTransform, moneyWidget, isBestPrizeIconResizeNeeded,
            screenAutomaticHideDuration, chestsAppearanceOffset, noThanksDelay, noThanksFadeDuration, openChestSoundSettings,
            keysShowSoundSettings)
};

}  // namespace Modules::UiKit
