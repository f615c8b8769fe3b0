#pragma once
#include "game/sound/SoundCues.h"

namespace Mirovane {

/// A judge's sounds, triggered by the animation clips.
class JudgeSounds final : public SoundCues {
public:
    void Hop() { Play(Sounds::MotionKeys::JudgeHop); }
    void Land() { Play(Sounds::MotionKeys::JudgeLand); }
    /// Called when the hand is up; a sign makes a sound, a chicken doesn't.
    void HandRaised();

private:
    REFLECT_METHODS(Hop, Land, HandRaised)
    REFLECT(JudgeSounds, SoundCues)
};

}  // namespace Mirovane
