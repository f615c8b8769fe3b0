/*
 * Shows a pulsing finger above a building on request, and removes it once the camera zooms in, the
 * park prepares to hide or the component is disabled. The finger hangs below a helper object,
 * rotateTransform, which is null while nothing is shown.
 */
#include "meta/FreeLookTutorial.h"

#include "engine/base/Log.h"
#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void FreeLookTutorial::OnEnable() {
    ParkEvents& events = IPark::Of(*this).Events();
    Listen(events.FreeLookTutorialRequested, &FreeLookTutorial::OnFreeLookTutorialRequested);
    Listen(events.CameraZoomedIn, &FreeLookTutorial::Dispose);
    Listen(events.HidePreparing, &FreeLookTutorial::Dispose);
}

void FreeLookTutorial::OnFreeLookTutorialRequested(Transform* lookAt) {
    Dispose();  // there may still be a finger at another building
    SceneObject* pointer = SceneObject::Create("FunFairFreeLookTutorial_rotate", &GetTransform());
    rotateTransform = &pointer->GetTransform();
    rotateTransform->SetPosition(lookAt->Position() + Vector3(0, 2, -1));
    // If creating the finger fails, the empty helper stays until the next Dispose.
    Transform* finger = nullptr;
    // A show waits for the same event, so an exception here must not stop it.
    if (!Guarded("The tutorial's finger", this, [&] { finger = IPark::Of(*this).InstantiateTutorialFinger(rotateTransform); })) return;
    Tweens::Sequence()
        .SetId(this)
        .Append(Tweens::Scale(finger, 0.8f, 0.3f).SetEase(Ease::InCubic))
        .Append(Tweens::Scale(finger, 1, 0.3f).SetEase(Ease::OutCubic))
        .SetLoops(-1);
}

void FreeLookTutorial::OnLateUpdate() {
    // Copying the camera's rotation every frame keeps the finger facing the screen while the
    // camera turns.
    if (rotateTransform) rotateTransform->SetRotation(IPark::Of(*this).ParkCamera().GetTransform().Rotation());
}

void FreeLookTutorial::Dispose() {
    // The tween goes first, since it scales the finger that is destroyed with the helper.
    Tweens::Kill(this);
    if (rotateTransform) Destroy(&rotateTransform->Owner());
    rotateTransform = nullptr;
}

}  // namespace Modules::Meta
