/*
 * Chains the animations of single stars into one sequence, each followed by its own sound. Show
 * scales up the whole group and then lights the first stars, while DropStars sends copies of a
 * range of stars to targetDropStars. Both check their arguments before building anything, and
 * return the sequence so that the caller can add to it.
 */
#include "game/result/StarsResultController.h"

#include "game/ServicesHub.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

using Sounds::AudioKeys::Ui;

// Each star's sound is slightly higher than the last.
static constexpr std::array AudioKeyStars{Ui::Star01, Ui::Star02, Ui::Star03};
// Indexed by star, like the array above: at() throws for a fourth star.
static constexpr std::array AudioKeyStarsMini{Ui::StarMini01, Ui::StarMini02, Ui::StarMini03};

void StarsResultController::OnWake() { soundsService = &ServicesHub::Instance().Sounds(); }

void StarsResultController::Hide() {
    GetTransform().SetLocalScale(0);
    for (Star* star : stars) star->Hide();
}

Action StarsResultController::Sound(const char* key) const {
    // The lambda keeps the pointer, not the text, so the key must still exist when the sound is
    // due.
    return {this, [this, key] { soundsService->Play(key); }};
}

TweenSequence StarsResultController::Show(int starsCount) {
    if (starsCount < 0 || starsCount > GetAvailableStarsCount()) throw ArgumentOutOfRangeError("starsCount");
    // Three stars take 0.5 + 3 * 0.15 = 0.95 seconds.
    auto sequence = Tweens::Sequence().Append(Tweens::Scale(this, 1, 0.5f));
    for (size_t i = 0; i < static_cast<size_t>(starsCount); ++i)
        sequence.Append(stars[i]->Show(StarDuration)).Then(Sound(AudioKeyStars.at(i)));
    return sequence;
}

TweenSequence StarsResultController::DropStars(int startIndex, int starsCount, const Action& dropCallback) {
    if (startIndex < 0 || startIndex >= GetAvailableStarsCount()) throw ArgumentOutOfRangeError("startIndex");
    if (starsCount < 0 || starsCount > GetAvailableStarsCount()) throw ArgumentOutOfRangeError("starsCount");
    auto sequence = Tweens::Sequence();
    // The range is cut at the last star: of three stars, start 2 and count 3 give min(5, 3) = 3,
    // so just star 2 drops.
    for (size_t i = static_cast<size_t>(startIndex); i < std::min(static_cast<size_t>(startIndex + starsCount), stars.size()); ++i)
        sequence.Append(stars[i]->Drop(*targetDropStars, StarDuration, dropCallback)).Then(Sound(AudioKeyStarsMini.at(i)));
    return sequence;
}

}  // namespace Mirovane
