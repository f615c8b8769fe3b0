#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/haptics/Haptics.h"
#include "framework/Services.h"
#include "framework/singletons/ScriptableSingleton.h"
#include "uikit/sounds/UiSoundTypes.h"

namespace Modules::UiKit {

/// Default sound and vibration of the kit's buttons.
class UiSoundSettings final : public General::ScriptableSingleton<UiSoundSettings> {
public:
    static General::ISoundManager* SoundManager() { return General::Services::SoundManager(); }
    static General::IStatisticsManager* StatisticsService() { return General::Services::StatisticsManager(); }

    void PlayButtonDefaultSound() const;
    /// The available categories, and the names in the one that is set.
    std::vector<std::string> GetSoundTypes() const { return UiSoundTypes::Categories(); }
    std::vector<std::string> GetSoundsList() const { return UiSoundTypes::Names(buttonDefaultSoundType); }

    /// Plays a sound by its custom key if it has one, otherwise by its name, under which the clip is registered on first
    /// use. Vibrates only if the player's settings allow it.
    static void Play(const std::string& sound, const std::string& customSoundKey, Engine::AudioClip* clip, Engine::HapticType vibration);
    /// Registers the clip first if there is no such sound yet. No-op without a sound manager, or if neither key nor clip is
    /// set. Errors are only logged, so that a missing sound doesn't stop what it accompanies.
    static void PlaySound(const std::string& key, Engine::AudioClip* clip = nullptr);

private:
    std::string buttonDefaultSoundType, buttonDefaultSound, buttonDefaultCustomSoundKey;
    Engine::HapticType buttonDefaultVibrationType = Engine::HapticType::None;
    Engine::Ref<Engine::AudioClip> clip;

    REFLECT(UiSoundSettings, Engine::Asset, buttonDefaultSoundType, buttonDefaultSound, buttonDefaultCustomSoundKey,
            buttonDefaultVibrationType, clip)
};

}  // namespace Modules::UiKit
