/*
 * Plays the intro of a mortar level: the camera pauses, flies to the target and returns to its
 * starting pose. Shoot events mark the intro's start, the showing of the target and the end. The
 * component lives on until the camera's closing move is over.
 */
#include "game/shooting/CameraMortarController.h"

#include "engine/tween/Tweens.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/shooting/ShootingGalleryController.h"

namespace Mirovane {

void CameraMortarController::OnWake() { gameEvents = &ServicesHub::Instance().GameEventService(); }
void CameraMortarController::OnEnable() { Listen(CameraMortar::Finished(), &CameraMortarController::CameraMortar_OnFinished); }
// The sequence's steps use this component, so they must not outlive it.
void CameraMortarController::OnDestroy() { Tweens::Kill(this); }

void CameraMortarController::Initialize(ShootingGalleryController& gallery) {
    camera = dynamic_cast<CameraMortar*>(gallery.SetCamera(ShootingGalleryCameraMode::Mortar));
    PlayIntro();
}

void CameraMortarController::PlayIntro() {
    ShootEvents& events = gameEvents->ShootEvents();
    Transform& root = camera->GetTransform();
    const auto fly = [&root](Axis axis, float to, float duration) { return Tweens::Move(root, axis, to, duration).SetEase(Ease::Linear); };

    events.StartIntro();
    // The pose is saved after the wait, just before the flight. The last stretch covers 34 units
    // in 0.425 seconds, which is 80 a second.
    Tweens::Sequence(this)
        .Then([this] { camera->Pause(); })
        .Wait(1)
        .Then([this, &root] { startPosition = root.Position(), startRotation = root.Rotation(); })
        .Append(fly(Axis::Y, 18, 0.25f))
        .Append(fly(Axis::Z, -160, 2))
        .Append(fly(Axis::Z, -194, 0.425f))
        .Join(Tweens::AddRotation(root, {-20, 0, 0}, 0.425f).SetEase(Ease::Linear))
        .Then([&events] { events.ShowIntroTarget(); })
        .Wait(1.5f)
        .Then([this, &root, &events] {
            // Restored before Resume, since following only adds to the current position and would
            // keep a wrong one.
            root.SetPositionAndRotation(startPosition, startRotation);
            events.FinishIntro();
            camera->Resume();
        });
}

}  // namespace Mirovane
