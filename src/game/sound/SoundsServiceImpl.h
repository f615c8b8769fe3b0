#pragma once
#include "game/sound/SoundsService.h"

namespace Modules::General {
class SoundManager;
}

namespace Hc::Services {

/// Brings the stored switches to the sound manager. Before there is one, there is silence.
///
/// Scenes with music of their own may overlap for a moment: the game's is heard again when the last of them
/// has given it back, or when the player touches its switch.
class SoundsServiceImpl final : public Object, public ISoundsService {
public:
    explicit SoundsServiceImpl(std::shared_ptr<IPrefsService> prefsService);
    bool IsMusicEnabled() override { return prefsService->GetBool(PrefsKeys::Sounds::MusicEnabled, true); }
    void SetIsMusicEnabled(bool value) override;
    bool IsSoundEnabled() override { return prefsService->GetBool(PrefsKeys::Sounds::SoundEnabled, true); }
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
    Modules::General::SoundManager* Manager();
    void UpdateSwitches();

    std::shared_ptr<IPrefsService> prefsService;
    Ref<Modules::General::SoundManager> manager;
    int musicPauses = 0;
};

}  // namespace Hc::Services
