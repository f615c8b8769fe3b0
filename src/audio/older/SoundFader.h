#pragma once
#include "engine/base/Math.h"

namespace Modules::General {

/// Leads a volume up or down.
class SoundFader {
public:
    float Elapsed = 0;  // seconds

    float Fade() const {
        const float now =
            fadeDuration <= 0 ? targetValue : Engine::Lerp(initialValue, targetValue, Engine::Clamp01(Elapsed / fadeDuration));
        return Engine::Clamp01(now);
    }
    bool IsFading() const { return Elapsed < fadeDuration; }
    /// From where it is if it is on its way, else from silence.
    void FadeIn(float time) { Begin(IsFading() ? Fade() : 0, 1, time); }
    /// The same, else from full volume.
    void FadeOut(float time) { Begin(IsFading() ? Fade() : 1, 0, time); }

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
