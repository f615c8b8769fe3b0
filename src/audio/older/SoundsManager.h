#pragma once
#include "audio/older/SoundObject.h"
#include "audio/older/StreamingAudioBuffer.h"
#include "engine/audio/AudioListener.h"
#include "framework/singletons/SingletonSceneBehaviour.h"

namespace Modules::General {

/// An older sound system that the game doesn't use (it plays through SoundManager): a catalogue of items in
/// nested categories, each with several clips to choose from.
///
///     SoundsManager::Play("Hit", position);
///
/// These functions do nothing once the manager is destroyed, so objects can stop their sounds in OnDestroy.
class SoundsManager final : public SingletonSceneBehaviour<SoundsManager> {
public:
    using Vector3 = Engine::Vector3;

    std::vector<SoundsCategory> AudioCategories;  // only change it while nothing is playing, for example after StopAllSounds()
    SoundParameters SoundSettings;                // default for sounds whose item and category don't set their own
    bool PlayWithZeroVolume = false;              // otherwise nothing can be started while its volume is 0, not even music
    /// Templates of the objects that play each type of clip.
    Engine::Ref<SoundObject> SimpleSoundPrefab, NativeSoundPrefab, StreamingSoundPrefab;
    /// Sounds without a position play in front of it. Optional; the default is the scene's current listener.
    Engine::Ref<Engine::AudioListener> AudioListenerReference;
    /// These have no effect.
    bool Persistent = false, UnloadAudioClipsOnDestroy = false, UsePooledAudioObjects = true;

    // Functions that play a sound return null if it doesn't exist or can't be played now. Without a position it
    // plays at the parent, or right in front of the listener. If several clips play together, they return the first.
    static SoundObject* Play(const std::string& audioID, Engine::Transform* parentObj = nullptr);
    static SoundObject* Play(const std::string& audioID, const Vector3& worldPosition, Engine::Transform* parentObj = nullptr);
    static bool Stop(const std::string& audioID, float fadeOut = 0);
    /// Only stops sounds directly below that parent.
    static bool Stop(const std::string& audioID, const Engine::Transform* parentTransform, float fadeOut = 0);
    static void StopAllSounds(float fadeOut = 0);
    /// PauseAllSounds(false, pauseSource) resumes them.
    static void PauseCategory(const std::string& categoryName, const std::string& pauseSource = "");
    static void PauseAllSounds(bool isPaused, const std::string& pauseSource);
    static bool IsPlaying(const std::string& audioID) { return !GetPlayingAudioObjects(audioID).empty(); }
    /// An empty name matches all.
    static std::vector<SoundObject*> GetPlayingAudioObjects(const std::string& soundID, bool includePausedAudio = false);
    /// The names of streamed clips in the StreamingAudioBuffer.
    static std::vector<std::string> GetUsedAudioClipNames();
    static Engine::AudioListener* GetCurrentAudioListener();

    // Only one piece of music plays at a time.
    static SoundObject* PlayMusic(const std::string& audioID);
    static bool StopMusic(float fadeOut = 0);
    static bool PauseMusic(float fadeOut = 0);
    static bool UnpauseMusic();
    static bool IsMusicPaused() { return GetCurrentMusic() && GetCurrentMusic()->IsPaused(); }
    /// The first of its objects, if several clips play together.
    static SoundObject* GetCurrentMusic();

    float Volume() const { return mainVolume; }
    void SetVolume(float value);
    static void SetCategoryVolume(const std::string& categoryName, float volume);
    static float GetCategoryVolume(const std::string& categoryName);
    float MasterVolumeOf(const SoundItem& item) const { return mainVolume * item.Category->VolumeTotal() * item.Volume; }
    bool DisableAudio() const { return audioDisabled; }
    /// Pauses all sounds. While disabled, nothing can be started, so start music again afterwards.
    void SetDisableAudio(bool value);

    SoundsCategory* GetCategory(const std::string& categoryName);
    SoundItem* GetAudioItem(const std::string& audioID);
    /// Of several items with the same name only the first.
    std::vector<SoundItem*> AllSoundItems();
    /// Applies changes of the catalogue; done whenever an item is looked up.
    void ValidateSounds();

    // The steps of Play; called directly, they ignore the item's limits.
    SoundObject* PlayAudioItem(SoundItem& item, const Vector3& worldPosition, Engine::Transform* parentObj);
    /// An existing object stays where it is.
    SoundObject* PlayAudioSubItem(SoundSubItem& subItem, const Vector3& worldPosition, Engine::Transform* parentObj,
                                  SoundObject* existingAudioObj = nullptr);
    SoundObject* GetPrefabForSoundType(SoundClipType clipType) const;

    General::StreamingAudioBuffer& StreamingAudioBuffer();

protected:
    void OnWake() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    /// False if the item can't be played now. If too many instances are playing, stops the oldest.
    bool ApplyLimits(const SoundItem& item) const;
    static std::vector<SoundObject*> CurrentMusic();
    void Program_OnMinimisedChanged(bool isMinimised) { PauseAllSounds(isMinimised, "ApplicationPause"); }

    float mainVolume = 1;
    bool audioDisabled = false;
    Engine::Ref<General::StreamingAudioBuffer> streamingAudioBuffer;
    Vector3 listenerLastPosition{0, 0, 0};
    std::vector<Engine::Ref<SoundObject>> objects;  // in use, oldest first

    REFLECT(SoundsManager, Engine::Component, AudioListenerReference, AudioCategories, SoundSettings, SimpleSoundPrefab, NativeSoundPrefab,
            StreamingSoundPrefab, Persistent, UnloadAudioClipsOnDestroy, UsePooledAudioObjects, PlayWithZeroVolume, audioDisabled,
            mainVolume)
};

}  // namespace Modules::General
