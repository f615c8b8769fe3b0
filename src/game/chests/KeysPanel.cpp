#include "game/chests/KeysPanel.h"

#include <algorithm>

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"

namespace Mirovane::Gui {

// The panel may be asked before it has woken, so it keeps no service.
static ICurrencyService& Currency() { return ServicesHub::Instance().CurrencyService(); }

void KeysPanel::Show(const Action& callback) {
    Tweens::Kill(this, TweenMatch::Id);
    activeKeysCount = 0;
    Reset();
    ShowAnimation().OnComplete([callback] { callback.Call(); });
}

void KeysPanel::Hide(const Action& callback) {
    HideAnimation().OnComplete(this, [this, callback] {
        Reset();
        callback.Call();
    });
}

bool KeysPanel::TrySpendKey() {
    if (Currency().GetKeys() <= 0) return false;
    Currency().SpendKeys(1);
    TryHideLastKey();
    return true;
}

bool KeysPanel::TryHideLastKey() {
    if (activeKeysCount == 0) return false;
    KeyScaleDownAnimation(*keyIcons[static_cast<size_t>(--activeKeysCount)]);
    return true;
}

void KeysPanel::Reset() {
    canvasGroup->alpha = 0;
    ResetKeys();
}

void KeysPanel::ResetKeys() {
    for (Image* key : keyIcons) {
        key->Owner().SetActive(true);
        key->GetTransform().SetLocalScale({0, 0, 0});
    }
}

TweenSequence KeysPanel::ShowAnimation() { return Tweens::Sequence(this).Append(FadeInAnimation()).Append(KeysShowingAnimation()); }
TweenSequence KeysPanel::HideAnimation() { return Tweens::Sequence(this).Append(KeysHidingAnimation()).Append(FadeOutAnimation()); }
Tween KeysPanel::FadeInAnimation() { return Tweens::Fade(canvasGroup, 1, fadeInDuration).SetEase(fadeInCurve).SetId(this); }
Tween KeysPanel::FadeOutAnimation() { return Tweens::Fade(canvasGroup, 0, fadeOutDuration).SetEase(fadeOutCurve).SetId(this); }

TweenSequence KeysPanel::KeysShowingAnimation() {
    TweenSequence sequence = Tweens::Sequence(this);
    activeKeysCount = std::min(Currency().GetKeys(), static_cast<int>(keyIcons.size()));
    for (int i = 0; i < activeKeysCount; ++i) {
        const auto show = [this, i] {
            if (static_cast<size_t>(i) >= keyEffects.size()) return;
            keyEffects[static_cast<size_t>(i)]->Play();
            ServicesHub::Instance().GameEventService().ChestEvents().NineChestsShowKey(i);
        };
        sequence.Insert(keysTimeOffset * static_cast<float>(i),
                        KeyScaleUpAnimation(*keyIcons[static_cast<size_t>(i)]).OnComplete(this, show));
    }
    return sequence;
}

/// The last one first.
TweenSequence KeysPanel::KeysHidingAnimation() {
    TweenSequence sequence = Tweens::Sequence(this);
    for (float time = 0; activeKeysCount > 0; time += keysTimeOffset)
        sequence.Insert(time, KeyScaleDownAnimation(*keyIcons[static_cast<size_t>(--activeKeysCount)]));
    return sequence;
}

Tween KeysPanel::KeyScaleUpAnimation(Image& key) {
    return Tweens::Scale(key, 1, keysScaleUpDuration).SetEase(keysScaleUpCurve).SetId(this);
}
Tween KeysPanel::KeyScaleDownAnimation(Image& key) {
    return Tweens::Scale(key, 0, keysScaleDownDuration).SetEase(keysScaleDownCurve).SetId(this);
}

}  // namespace Mirovane::Gui
