/*
 * Plays a sound through an AudioSource on its own object. The base class decides when to start,
 * pause and stop, and this code carries it out on the source.
 */
#include "audio/older/SingleSoundObject.h"

namespace Modules::General {

using Engine::AudioSource;

AudioSource& SingleSoundObject::Source() {
    // The found or added source is kept. HasEnded uses the member directly, so this must have run
    // before, as OnPlay ensures.
    if (!source) source = GetComponent<AudioSource>();
    if (!source) source = Owner().AddComponent<AudioSource>();
    return *source;
}

void SingleSoundObject::ApplyParameters() {
    const SoundParameters& parameters = Parameters();
    AudioSource& audio = Source();
    audio.mute = parameters.mute;
    audio.loop = parameters.loop;
    audio.priority = parameters.priority;
    // This volume includes the current fade, so a running fade comes here every frame.
    audio.volume = TotalVolume();
    audio.pitch = parameters.pitch;
    audio.stereoPan = parameters.pan;
    audio.spatialBlend = parameters.spatialBlend;
    audio.spread = static_cast<int>(parameters.spread);
    audio.minDistance = parameters.minDistance;
    audio.maxDistance = parameters.maxDistance;
}

void SingleSoundObject::ApplyPause() { IsPaused() ? Source().Pause() : Source().Resume(); }

void SingleSoundObject::OnPlay() {
    Source().clip = Clip();
    Source().Play();
}

void SingleSoundObject::StopSound() {
    Source().Stop();
    Source().clip = nullptr;
}

}  // namespace Modules::General
