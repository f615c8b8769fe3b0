/*
 * A sound service that makes no sound: both settings read as on, and the other calls do nothing.
 */
#pragma once
#include "game/sound/SoundsService.h"

namespace Hc::Services {

/// Silence.
class SoundsServiceImpl final : public Object, public ISoundsService {
public:
    // Both arguments are dropped, so no setting is read from the prefs or saved there.
    SoundsServiceImpl(std::shared_ptr<IPrefsService>, std::shared_ptr<Mirovane::IGameEventService>) {}
    bool IsMusicEnabled() override { return true; }
    void SetIsMusicEnabled(bool) override {}
    bool IsSoundEnabled() override { return true; }
    void SetIsSoundEnabled(bool) override {}
    // The pointer is empty and the callback isn't run, so callers can't wait for a sound to end.
    Modules::General::AudioSourceWrapperPtr Play(const std::string&, Delegate<void()>) override { return {}; }
    void Pause(const Modules::General::AudioSourceWrapperPtr&) override {}
    void Unpause(const Modules::General::AudioSourceWrapperPtr&) override {}
    void Stop(const Modules::General::AudioSourceWrapperPtr&) override {}
    void PauseMusic() override {}
    void UnpauseMusic() override {}
    void MuteAll(const Modules::General::ISoundManager::Reason&) override {}
    void UnmuteAll(const Modules::General::ISoundManager::Reason&) override {}
};

}  // namespace Hc::Services
