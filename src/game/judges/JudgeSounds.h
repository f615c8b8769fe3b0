#pragma once
#include "game/sound/SoundCues.h"

namespace Mirovane {

/// What one hears of a judge. The clips call it at the very moment.
class JudgeSounds final : public SoundCues {
public:
    void Hop() { Play(Sounds::AudioKeys::Characters::JudgeHop); }
    void Land() { Play(Sounds::AudioKeys::Characters::JudgeLand); }
    /// The hand is up; a sign clacks, a chicken does not.
    void HandRaised();

private:
    REFLECT_METHODS(Hop, Land, HandRaised)
    REFLECT(JudgeSounds, SoundCues)
};

}  // namespace Mirovane
