#include "audio/older/SingleSoundObject.h"

namespace Modules::General {

using Engine::AudioSource;

AudioSource& SingleSoundObject::Source() {
    if (!source) source = GetComponent<AudioSource>();
    if (!source) source = Owner().AddComponent<AudioSource>();
    return *source;
}

void SingleSoundObject::ApplyParameters() {
    const SoundParameters& now = Parameters();
    AudioSource& to = Source();
    to.mute = now.mute;
    to.loop = now.loop;
    to.priority = now.priority;
    to.volume = TotalVolume();
    to.pitch = now.pitch;
    to.stereoPan = now.pan;
    to.spatialBlend = now.spatialBlend;
    to.spread = static_cast<int>(now.spread);
    to.minDistance = now.minDistance;
    to.maxDistance = now.maxDistance;
}

void SingleSoundObject::ApplyPause() { IsPaused() ? Source().Pause() : Source().Resume(); }

void SingleSoundObject::OnPlay() {
    if (!Source().clip) Source().clip = SubItem()->Clip();
    Source().Play();
}

void SingleSoundObject::StopSound() {
    Source().Stop();
    Source().clip = nullptr;
}

}  // namespace Modules::General
