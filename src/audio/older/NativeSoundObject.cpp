/*
 * Plays a sound by sending descriptions of it to KxSoundManager under an ID of its own. OnPlay
 * creates the ID, later changes and movement resend the description, and StopSound gives the ID
 * up.
 */
#include "audio/older/NativeSoundObject.h"

namespace Modules::General {

using namespace Engine;

void NativeSoundObject::OnWake() { Listen(KxSoundManager::OnStoppedSound(), &NativeSoundObject::KxSoundManager_OnStoppedSound); }

KxSoundManager::Sound NativeSoundObject::Describe() const {
    const SoundParameters& parameters = Parameters();
    Vector3 position = GetTransform().Position();
    if (parameters.overrideZAxis) position.z = parameters.zAxisPosition;
    return {uniqueID,
            parameters.mute ? 0 : TotalVolume(),
            parameters.pitch,
            parameters.loop,
            position,
            parameters.minDistance,
            parameters.maxDistance};
}

void NativeSoundObject::OnPlay() {
    static int globalCounter = 0;
    // The counter keeps two plays of the same clip apart, so a stop or end report concerns one of
    // them.
    uniqueID = SubItem()->clipref.assetGUID + "__" + std::to_string(++globalCounter);
    hasEnded = false;
    KxSoundManager::PlaySound(Describe(), SubItem()->clipref.StreamingAssetPath());
}

void NativeSoundObject::ApplyParameters() {
    // The ID is empty before playback and after a stop, when there is nothing to update.
    if (!uniqueID.empty()) KxSoundManager::UpdateSound(Describe());
}

void NativeSoundObject::OnLateUpdate() {
    if (std::exchange(lastPosition, GetTransform().Position()) != GetTransform().Position()) ApplyParameters();
    SoundObject::OnLateUpdate();
}

void NativeSoundObject::StopSound() { KxSoundManager::StopSound(std::exchange(uniqueID, "")); }

}  // namespace Modules::General
