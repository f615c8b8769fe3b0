/*
 * Stands between the game and the sound manager: playback calls fetch the manager through
 * Manager() and are dropped while there is none. The player's choices live in the prefs, and
 * UpdateSwitches copies them to the manager when it is first found and after each change. Pausing
 * music touches the manager's switch alone, so the saved choice is still there to restore it from.
 */
#include "game/sound/SoundsServiceImpl.h"

#include "audio/SoundManager.h"
#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"

namespace Hc::Services {

using Modules::General::SoundManager;

// Tries for the manager right away, so that one which already exists gets the saved switches
// before the first sound is asked for.
SoundsServiceImpl::SoundsServiceImpl(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) { Manager(); }

// The manager is created during start-up, possibly after the first request.
SoundManager* SoundsServiceImpl::Manager() {
    // The field is assigned before UpdateSwitches runs, which calls Manager() again; that inner
    // call finds it set, so the recursion ends there.
    if (!manager && (manager = SoundManager::InstanceIfExist())) UpdateSwitches();
    return manager;
}

void SoundsServiceImpl::UpdateSwitches() {
    SoundManager* sounds = Manager();
    if (!sounds) return;
    sounds->SetIsMusicEnabled(IsMusicEnabled());
    sounds->SetIsSoundEnabled(IsSoundEnabled());
}

// Other games have this one's buttons in their screens, but their settings in a StatisticsManager.
bool SoundsServiceImpl::IsMusicEnabled() {
    const auto* statistics = Modules::General::Services::StatisticsManager();
    // The second argument is the default for a player without a saved choice: the statistics
    // manager's setting, or true if there is no such manager.
    return prefsService->GetBool(PrefsKeys::Sounds::MusicEnabled, !statistics || statistics->IsMusicEnabled());
}
bool SoundsServiceImpl::IsSoundEnabled() {
    const auto* statistics = Modules::General::Services::StatisticsManager();
    return prefsService->GetBool(PrefsKeys::Sounds::SoundEnabled, !statistics || statistics->IsSoundEnabled());
}

void SoundsServiceImpl::SetIsMusicEnabled(bool value) {
    // Saved first, because UpdateSwitches reads the value back from the prefs.
    prefsService->SetBool(PrefsKeys::Sounds::MusicEnabled, value);
    UpdateSwitches();
}

void SoundsServiceImpl::SetIsSoundEnabled(bool value) {
    prefsService->SetBool(PrefsKeys::Sounds::SoundEnabled, value);
    UpdateSwitches();
}

AudioSourceWrapperPtr SoundsServiceImpl::Play(const std::string& key, Delegate<void()> finishPlayCallback) {
    SoundManager* sounds = Manager();
    // The caller gets an empty pointer, and finishPlayCallback isn't run.
    if (!sounds) return {};
    // The manager passes the source to its callback, while the caller's takes nothing, so the
    // lambda drops it.
    return sounds->Play(key, [callback = std::move(finishPlayCallback)](const AudioSourceWrapperPtr&) { callback.Call(); });
}

void SoundsServiceImpl::Pause(const AudioSourceWrapperPtr& source) {
    if (SoundManager* sounds = Manager()) sounds->Pause(source);
}
void SoundsServiceImpl::Unpause(const AudioSourceWrapperPtr& source) {
    if (SoundManager* sounds = Manager()) sounds->Unpause(source);
}
void SoundsServiceImpl::Stop(const AudioSourceWrapperPtr& source) {
    if (SoundManager* sounds = Manager()) sounds->Stop(source);
}

void SoundsServiceImpl::PauseMusic() {
    if (SoundManager* sounds = Manager()) sounds->SetIsMusicEnabled(false);
}

void SoundsServiceImpl::UnpauseMusic() {
    // Hands over the saved setting and not simply true, so music that the player turned off stays
    // off.
    if (SoundManager* sounds = Manager()) sounds->SetIsMusicEnabled(IsMusicEnabled());
}

void SoundsServiceImpl::MuteAll(const ISoundManager::Reason& reason) {
    if (SoundManager* sounds = Manager()) sounds->MuteAll(reason);
}
void SoundsServiceImpl::UnmuteAll(const ISoundManager::Reason& reason) {
    if (SoundManager* sounds = Manager()) sounds->UnmuteAll(reason);
}

}  // namespace Hc::Services
