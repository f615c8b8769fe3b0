#pragma once
#include "game/sound/SoundCues.h"

namespace Mirovane {

class GameManager;

/// A level is over: confetti, and a dance in place of the music.
class ResultSoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    void OnDisable() override { SafeStopResultWrapper(); }

private:
    void GameManager_OnGameStateChanged(GameManager* manager);
    void SafeStopResultWrapper();

    AudioSourceWrapperPtr resultLoopWrapper;
    bool isMusicPaused = false;
    REFLECT(ResultSoundsController, SoundCues)
};

}  // namespace Mirovane
