/*
 * Runs a room of chests that are opened with keys or after an ad. Initialize creates the chests
 * and settles the order of the prizes in advance, so a click decides which chest opens but not
 * what is in it. OpenChest gives the prize at once, and Chest_OnOpened follows when the chest
 * reports back. UpdatePanels then chooses between the keys, the video offer and closing, from the
 * key count and openedChests. Delayed calls belong to the screen, so HideScreen can cancel them
 * together.
 */
#include "uikit/templates/UiScreenChestRoom.h"

#include <algorithm>

#include "engine/ui/UiTweens.h"
#include "framework/Services.h"
#include "uikit/IUiAdsController.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void UiScreenChestRoom::OnEnable() {
    Listen(rewardVideoAdvertisingButton->OnSkipButtonClick, &UiScreenChestRoom::RewardVideoButton_OnSkipButtonClick);
    Listen(rewardVideoAdvertisingButton->OnSingleRewardedVideoButtonShow, &UiScreenChestRoom::RewardVideoButton_OnRewardedVideoButtonShow);
    Listen(getButton->Click, &UiScreenChestRoom::GetButton_OnClick);
}

// Expects exactly one prize per chest, at most one of them Best, and a sprite for each. A failure
// is only logged: with too few prizes the screen closes, with too many some are left over.
bool UiScreenChestRoom::AreSettingsValid() const {
    const ChestPrizeList& prizes = settings->ChestPrizes();
    const auto isBest = [](const ChestPrize& prize) { return prize.chestPrizeType == ChestPrizeType::Best; };
    return prizes.size() == ChestsCount && std::count_if(prizes.begin(), prizes.end(), isBest) <= 1 &&
           std::all_of(prizes.begin(), prizes.end(), [](const ChestPrize& prize) { return static_cast<bool>(prize.prizeSprite); });
}

void UiScreenChestRoom::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = CastSettings<IChestRoomSettings>(screenSettings);
    openedChests = 0;
    mboxClosing = inInterstitialProgress = alreadyClosing = false;
    rewardPanel->SetActive(false);
    bestPrizeParticles->SetActive(false);
    // Must be off before UpdatePanels runs, which takes an active root as a sign that the video
    // button is already set up.
    buttonsRoot->SetActive(false);
    keysPanel->Owner().SetActive(false);
    if (const auto& money = settings->GetMoney()) moneyWidget->Initialize(money());
    if (!AreSettingsValid())
        General::CustomDebug::LogError("Settings are empty or have incorrect setup! Check UiScreenChetRoom chestPrizes list!");
    if (settings->ChestPrizes().size() < ChestsCount) {  // nothing to open: continue once the screen has appeared
        CallLater(this, 0, [this] { HideScreen(); });
        return;
    }
    CreateChests();
    if (settings->GetKeys()() <= 0) UpdatePanels();  // otherwise the keys appear after the chests
    DealPrizes();
    ShowChests();
}

void UiScreenChestRoom::CreateChests() {
    // Chests remain if the screen wasn't closed by HideScreen.
    for (const Ref<ChestItem>& chest : std::exchange(chests, {})) Engine::Destroy(&chest->Owner());
    for (int i = 0; i < ChestsCount; ++i) {
        ChestItem* chest = Engine::Instantiate(chestItem.Get(), chestTransform);
        chests.emplace_back(chest);
        chest->Initialize();
        chest->Safe()->Owner().SetActive(false);
        // The index is captured by value, so each chest reports its own position.
        chest->Button().Click.Add({this, [this, i] { Chest_OnClick(i); }});
    }
}

