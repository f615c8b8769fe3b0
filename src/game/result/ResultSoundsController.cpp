#include "game/result/ResultSoundsController.h"

#include "game/GameManager.h"

namespace Mirovane {

using Sounds::AudioKeys::Ui;

void ResultSoundsController::OnEnable() {
    Listen(GameManager::OnGameStateChanged(), &ResultSoundsController::GameManager_OnGameStateChanged);
}

void ResultSoundsController::GameManager_OnGameStateChanged(GameManager* manager) {
    if (manager->GameState() != GameStateType::Result) return;
    Play(Ui::PopupConfettiResult);
    SafeStopResultWrapper();
    soundsService->PauseMusic();
    isMusicPaused = true;
    resultLoopWrapper = soundsService->Play(Ui::ResultScreenWinDancing, {this, &ResultSoundsController::SafeStopResultWrapper});
}

// Called when the jingle ends, and again when the level closes. The music resumes only once.
void ResultSoundsController::SafeStopResultWrapper() {
    SafeStop(resultLoopWrapper);
    if (std::exchange(isMusicPaused, false)) soundsService->UnpauseMusic();
}

}  // namespace Mirovane
