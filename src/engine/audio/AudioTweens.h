#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/tween/Tweens.h"

/// Tweens for sound. The source is the tween's target.
namespace Engine::Tweens {

Tween Volume(AudioSource* source, float volume, float duration);
Tween Pitch(AudioSource* source, float pitch, float duration);

}  // namespace Engine::Tweens
