/*
 * Plays the kit's sounds with an optional vibration: the button default and custom sounds both
 * pass through Play, which chooses the key and leaves registration and playback to PlaySound.
 */
#include "uikit/sounds/UiSoundSettings.h"

#include "engine/base/Log.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/abstraction/IStatisticsManager.h"

namespace Modules::UiKit {

void UiSoundSettings::PlayButtonDefaultSound() const {
    // Without a sound manager a button doesn't vibrate either, while a direct call to Play still
    // can.
    if (SoundManager()) Play(buttonDefaultSound, buttonDefaultCustomSoundKey, clip, buttonDefaultVibrationType);
}

void UiSoundSettings::Play(const std::string& sound, const std::string& customSoundKey, Engine::AudioClip* clip,
                           Engine::HapticType vibration) {
    // A custom key is passed without the clip, so nothing gets registered for it here.
    if (customSoundKey.empty()) PlaySound(sound, clip);
    else PlaySound(customSoundKey);
    const General::IStatisticsManager* statistics = StatisticsService();
    if (statistics && statistics->IsVibrationEnabled()) Engine::Haptics::Play(vibration);
}

void UiSoundSettings::PlaySound(const std::string& key, Engine::AudioClip* clip) {
    General::ISoundManager* sounds = SoundManager();
    if (!sounds || (key.empty() && !clip)) return;
    const std::string& ownKey = key.empty() ? clip->Name() : key;  // otherwise, all clips without a key would share one
    Engine::Guarded("A sound of the UI", nullptr, [&] {
        // The first clip registered under a key stays; a different one passed later is not added.
        if (clip && !sounds->ContainsSound(ownKey)) sounds->AddSound(ownKey, clip);
        sounds->Play(ownKey);
    });
}

}  // namespace Modules::UiKit
