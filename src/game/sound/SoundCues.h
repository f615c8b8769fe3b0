#pragma once
#include "engine/audio/AudioSource.h"
#include "game/base/GameEventService.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

/// Base class of components that play sounds for a scene's events.
class SoundCues : public Component {
protected:
    void OnWake() override;

    AudioSourceWrapperPtr Play(const char* key) { return soundsService->Play(key); }
    /// Null if the sound can't be played.
    static AudioSource* SourceOf(const AudioSourceWrapperPtr& sound);
    /// Stops a sound, which may already have ended, and resets the pointer.
    void SafeStop(AudioSourceWrapperPtr& sound) { soundsService->Stop(std::exchange(sound, nullptr)); }

    /// Plays the key whenever the event is raised, until the component is disabled.
    template <class... Args>
    void PlayOn(Event<Args...>& event, const char* key) {
        Listen(event, this, [this, key](const Args&...) { Play(key); });
    }

    ISoundsService* soundsService = nullptr;
    IGameEventService* gameEventService = nullptr;
    REFLECT(SoundCues, Component)
};

/// The nine chests.
class ChestsScreenSoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    REFLECT(ChestsScreenSoundsController, SoundCues)
};

class SingleChestSoundController final : public SoundCues {
protected:
    void OnEnable() override;
    void OnStart() override;
    void OnDestroy() override;
    REFLECT(SingleChestSoundController, SoundCues)
};

/// Keys won in a level.
class KeySoundController final : public SoundCues {
protected:
    void OnEnable() override;
    REFLECT(KeySoundController, SoundCues)
};

class ShopSoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    REFLECT(ShopSoundsController, SoundCues)
};

class PowerMeterSoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    REFLECT(PowerMeterSoundsController, SoundCues)
};

/// Music for the fun fair, replacing the game's.
class FunFairSoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    AudioSourceWrapperPtr musicWrapper;
    REFLECT(FunFairSoundsController, SoundCues)
};

class LobbySoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    REFLECT(LobbySoundsController, SoundCues)
};

}  // namespace Mirovane
