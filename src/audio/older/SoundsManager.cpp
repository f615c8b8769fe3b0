/*
 * Turns a request to play a sound by name into a running SoundObject, and controls the ones
 * already running. Play looks the item up in the catalogue, applies its limits, chooses a clip,
 * takes an object from the pool and starts it. Started objects stay in the shared objects list,
 * which the stop, pause, volume and music functions search. OnLateUpdate removes finished ones and
 * gives them back to the pool. Each item lookup validates the catalogue first, so the links
 * between categories, items and clips are current.
 */
#include "audio/older/SoundsManager.h"

#include "audio/older/KxSoundManager.h"
#include "engine/base/Program.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "framework/pool/PoolManager.h"

namespace Modules::General {

using namespace Engine;

void SoundsManager::OnWake() {
    SingletonSceneBehaviour::OnWake();
    Listen(Program::MinimisedChanged(), &SoundsManager::Program_OnMinimisedChanged);
}

void SoundsManager::OnDestroy() {
    // A sound may have a parent outside the manager and wouldn't necessarily go away with it, so
    // each one is ended here.
    for (const auto& each : objects)
        if (each) each->DestroyAudioObject();
    SingletonSceneBehaviour::OnDestroy();
}

void SoundsManager::OnLateUpdate() {
    const AudioListener* listener = GetCurrentAudioListener();
    // Without a listener the last position is kept. The exchange below then sees no change, and
    // nothing is sent to the native engine.
    const Vector3 position = listener ? listener->GetTransform().Position() : listenerLastPosition;
    if (std::exchange(listenerLastPosition, position) != position) KxSoundManager::SetListenerPosition(position);
    // Return finished sounds to the pool.
    std::erase_if(objects, [](const Ref<SoundObject>& each) {
        // Paused and fading sounds aren't finished and stay in the list. The predicate also gives
        // the object back to the pool, which works because erase_if calls it once for each
        // element. A null reference is just dropped.
        if (each && !each->IsFinish()) return false;
        if (each) Pool::PoolManager::Instance().Pool().Restore(&each->Owner());
        return true;
    });
}

StreamingAudioBuffer& SoundsManager::StreamingAudioBuffer() {
    if (!streamingAudioBuffer) streamingAudioBuffer = GetComponent<General::StreamingAudioBuffer>();
    if (!streamingAudioBuffer) streamingAudioBuffer = Owner().AddComponent<General::StreamingAudioBuffer>();
    return *streamingAudioBuffer;
}

AudioListener* SoundsManager::GetCurrentAudioListener() {
    // The listener set on the manager takes precedence. The engine's current one serves as a
    // fallback, also when there is no manager.
    AudioListener* preferred = Instance() ? Instance()->AudioListenerReference.Get() : nullptr;
    return preferred ? preferred : AudioListener::Current();
}

// ---- the catalogue

void SoundsManager::ValidateSounds() {
    // All old links go first, so that the check for cycles below follows only links made in this
    // pass.
    for (SoundsCategory& category : AudioCategories) category.parentCategory = nullptr;
    for (SoundsCategory& category : AudioCategories) {
        SoundsCategory* parent = category.parentCategoryName.empty() ? nullptr : GetCategory(category.parentCategoryName);
        if (!parent && !category.parentCategoryName.empty())
            CustomDebug::LogError("The category " + category.Name + " has an unknown parent: " + category.parentCategoryName);
        // VolumeTotal and IsInCategory recurse up to the root and would never return from a cycle.
        // If A names B as its parent and B names A, A is linked to B first. For B, the parent A is
        // then already in B, so the error is logged and B stays without a parent.
        if (parent && parent->IsInCategory(category.Name)) CustomDebug::LogError("The category " + category.Name + " is its own parent");
        else category.parentCategory = parent;
        for (SoundItem& item : category.AudioItems) item.Initialize(category);
    }
}

SoundsCategory* SoundsManager::GetCategory(const std::string& categoryName) {
    for (SoundsCategory& category : AudioCategories)
        if (category.Name == categoryName) return &category;
    return nullptr;
}

std::vector<SoundItem*> SoundsManager::AllSoundItems() {
    ValidateSounds();  // the catalogue may have changed
    std::vector<SoundItem*> items;
    std::set<std::string> names;
    for (SoundsCategory& category : AudioCategories)
        for (SoundItem& item : category.AudioItems) {
            // For a repeated name, the first item in catalogue order is kept; later ones are
            // logged and can't be found by name.
            if (names.insert(item.Name).second) items.push_back(&item);
            else CustomDebug::LogError(item.Name + " " + category.Name);
        }
    return items;
}

// Each lookup goes through the whole catalogue again. The result points into a category's vector
// and is valid until that vector changes.
SoundItem* SoundsManager::GetAudioItem(const std::string& audioID) {
    for (SoundItem* item : AllSoundItems())
        if (item->Name == audioID) return item;
    return nullptr;
}

void SoundsManager::SetCategoryVolume(const std::string& categoryName, float volume) {
    if (!Instance()) return;
    // Only the stored value changes here. Running sounds ask for their master volume in their own
    // OnLateUpdate and pick it up there.
    if (SoundsCategory* category = Instance()->GetCategory(categoryName)) category->Volume = volume;
    else CustomDebug::LogWarning("No audio category with name " + categoryName);
}

float SoundsManager::GetCategoryVolume(const std::string& categoryName) {
    if (!Instance()) return 0;
    if (const SoundsCategory* category = Instance()->GetCategory(categoryName)) return category->Volume;
    CustomDebug::LogWarning("No audio category with name " + categoryName);
    return 0;
}

// ---- playing

SoundObject* SoundsManager::Play(const std::string& audioID, Transform* parentObj) {
    if (parentObj) return Play(audioID, parentObj->Position(), parentObj);
    const AudioListener* listener = GetCurrentAudioListener();
    if (!listener) {
        CustomDebug::LogWarning("No AudioListener found in the scene");
        return nullptr;
    }
    const Transform& transform = listener->GetTransform();
    // The sound is placed in front of the listener. No parent is passed on, so it is put under the
    // manager and not under the listener.
    return Play(audioID, transform.Position() + transform.Rotation() * Forward);
}

SoundObject* SoundsManager::Play(const std::string& audioID, const Vector3& worldPosition, Transform* parentObj) {
    // An inactive parent is refused because SoundObject::Play doesn't start anything on an
    // inactive object.
    if (!Instance() || Instance()->audioDisabled || (parentObj && !parentObj->Owner().IsActiveInHierarchy())) return nullptr;
    SoundsManager& manager = *Instance();
    SoundItem* item = manager.GetAudioItem(audioID);
    if (!item) {
        CustomDebug::LogWarning("Audio item with name '" + audioID + "' does not exist");
        return nullptr;
    }
    return manager.ApplyLimits(*item) ? manager.PlayAudioItem(*item, worldPosition, parentObj) : nullptr;
}

// Decides whether the item may start now, stopping older sounds if room is needed. With a
// MaxInstanceCount of 2 and three running, the excess is 3 - 2 + 1 = 2, so two are stopped and one
// remains beside the new one.
bool SoundsManager::ApplyLimits(const SoundItem& item) const {
    // A negative lastPlayedTime means that there is no earlier play to wait for. With a minimum of
    // 0.05 and a last start at 10.00, a call at 10.03 is refused and one at 10.06 passes.
    if (item.lastPlayedTime >= 0 && Time::RealSinceStart() < item.lastPlayedTime + item.MinTimeBetweenPlays) return false;
    std::vector<SoundObject*> playing = GetPlayingAudioObjects(item.Name);
    // Sounds already told to stop don't count, so a new one can start while the old one fades out.
    std::erase_if(playing, [](const SoundObject* each) { return each->IsStopping(); });
    if (item.MaxInstanceCount <= 0 || static_cast<int>(playing.size()) < item.MaxInstanceCount) return true;
    if (item.SkipWhenExeeded) return false;
    // Each play of an item may have started several objects.
    const size_t excess = playing.size() - static_cast<size_t>(item.MaxInstanceCount) + 1;
    // New objects are appended to the list, so the oldest are at the front.
    for (size_t i = 0; i < excess; ++i) playing[i]->Stop(playing[i]->SubItem()->FadeOut);
    return true;
}

SoundObject* SoundsManager::PlayAudioItem(SoundItem& item, const Vector3& worldPosition, Transform* parentObj) {
    const bool playsAll = item.SubItemPickMode == SoundPickSubItemMode::Simultaneously;
    // After the reset, ChooseSubItem returns the clip at index 0, and the loop below continues
    // with index 1.
    if (playsAll) item.ResetLastChosen();
    SoundSubItem* chosen = item.ChooseSubItem();
    if (!chosen) return nullptr;
    item.lastPlayedTime = Time::RealSinceStart();
    SoundObject* sound = PlayAudioSubItem(*chosen, worldPosition, parentObj);
    if (!playsAll) return sound;
    // The default of -1 becomes 0, so all clips start together. With 0.5 and three clips, the
    // second is postponed by 0.5 seconds and the third by 1, each in addition to its own delay.
    const float interval = std::max(item.delayBetweenSubItemsInSequence, 0.0f);
    for (size_t i = 1; i < item.subItems.size(); ++i)
        if (SoundObject* next = PlayAudioSubItem(item.subItems[i], worldPosition, parentObj))
            next->Postpone(static_cast<float>(i) * interval);
    return sound;
}

SoundObject* SoundsManager::GetPrefabForSoundType(SoundClipType clipType) const {
    switch (clipType) {
        case SoundClipType::Clip:
            return SimpleSoundPrefab;
        case SoundClipType::StreamingClip:
            return StreamingSoundPrefab;
        case SoundClipType::Native:
            return NativeSoundPrefab;
        case SoundClipType::Unknown:
            break;
    }
    return nullptr;
}

// Starts one clip. An object passed in is used again where it is; otherwise one comes from the
// pool and joins the objects list. The result is null if there is no prefab for the clip's type or
// the sound would be silent.
SoundObject* SoundsManager::PlayAudioSubItem(SoundSubItem& subItem, const Vector3& worldPosition, Transform* parentObj,
                                             SoundObject* existingAudioObj) {
    const SoundItem& item = *subItem.Item;
    const SoundClipType type = subItem.SubItemType();
    SoundObject* prefab = GetPrefabForSoundType(type);
    if (!prefab) {
        CustomDebug::LogError("missing prefab for sound : " + item.Category->Name + "/" + item.Name + "   with type : " + EnumName(type));
        if (subItem.clipref.IsAssetExists()) CustomDebug::LogError(subItem.clipref.FullPath());
        return nullptr;
    }
    // The first settings found are used as a whole, without merging: the item's, its own
    // category's, then the manager's. This is a copy, so the changes below leave the catalogue as
    // it is.
    SoundParameters parameters = item.SoundSettingsOverride             ? *item.SoundSettingsOverride
                                 : item.Category->SoundSettingsOverride ? *item.Category->SoundSettingsOverride
                                                                        : SoundSettings;
    // GetVolume may draw a random number, so the result is stored and the check below tests the
    // volume that will be used.
    parameters.volume = subItem.GetVolume();
    if (!PlayWithZeroVolume && parameters.volume * MasterVolumeOf(item) <= 0) return nullptr;
    parameters.loop = item.Loop == SoundLoopMode::LoopSubitem;
    parameters.pan = subItem.Pan2D;
    parameters.pitch = subItem.GetPitch();
    if (item.overrideAudioSourceSettings) {
        parameters.minDistance = item.audioSource_MinDistance;
        parameters.maxDistance = item.audioSource_MaxDistance;
    }

    SoundObject* sound = existingAudioObj;
    if (!sound) {
        SceneObject* object = Pool::PoolManager::Instance().Pool().TakeSceneObject(&prefab->Owner());
        object->GetTransform().SetParent(parentObj ? parentObj : &GetTransform());
        object->GetTransform().SetPosition(worldPosition);
        sound = objects.emplace_back(object->GetComponent<SoundObject>());
    }
    sound->Owner().SetName("SoundObject:" + subItem.Name());
    // SetSubItem comes first because it clears the flags of the object's previous sound. Settings
    // and master volume are then in place before Play begins the delay.
    sound->SetSubItem(&subItem);
    sound->ApplySettings(parameters);
    sound->SetMasterVolume(MasterVolumeOf(item));
    const float randomDelay = subItem.RandomDelay > 0 ? Random::Range(0.0f, subItem.RandomDelay) : 0;
    // The delays add up: a random part of 0.1, 0.2 from the clip and 0.5 from the item make 0.8
    // seconds.
    sound->Play(randomDelay + subItem.Delay + item.Delay, subItem.FadeIn);
    return sound;
}

// ---- playing sounds

std::vector<SoundObject*> SoundsManager::GetPlayingAudioObjects(const std::string& soundID, bool includePausedAudio) {
    // The result is a separate list, so callers can stop sounds while going through it. An empty
    // soundID turns the name filter off, and sounds still in their delay count as playing.
    std::vector<SoundObject*> found;
    if (!Instance()) return found;
    for (const Ref<SoundObject>& each : Instance()->objects)
        if (each && (each->IsPlaying() || (includePausedAudio && each->IsPaused())) && (soundID.empty() || each->SoundID() == soundID))
            found.push_back(each);
    return found;
}

std::vector<std::string> SoundsManager::GetUsedAudioClipNames() {
    std::vector<std::string> names;
    // Two sounds that use the same streaming clip give its path twice.
    for (const SoundObject* each : GetPlayingAudioObjects("", true))
        if (each->SubItem()->SubItemType() == SoundClipType::StreamingClip) names.push_back(each->SubItem()->clipref.FullPath());
    return names;
}

bool SoundsManager::Stop(const std::string& audioID, float fadeOut) {
    const std::vector<SoundObject*> playing = GetPlayingAudioObjects(audioID, true);
    for (SoundObject* each : playing) each->Stop(fadeOut);
    return !playing.empty();
}

bool SoundsManager::Stop(const std::string& audioID, const Transform* parentTransform, float fadeOut) {
    const std::vector<SoundObject*> playing = GetPlayingAudioObjects(audioID, true);
    for (SoundObject* each : playing)
        if (each->GetTransform().Parent() == parentTransform) each->Stop(fadeOut);
    return !playing.empty();
}

void SoundsManager::StopAllSounds(float fadeOut) {
    for (SoundObject* each : GetPlayingAudioObjects("", true)) {
        // Stop ignores a sound that is already stopping, so an immediate end has to bypass it.
        if (fadeOut > 0) each->Stop(fadeOut);
        else each->DestroyAudioObject();  // it may still be fading out
    }
}

void SoundsManager::PauseCategory(const std::string& categoryName, const std::string& pauseSource) {
    // Sounds in child categories are included. Each sound remembers pauseSource, and resuming it
    // takes the same name.
    for (SoundObject* each : GetPlayingAudioObjects(""))
        if (each->DoesBelongToCategory(categoryName)) each->Pause(true, pauseSource);
}

void SoundsManager::PauseAllSounds(bool isPaused, const std::string& pauseSource) {
    for (SoundObject* each : GetPlayingAudioObjects("", true)) each->Pause(isPaused, pauseSource);
}

void SoundsManager::SetVolume(float value) {
    mainVolume = value;
    // Paused sounds are included because their own OnLateUpdate doesn't refresh the master volume.
    for (SoundObject* each : GetPlayingAudioObjects("", true)) each->SetMasterVolume(MasterVolumeOf(*each->SubItem()->Item));
}

void SoundsManager::SetDisableAudio(bool value) {
    if (audioDisabled == value) return;
    // The pause has its own source name, so enabling audio again doesn't resume sounds that
    // another source has paused.
    PauseAllSounds(value, "DisableAudio");
    audioDisabled = value;
}

// ---- music

std::vector<SoundObject*> SoundsManager::CurrentMusic() {
    std::vector<SoundObject*> music = GetPlayingAudioObjects("", true);
    // Music counts as current only until it is told to stop, so during a crossfade the new music
    // is found and not the old.
    std::erase_if(music, [](const SoundObject* each) { return !each->IsMusic || each->IsStopping(); });
    return music;
}

SoundObject* SoundsManager::GetCurrentMusic() {
    const std::vector<SoundObject*> music = CurrentMusic();
    return music.empty() ? nullptr : music.front();
}

SoundObject* SoundsManager::PlayMusic(const std::string& audioID) {
    if (!Instance()) return nullptr;
    for (SoundObject* each : CurrentMusic()) each->Stop(each->SubItem()->FadeOut);
    // The same music may start again immediately, since the old one was stopped.
    if (SoundItem* item = Instance()->GetAudioItem(audioID)) item->lastPlayedTime = -1;
    // The same item may also be playing elsewhere, for example on a radio in the scene.
    const std::vector<Ref<SoundObject>>& all = Instance()->objects;
    // Play appends its objects, and finished ones are removed in OnLateUpdate, so the entries from
    // this index on belong to the call below. That covers all clips of an item that plays them
    // together, not just the returned one. If Play refuses, nothing is marked.
    const size_t before = all.size();
    SoundObject* music = Play(audioID);
    for (size_t i = before; i < all.size(); ++i) all[i]->IsMusic = true;
    return music;
}

bool SoundsManager::StopMusic(float fadeOut) {
    const std::vector<SoundObject*> music = CurrentMusic();
    for (SoundObject* each : music) each->Stop(fadeOut);
    return !music.empty();
}

bool SoundsManager::PauseMusic(float fadeOut) {
    const std::vector<SoundObject*> music = CurrentMusic();
    // UnpauseMusic uses the same source name. A pause from another source, such as
    // SetDisableAudio, stays in force.
    for (SoundObject* each : music) each->Pause(true, "", fadeOut);
    return !music.empty();
}

bool SoundsManager::UnpauseMusic() {
    // Read before the loop, since resuming changes the state to be returned.
    const bool isPaused = IsMusicPaused();
    for (SoundObject* each : CurrentMusic()) each->Pause(false, "");  // also while it fades out
    return isPaused;
}

}  // namespace Modules::General
