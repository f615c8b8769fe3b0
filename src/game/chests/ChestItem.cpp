/*
 * Runs one chest from closed to opened: the button is locked, the safe opens, and after a pause
 * the prize is filled in and its icons appear. The icons start invisible in OnWake, so ShowPrize
 * can change them unseen.
 */
#include "game/chests/ChestItem.h"

#include "engine/ui/UiTweens.h"
#include "game/shop/IRewardItem.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::Gui {

void ChestItem::OnWake() {
    iconsRootCanvasGroup->GetTransform().SetLocalScale({0, 0, 0});
    iconsRootCanvasGroup->alpha = 0;
}

void ChestItem::Initialize() {
    safe->Initialize();
    prizeIcon->Owner().SetActive(false);
    coinsRoot->SetActive(false);
}

void ChestItem::TurnOffButtonUntilAnimationEvent() {
    // Without an animator controller no animation event would arrive to unlock the button, so it
    // is left usable.
    if (!animationEventsListener || !animationEventsListener->GetComponent<Animator>()->Controller()) return;
    button->interactable = false;
    // The chest may have been opened in the meantime; an opened one must stay locked.
    animationEventsListener->AddListener({this, [this] { button->interactable = !isOpened; }});
}

void ChestItem::Open(Data::IRewardItem& prize, const Action& onAnimationOpened) {
    isOpened = true;
    button->interactable = false;
    safe->Open();
    Tweens::Sequence(this)
        .Wait(2)
        .Then([this, &prize, onAnimationOpened] {
            confetti->Play();
            onAnimationOpened();
            ShowPrize(prize);
        })
        .Append(Tweens::Scale(iconsRootCanvasGroup, 1, 0.5f))
        .Join(Tweens::Fade(iconsRootCanvasGroup, 1, 0.5f));
}

void ChestItem::ShowPrize(const Data::IRewardItem& prize) {
    const bool isTickets = Data::RewardItemExtension::IsTicketsReward(&prize);
    coinsRoot->SetActive(isTickets);
    prizeIcon->Owner().SetActive(!isTickets);
    (isTickets ? coinsImage : prizeIcon)->sprite = prize.GetIcon();
    coinsAmount->text = fmt::format("{}", prize.RewardAmount());
}

// Stops the pending sequence, whose callbacks use this object.
void ChestItem::OnDestroy() { Tweens::Kill(this, TweenMatch::Id); }

}  // namespace Mirovane::Gui