// Puts the best prize at a chosen turn and the others around it at random. With an index of 2 it
// is in the third chest opened, wherever that one stands.
void UiScreenChestRoom::DealPrizes() {
    ChestPrizeList rest = settings->ChestPrizes();
    auto best =
        std::find_if(rest.begin(), rest.end(), [](const ChestPrize& prize) { return prize.chestPrizeType == ChestPrizeType::Best; });
    // Without a Best prize the first one in the list takes its place, so it also gets the chosen
    // turn and the icon.
    if (best == rest.end()) best = rest.begin();
    const ChestPrize prize = *best;
    rest.erase(best);
    Engine::Random::Shuffle(rest);
    // The index is limited to the turns that exist: -1 becomes 0, and too large a value means the
    // last chest. One prize has just been taken out, so inserting at the last turn is still within
    // the list.
    rest.insert(rest.begin() + std::clamp(settings->BestPrizeOpenIndex(), 0, ChestsCount - 1), prize);
    chestScreenItems = std::move(rest);
    SetSprite(*bestPrizeIcon, prize.prizeSprite);
    ChestItem::FitHeight(*rewardIcon, bestPrizeIcon->sprite);
    if (isBestPrizeIconResizeNeeded) ChestItem::FitHeight(*bestPrizeIcon, bestPrizeIcon->sprite);
}

void UiScreenChestRoom::ShowChests() {
    auto sequence = Tweens::Sequence(this);
    for (int i = 0; i < ChestsCount; ++i) {
        const Ref<ChestItem> chest = chests[static_cast<size_t>(i)];
        chest->TurnOffButtonUntilAnimationEvent();
        // Chests appear one after another: at an offset of 0.1 the first comes at 0 and the third
        // at 0.2 seconds.
        sequence.Insert(static_cast<float>(i) * chestsAppearanceOffset, [chest] { chest->Safe()->Owner().SetActive(true); });
    }
    // Runs after the last chest has appeared, and brings up the keys if there are any.
    sequence.Then([this] { UpdatePanels(); });
}

void UiScreenChestRoom::Chest_OnClick(int chestIndex) {
    if (settings->GetKeys()() <= 0) return TryToShowInterstitialForKeys(chestIndex);
    settings->AddKeys()(-1);
    // The player may own more keys than the panel shows. With 5 keys and 3 visible, 4 remain and
    // the panel stays as it is; with 3 and 3, 2 remain and one is spent there too.
    if (settings->GetKeys()() < keysPanel->VisibleKeysCount()) keysPanel->TrySpendKey();
    OpenChest(chestIndex);
}

void UiScreenChestRoom::TryToShowInterstitialForKeys(int chestIndex) {
    // Further clicks without a key are ignored until the ad has reported its result.
    if (std::exchange(inInterstitialProgress, true)) return;
    const Ref<ChestItem> chest = chests[static_cast<size_t>(chestIndex)];
    General::Services::GetRequiredService<IUiAdsController>()->TryShowNineChestInterstitial(
        {this, [this, chestIndex, chest](AdActionResultType result) {
             inInterstitialProgress = false;
             // The chest may have been opened with a key meanwhile, or the screen closed, even in this frame.
             if (result != AdActionResultType::Success || !chest || chests.empty() || !chest->Button().interactable) return;
             OpenChest(chestIndex);
             UpdatePanels();
         }});
}

void UiScreenChestRoom::OpenChest(int chestIndex) {
    // Prizes go by the order of opening, not by the chest's position. The callback below keeps a
    // reference to this one, so chestScreenItems must not change while a chest is opening.
    const ChestPrize& prize = chestScreenItems[static_cast<size_t>(openedChests++)];
    TemplateServices::Play(openChestSoundSettings);
    // Give it now, together with the key, since the player may leave before the chest is open. The counter only follows then.
    settings->OnClaimedCallback().Call(prize);
    const auto& getMoney = settings->GetMoney();
    // Read right after the prize was given, so each chest shows the balance of its own moment. If
    // two chests add 20 and 50 to 100, the first shows 120 even when the second was clicked before
    // it opened.
    const int money = getMoney ? getMoney() : moneyWidget->MoneyCount();
    chests[static_cast<size_t>(chestIndex)]->Open(prize.prizeSprite, {this, [this, &prize, money] { Chest_OnOpened(prize, money); }},
                                                  prize.prizeValue);
}

void UiScreenChestRoom::Chest_OnOpened(const ChestPrize& prize, int money) {
    moneyWidget->Initialize(money);
    // The best prize brings up its own panel, and UpdatePanels waits for the get button. Otherwise
    // the last chest still opening makes the update.
    if (prize.chestPrizeType == ChestPrizeType::Best) {
        SetSprite(*rewardIcon, prize.prizeSprite);
        rewardPanel->SetActive(true);
        bestPrizeParticles->SetActive(true);
    } else if (std::none_of(chests.begin(), chests.end(), [](const auto& chest) { return chest->IsOpening(); })) {
        UpdatePanels();
    }
}

