#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/haptics/Haptics.h"
#include "engine/ui/Pointer.h"
#include "framework/Services.h"
#include "uikit/sounds/UiSoundTypes.h"

namespace Modules::UiKit {

enum class UiSoundTriggerType { None, OnClick, OnEnable, OnDisable, OnStart, OnDestroy };
REFLECT_ENUM(UiSoundTriggerType, None, OnClick, OnEnable, OnDisable, OnStart, OnDestroy)

/// Plays a sound and a vibration when its object is clicked, activated etc., depending on the trigger.
class UiSoundPlayer final : public Engine::Component, public Engine::PointerClickHandler {
public:
    enum class UiType {
        Custom,  // uses the settings below
        Button,  // like all buttons of the kit
    };

    General::ISoundManager* SoundManager() const { return General::Services::SoundManager(); }
    General::IStatisticsManager* StatisticsService() const { return General::Services::StatisticsManager(); }

    void Play();
    void OnPointerClick(const Engine::PointerEvent&) override { PlayOn(UiSoundTriggerType::OnClick); }
    bool IsCustomType() const { return uiType == UiType::Custom; }
    /// The available categories, and the names in the one that is set.
    std::vector<std::string> GetSoundTypes() const { return UiSoundTypes::Categories(); }
    std::vector<std::string> GetSoundsList() const { return UiSoundTypes::Names(soundType); }

protected:
    void OnEnable() override { PlayOn(UiSoundTriggerType::OnEnable); }
    void OnStart() override { PlayOn(UiSoundTriggerType::OnStart); }
    void OnDisable() override { PlayOn(UiSoundTriggerType::OnDisable); }
    void OnDestroy() override { PlayOn(UiSoundTriggerType::OnDestroy); }

private:
    void PlayOn(UiSoundTriggerType event) {
        if (trigger == event) Play();
    }

    UiType uiType = UiType::Custom;
    UiSoundTriggerType trigger = UiSoundTriggerType::OnClick;
    std::string soundType, sound, customSoundKey;
    Engine::HapticType vibrationType = Engine::HapticType::None;
    Engine::Ref<Engine::AudioClip> clip;

    REFLECT(UiSoundPlayer, Engine::Component, uiType, trigger, soundType, sound, customSoundKey, vibrationType, clip)
};
REFLECT_ENUM(UiSoundPlayer::UiType, Custom, Button)

}  // namespace Modules::UiKit
