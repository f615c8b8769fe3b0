/*
 * Builds the sequence of the key card: it appears, then its key flies to the bar while the card
 * fades out.
 */
#include "game/shooting/KeyCollectedToast.h"

#include "engine/ui/UiTweens.h"
#include "game/GameManager.h"
#include "game/gui/Toast.h"
#include "game/sound/SoundCues.h"

namespace Mirovane {

void KeyCollectedToast::OnWake() {
    trailVfx = GetComponentInChildren<ParticleSystem>(true);
    if (!trailVfx) return;
    // Keeps the trail hidden until the key takes off.
    trailVfx->Stop();
    trailVfx->Clear();
}

// The destination is read here, when the sequence is built, and not when the flight starts.
TweenSequence KeyCollectedToast::Run(Transform& uiKeyTransform) {
    return Toast::AppearSequence(*scaleRoot)
        .Then(Action(this,
                     [this] {
                         // Under the unscaled parent, the key's size no longer depends on the
                         // scale of the card.
                         keyRoot->SetParent(notScaledRoot);
                         keyRoot->SetLocalScale(1);
                         if (trailVfx) trailVfx->Play();
                     }))
        .Append(Tweens::Move(keyRoot, uiKeyTransform.Position(), 0.3f))
        .Join(Tweens::Fade(canvasGroup, 0, 0.3f))
        .Then(Action(this, [this] { keyRoot->SetParent(scaleRoot); }));
}

}  // namespace Mirovane
