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
    if (customSoundKey.empty()) PlaySound(sound, clip);
    else PlaySound(customSoundKey);
    const General::IStatisticsManager* statistics = Services::StatisticsManager();
    if (statistics && statistics->IsVibrationEnabled()) Engine::Haptics::Play(vibration);
}

void UiSoundSettings::PlaySound(const std::string& key, Engine::AudioClip* clip) {
    General::ISoundManager* sounds = Services::SoundManager();
    if (!sounds || key.empty()) return;
    Engine::Guarded("A sound of the UI", nullptr, [&] {
        if (clip && !sounds->ContainsSound(key)) sounds->AddSound(key, clip);
        sounds->Play(key);
    });
}

}  // namespace Modules::UiKit
