#pragma once
#include "engine/base/Math.h"

namespace Modules::General {

/// Fades a volume in or out.
class SoundFader {
public:
    float Elapsed = 0;  // seconds

    float Fade() const {
        const float now =
            fadeDuration <= 0 ? targetValue : Engine::Lerp(initialValue, targetValue, Engine::Clamp01(Elapsed / fadeDuration));
        return Engine::Clamp01(now);
    }
    bool IsFading() const { return Elapsed < fadeDuration; }
    /// Starts from the current volume during a fade, otherwise from silence.
    void FadeIn(float time) { Begin(IsFading() ? Fade() : 0, 1, time); }
    /// Starts from the current volume during a fade, otherwise from full volume.
    void FadeOut(float time) { Begin(IsFading() ? Fade() : 1, 0, time); }
    /// Returns to full volume.
    void Reset() { *this = {}; }

private:
    void Begin(float from, float to, float time) {
        initialValue = from;
        targetValue = to;
        fadeDuration = time;
        Elapsed = 0;
    }
    float fadeDuration = 0;
    float initialValue = 1, targetValue = 1;
};

}  // namespace Modules::General
