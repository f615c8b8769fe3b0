/*
 * Passes To a pointer to the source's field, with the end value and the duration.
 */
#include "engine/audio/AudioTweens.h"

namespace Engine::Tweens {

Tween Volume(AudioSource* source, float volume, float duration) { return To(source, &AudioSource::volume, volume, duration); }
Tween Pitch(AudioSource* source, float pitch, float duration) { return To(source, &AudioSource::pitch, pitch, duration); }

}  // namespace Engine::Tweens
