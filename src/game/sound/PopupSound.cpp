/*
 * Enabling fetches the service and plays the show sound; disabling plays the hide sound through
 * that same pointer.
 */
#include "game/sound/PopupSound.h"

#include "game/ServicesHub.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

using Sounds::AudioKeys::Ui;

void PopupSound::OnEnable() {
    soundsService = &ServicesHub::Instance().Sounds();
    soundsService->Play(Ui::PopupShow);
}

void PopupSound::OnDisable() { soundsService->Play(Ui::PopupHide); }

}  // namespace Mirovane
