/*
 * Declares a screen with a fixed number of chests, whose prizes are kept in a list apart from the
 * chests. The scene references, timings and sounds are reflected, while the settings, the created
 * chests, the prize list and the progress flags are run-time state and stay out of that list.
 * Derived screens can replace the virtual steps, such as opening a chest or hiding, but creating
 * the chests, dealing the prizes and handling a click on a chest are private and fixed.
 */
#pragma once
#include "uikit/UiScreen.h"
#include "uikit/templates/ChestItem.h"
#include "uikit/templates/ChestRoomSettings.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/widgets/KeysPanel.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::CanvasGroup;
using Engine::Image;
using Engine::SceneObject;
using Engine::Sprite;
using Engine::Transform;

/// Nine chests, opened with keys. The order of the prizes is fixed, whichever chests the player chooses.
class UiScreenChestRoom : public UiScreen {
public:
    static constexpr int MaxKeysValue = 3;  // for watching a video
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
    // An empty sprite leaves the image as it is, so missing artwork doesn't blank a picture that
    // is already showing.
    static void SetSprite(Image& image, const Ref<Sprite>& sprite) {
        if (sprite) image.sprite = sprite;
    }

    bool mboxClosing = false;  // lets derived screens block the panels

private:
    static constexpr int ChestsCount = 9;
    bool AreSettingsValid() const;
    void CreateChests();
    void DealPrizes();
    void ShowChests();
    void Chest_OnClick(int chestIndex);
    /// `money` is the player's balance after this prize.
    void Chest_OnOpened(const ChestPrize& prize, int money);
    void GetButton_OnClick();
    void UpdateKeysPanel(bool hasKeys);

    // The fields from here down to the sounds are repeated in REFLECT, so one that is added,
    // renamed or removed needs the same change there.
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

    // Shared ownership keeps the settings alive while the screen holds them, even if the caller
    // drops its own pointer.
    std::shared_ptr<IChestRoomSettings> settings;
    std::vector<Ref<ChestItem>> chests;
    ChestPrizeList chestScreenItems;  // in the order in which they are won
    int openedChests = 0;
    bool inInterstitialProgress = false, alreadyClosing = false;

    REFLECT(UiScreenChestRoom, UiScreen, noThanksGroup, rewardVideoAdvertisingButton, buttonsRoot, rewardPanel, rewardIcon, bestPrizeIcon,
            keysPanel, getButton, bestPrizeParticles, chestItem, chestTransform, moneyWidget, isBestPrizeIconResizeNeeded,
            screenAutomaticHideDuration, chestsAppearanceOffset, noThanksDelay, noThanksFadeDuration, openChestSoundSettings,
            keysShowSoundSettings)
};

}  // namespace Modules::UiKit
