#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/tween/Tweens.h"

/// Movements of what is heard. Each has the source as its target.
namespace Engine::Tweens {

Tween Volume(AudioSource* source, float volume, float duration);
Tween Pitch(AudioSource* source, float pitch, float duration);

}  // namespace Engine::Tweens
