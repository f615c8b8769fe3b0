/*
 * Shows and hides one star by scaling starActive, and lets a copy of it fly to a target. The copy
 * is made once on waking and reused by later drops, so Drop needs OnWake to have run. Show and
 * Drop return sequences for the caller to chain, while Hide acts at once.
 */
#include "game/result/Star.h"

#include <fmt/format.h>

#include "game/ServicesHub.h"

namespace Mirovane {

void Star::OnWake() {
    const Vector3 scale = starActive->LocalScale();
    // The copy is taken at full size, whatever scale the star has now; the old scale is put back
    // below.
    starActive->SetLocalScale(1);
    starActiveClone = Instantiate(&starActive->Owner(), starActive->Parent());
    starActiveClone->SetActive(false);
    starActive->SetLocalScale(scale);
}

void Star::OnDestroy() {
    Tweens::Kill(starActive);
    Destroy(starActiveClone);
}

void Star::Hide() {
    Tweens::Kill(starActive);
    starActive->SetLocalScale(0);
}

TweenSequence Star::Show(float duration) { return Tweens::Sequence().Append(Tweens::Scale(starActive, 1, duration).SetEase(Ease::Linear)); }

TweenSequence Star::Drop(Transform& target, float duration, const Action& dropCallback) {
    Transform& clone = starActiveClone->GetTransform();
    return Tweens::Sequence()
        .Then(Action(this,
                     [this, &clone] {
                         // Read when the sequence gets here, not when it is built, so earlier
                         // steps that scale the star count.
                         clone.SetPositionAndRotation(starActive->Position(), starActive->Rotation());
                         clone.SetLocalScale(starActive->LocalScale());
                         starActiveClone->SetActive(true);
                     }))
        .Append(Tweens::Move(clone, target.Position(), duration / 2))
        .Append(Tweens::Scale(clone, 0, duration / 2))
        .OnComplete(Action(this, [this, dropCallback] {
            starActiveClone->SetActive(false);
            dropCallback();
        }));
}

}  // namespace Mirovane
