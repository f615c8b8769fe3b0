#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/haptics/Haptics.h"
#include "framework/singletons/ScriptableSingleton.h"
#include "uikit/sounds/UiSoundTypes.h"

namespace Modules::UiKit {

/// What every button of the kit sounds and feels like, unless it says otherwise.
class UiSoundSettings final : public General::ScriptableSingleton<UiSoundSettings> {
public:
    void PlayButtonDefaultSound() const;
    /// The names to choose from.
    std::vector<std::string> GetSoundsList() const { return UiSoundTypes::Names(buttonDefaultSoundType); }

    /// Plays one of the kit's sounds: the key of one's own when there is one, else the name, under which the
    /// clip serves while nobody has another. Silent without a sound manager, and not felt unless the player's
    /// switch says so.
    static void Play(const std::string& sound, const std::string& customSoundKey, Engine::AudioClip* clip, Engine::HapticType vibration);

private:
    std::string buttonDefaultSoundType, buttonDefaultSound, buttonDefaultCustomSoundKey;
    Engine::HapticType buttonDefaultVibrationType = Engine::HapticType::None;
    Engine::Ref<Engine::AudioClip> clip;

    REFLECT(UiSoundSettings, Engine::Asset, buttonDefaultSoundType, buttonDefaultSound, buttonDefaultCustomSoundKey,
            buttonDefaultVibrationType, clip)
};

}  // namespace Modules::UiKit
