#pragma once
#include "game/sound/SoundCues.h"

namespace Mirovane {

class GameManager;

/// The end of a level: confetti, and a jingle instead of the music.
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
