#include "uikit/sounds/UiSoundSettings.h"

#include "engine/base/Log.h"
#include "framework/Services.h"
#include "framework/abstraction/ISoundManager.h"
#include "framework/abstraction/IStatisticsManager.h"

namespace Modules::UiKit {

using General::Services;

void UiSoundSettings::PlayButtonDefaultSound() const {
    if (Services::SoundManager()) Play(buttonDefaultSound, buttonDefaultCustomSoundKey, clip, buttonDefaultVibrationType);
}

void UiSoundSettings::Play(const std::string& sound, const std::string& customSoundKey, Engine::AudioClip* clip,
                           Engine::HapticType vibration) {
    if (General::ISoundManager* sounds = Services::SoundManager()) {
        if (customSoundKey.empty() && clip && !sounds->ContainsSound(sound)) sounds->AddSound(sound, clip);
        // For an unknown sound the manager may throw, which must not stop what the sound accompanies.
        Engine::Guarded("A sound of the UI", nullptr, [&] { sounds->Play(customSoundKey.empty() ? sound : customSoundKey); });
    }
    const General::IStatisticsManager* statistics = Services::StatisticsManager();
    if (statistics && statistics->IsVibrationEnabled()) Engine::Haptics::Play(vibration);
}

}  // namespace Modules::UiKit
