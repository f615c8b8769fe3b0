/*
 * Opens one chest and reveals its prize. Initialize hides the prize widgets and clears both flags;
 * Open locks the button, starts the safe and leaves the rest to a delayed step. That step clears
 * isOpening, notifies the caller and lets ShowPrize scale the prize up, while wasOpened stays set
 * until the next Initialize.
 */
#include "uikit/templates/ChestItem.h"

#include <fmt/format.h>

#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;

void ChestItem::FitHeight(Image& image, const Ref<Sprite>& sprite) {
    // A width of 0 would divide by zero below. An image 200 wide with a sprite of 100 x 50 becomes
    // 200 * 50 / 100 = 100 high.
    if (!sprite || sprite->size.x <= 0) return;
    Engine::RectTransform& rect = *image.Owner().GetRectTransform();
    rect.SetSizeDelta({rect.SizeDelta().x, rect.SizeDelta().x * sprite->size.y / sprite->size.x});
}

void ChestItem::Initialize() {
    safe->Initialize();
    isOpening = wasOpened = false;
    coinsImage->Owner().SetActive(false);
    coinsAmount->Owner().SetActive(false);
    prizeIcon->Owner().SetActive(false);
}

void ChestItem::TurnOffButtonUntilAnimationEvent() {
    if (!animationEventsListener) return;
    button->interactable = false;
    // The event can arrive after Open, so an opened chest must stay locked.
    animationEventsListener->AddListener({this, [this] { button->interactable = !wasOpened; }});
}

void ChestItem::Open(const Ref<Sprite>& prize, const Action& onAnimationOpened, int amount) {
    button->interactable = false;
    safe->Open();
    isOpening = wasOpened = true;
    // A null prize falls back to the sprite that prizeIcon has now, at the time of the call.
    CallLater(this, 1, [this, prize = prize ? prize : prizeIcon->sprite, onAnimationOpened, amount] {
        isOpening = false;
        confetti->Play();
        onAnimationOpened.Call();
        ShowPrize(prize, amount);
    });
}

void ChestItem::ShowPrize(const Ref<Sprite>& prize, int amount) {
    prizeTransform->SetLocalScale(0);
    const bool isMoney = amount != 0;
    (isMoney ? coinsImage : prizeIcon)->sprite = prize;
    coinsAmount->text = fmt::format("{}", amount);
    if (!isMoney) FitHeight(*prizeIcon, prize);
    coinsAmount->Owner().SetActive(isMoney);
    (isMoney ? coinsImage : prizeIcon)->Owner().SetActive(true);
    // The id lets OnDestroy kill the tween through this.
    Tweens::Scale(prizeTransform, 1, prizeShowDuration).SetEase(Engine::Ease::OutBack).SetId(this);
}

}  // namespace Modules::UiKit
