/*
 * Declares a sound service that keeps no settings of its own: they stay in the prefs, and the
 * manager is given them once it is found.
 */
#pragma once
#include "game/sound/SoundsService.h"

namespace Modules::General {
class SoundManager;
}

namespace Hc::Services {

/// Applies the saved settings to the sound manager. Nothing is played until that exists.
class SoundsServiceImpl final : public Object, public ISoundsService {
public:
    explicit SoundsServiceImpl(std::shared_ptr<IPrefsService> prefsService);
    bool IsMusicEnabled() override;
    void SetIsMusicEnabled(bool value) override;
    bool IsSoundEnabled() override;
    void SetIsSoundEnabled(bool value) override;
    AudioSourceWrapperPtr Play(const std::string& key, Delegate<void()> finishPlayCallback) override;
    void Pause(const AudioSourceWrapperPtr& source) override;
    void Unpause(const AudioSourceWrapperPtr& source) override;
    void Stop(const AudioSourceWrapperPtr& source) override;
    void PauseMusic() override;
    void UnpauseMusic() override;
    void MuteAll(const ISoundManager::Reason& reason) override;
    void UnmuteAll(const ISoundManager::Reason& reason) override;

private:
    // Null until the manager exists. Use this and not the field, since the call that first finds
    // the manager also sends it the switches.
    Modules::General::SoundManager* Manager();
    void UpdateSwitches();

    std::shared_ptr<IPrefsService> prefsService;
    // Empty until a Manager() call finds an instance, then kept so that later calls needn't look
    // for it again.
    Ref<Modules::General::SoundManager> manager;
};

}  // namespace Hc::Services
