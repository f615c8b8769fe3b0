#include "game/result/StarsResultController.h"

#include <fmt/format.h>

#include "game/ServicesHub.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

void StarsResultController::OnWake() { soundsService = &ServicesHub::Instance().Sounds(); }

void StarsResultController::Hide() {
    GetTransform().SetLocalScale(0);
    for (Star* star : stars) star->Hide();
}

// Each star's sound is slightly higher than the last.
Action StarsResultController::Sound(const char* prefix, int star) const {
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
    for (int i = startIndex; i < std::min(startIndex + starsCount, GetAvailableStarsCount()); ++i)
        sequence.Append(stars[static_cast<size_t>(i)]->Drop(*targetDropStars, StarDuration, dropCallback)).Then(Sound("star_mini", i));
    return sequence;
}

}  // namespace Mirovane
