/*
 * Animates the earned stars and the light behind them. StarsResultController joins the tweens of
 * its stars into one sequence, so that they act one after another, each followed by a sound. A
 * star first lights up in Show and later sends a copy of itself to the target in Drop, which
 * reports the arrival through the callback. Hide, in contrast, takes effect at once.
 */
#include "game/result/ResultStars.h"

#include <fmt/format.h>

#include "engine/base/Random.h"
#include "game/ServicesHub.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

// ---- Star

void Star::OnWake() {
    // The copy is made at full size, then the star gets its own scale back.
    const Vector3 scale = starActive->LocalScale();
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
    // A running Show would otherwise scale the star up again.
    Tweens::Kill(starActive);
    starActive->SetLocalScale(0);
}

TweenSequence Star::Show(float duration) { return Tweens::Sequence().Append(Tweens::Scale(starActive, 1, duration).SetEase(Ease::Linear)); }

// One copy serves every drop, so its place and size are set anew when the sequence starts; the
// drop before left it shrunk to 0. The target's position is read earlier, when the sequence is
// built.
TweenSequence Star::Drop(Transform& target, float duration, const Action& dropCallback) {
    Transform& clone = starActiveClone->GetTransform();
    return Tweens::Sequence()
        .Then(Action(this,
                     [this, &clone] {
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

// ---- StarsResultController

void StarsResultController::OnWake() { soundsService = &ServicesHub::Instance().Sounds(); }

void StarsResultController::Hide() {
    GetTransform().SetLocalScale(0);
    for (Star* star : stars) star->Hide();
}

// Each star has a sound of its own, a little higher than the last.
Action StarsResultController::Sound(const char* prefix, int star) const {
    // The key counts from 1 with two digits: prefix "star" and index 0 give "star_01".
    return {this, [this, key = fmt::format("{}_{:02}", prefix, star + 1)] { soundsService->Play(key); }};
}

TweenSequence StarsResultController::Show(int starsCount) {
    if (starsCount < 0 || starsCount > GetAvailableStarsCount()) throw ArgumentOutOfRangeError("starsCount");
    auto sequence = Tweens::Sequence().Append(Tweens::Scale(this, 1, 0.5f));
    for (int i = 0; i < starsCount; ++i) sequence.Append(stars[static_cast<size_t>(i)]->Show(StarDuration)).Then(Sound("star", i));
    return sequence;
}

TweenSequence StarsResultController::DropStars(int startIndex, int starsCount, const Action& dropCallback) {
    if (startIndex < 0 || startIndex >= GetAvailableStarsCount()) throw ArgumentOutOfRangeError("startIndex");
    if (starsCount < 0 || starsCount > GetAvailableStarsCount()) throw ArgumentOutOfRangeError("starsCount");
    auto sequence = Tweens::Sequence();
    // The end is capped: starting at 1 with a count of 3 on three stars drops the stars at 1 and
    // 2.
    for (int i = startIndex; i < std::min(startIndex + starsCount, GetAvailableStarsCount()); ++i)
        sequence.Append(stars[static_cast<size_t>(i)]->Drop(*targetDropStars, StarDuration, dropCallback)).Then(Sound("star_mini", i));
    return sequence;
}

// ---- ResultScreenHighlightAnimation

void ResultScreenHighlightAnimation::OnWake() {
    const float halfPeriod = Random::Range(0.5f, 0.75f);
    Tweens::Sequence(this)
        .Append(Tweens::Scale(this, 1.2f, halfPeriod).SetEase(Ease::Linear))
        .Append(Tweens::Scale(this, 1, halfPeriod).SetEase(Ease::Linear))
        .SetLoops(-1);
    // In degrees per second; at 25 a turn takes 360 / 25 = 14.4 seconds.
    const float speed = Random::Range(20.0f, 30.0f);
    const float round = Random::Value() <= 0.5f ? -360.0f : 360.0f;
    Tweens::Turn(this, {0, 0, round}, 360 / speed, Space::Self).SetEase(Ease::Linear).SetId(this).SetLoops(-1);
}

}  // namespace Mirovane