void UiScreenChestRoom::GetButton_OnClick() {
    rewardPanel->SetActive(false);
    bestPrizeParticles->SetActive(false);
    UpdatePanels();
}

void UiScreenChestRoom::UpdateKeysPanel(bool hasKeys) {
    SceneObject& panel = keysPanel->Owner();
    // The panel stays active while it hides. Keys that arrive in that time end here, and the
    // callback below checks again once the panel is off.
    if (hasKeys == panel.IsActive()) return;
    if (!hasKeys) {
        return keysPanel->Hide({this, [this] {
                                    keysPanel->Owner().SetActive(false);
                                    UpdateKeysPanel(settings->GetKeys()() > 0);  // a video may have provided some meanwhile
                                }});
    }
    panel.SetActive(true);
    keysPanel->Show(settings->GetKeys()());
    TemplateServices::Play(keysShowSoundSettings);
}

// Brings the panels in line with the current state. It may be called at any step, since it sets up
// the video offer only when that appears and schedules the closing only once.
void UiScreenChestRoom::UpdatePanels() {
    if (mboxClosing) return;
    const bool hasKeys = settings->GetKeys()() > 0;
    UpdateKeysPanel(hasKeys);
    const bool offersVideo = !hasKeys && openedChests < ChestsCount;
    const bool wasOffered = buttonsRoot->IsActive();
    buttonsRoot->SetActive(offersVideo);
    // Only on the change from hidden to shown; otherwise each update would set up the button again
    // and restart the delay.
    if (offersVideo && !wasOffered) {
        rewardVideoAdvertisingButton->Initialize(RewardedVideoPlacements::NineChest);
        noThanksGroup->alpha = 0;
        // The group can't be clicked until the delay is over.
        noThanksGroup->interactable = false;
        CallLater(this, noThanksDelay, [this] { NoThanksButtonAppearance(); });
    }
    const bool isAnyOpening = std::any_of(chests.begin(), chests.end(), [](const auto& chest) { return chest->IsOpening(); });
    // Closing waits until the last chest has been opened, has finished its animation and, if it
    // held the best prize, has had its panel dismissed.
    if (openedChests < ChestsCount || alreadyClosing || rewardPanel->IsActive() || isAnyOpening) return;
    alreadyClosing = true;
    CallLater(this, screenAutomaticHideDuration, [this] { HideScreen(); });
}

void UiScreenChestRoom::NoThanksButtonAppearance() {
    noThanksGroup->interactable = true;
    Tweens::Fade(noThanksGroup, 1, noThanksFadeDuration).SetId(this);
}

void UiScreenChestRoom::SendAnalyticsEvent() { TemplateServices::SendVideoReward(RewardedVideoPlacements::NineChest); }

void UiScreenChestRoom::RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType type) {
    if (type != AdActionResultType::Success) return;
    SendAnalyticsEvent();
    settings->AddKeys()(MaxKeysValue);
    // With keys in hand this removes the video offer and shows the keys panel.
    UpdatePanels();
}

void UiScreenChestRoom::RewardVideoButton_OnSkipButtonClick() {
    rewardVideoAdvertisingButton->StopRewardRequest();
    HideScreen();
}

void UiScreenChestRoom::HideScreen() {
    // The automatic closing and the skip button can both lead here. TemplateServices::Hide calls
    // back even for a screen that is no longer open, so without this check the program could be
    // told twice.
    if (!TemplateServices::IsOpen(*this)) return;
    // Cancels pending delays and fades, so none of them acts on chests that are about to be
    // destroyed.
    Tweens::Kill(this);
    // The list is emptied before the chests are destroyed; a late ad result sees that and opens
    // nothing.
    for (const Ref<ChestItem>& chest : std::exchange(chests, {})) Engine::Destroy(&chest->Owner());
    // Comes last, because the callback may show this same screen again with new settings.
    TemplateServices::Hide(*this, settings->OnScreenHide());
}

}  // namespace Modules::UiKit
