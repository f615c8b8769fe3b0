/*
 * Moves crows in and out in a fixed order that the derived classes fill in. Appear asks for a
 * landing point, flies there from the start and calls Land; Disappear calls TakeOff, flies to the
 * end point and destroys the crow. Initialize has to come first, since it supplies the paths and
 * the animator used by both flights.
 */
#include "game/judges/CrowControllers.h"

#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/ServicesHub.h"
#include "game/grinding/AutoRotation.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

static const int Fly = Animator::Hash("Fly"), Idle = Animator::Hash("Idle"), Run = Animator::Hash("Run");

// ---- all crows

void CrowAnimationsControllerBase::Initialize(const CrowGrindAnimations& newAnimations) {
    animations = newAnimations;
    animator = GetComponent<Animator>();
}

TweenSequence CrowAnimationsControllerBase::FlyTo(const Vector3& position, float duration) {
    // Aims at the target's x and z but at the crow's own height, so it turns without tilting up or
    // down.
    GetTransform().LookAt({position.x, GetTransform().Position().y, position.z});
    animator->SetTrigger(Fly);
    return Tweens::Sequence(this).Append(Tweens::Move(this, position, duration).SetEase(Ease::Linear));
}

TweenSequence CrowAnimationsControllerBase::Appear() {
    const std::optional<Vector3> position = FindLandPosition();
    // With nowhere to land, the crow stays where it is and the sequence is empty.
    if (!position) return {};
    GetTransform().SetPosition(CrowAnimations().Start()->Position());
    return FlyTo(*position, CrowAnimations().StartToLandTime()).Then(Action(this, [this] {
        Land();
        // A crow may land after the boss's last object was ground, when the camera is already at the cannon.
        if (animations.GrindableLimitPart) ServicesHub::Instance().Sounds().Play(Sounds::MotionKeys::CrowLands);
    }));
}

TweenSequence CrowAnimationsControllerBase::Disappear() {
    // Stops a flight in that is still under way, so that it doesn't pull against the flight out.
    Tweens::Kill(this);
    // Comes before the flight, so that a crow sitting on the object is no longer carried along by
    // its rotation.
    TakeOff();
    ServicesHub::Instance().Sounds().Play(Sounds::MotionKeys::CrowLeaves);
    return FlyTo(CrowAnimations().End()->Position(), CrowAnimations().LandToEndTime()).Then(Action(this, [this] { Destroy(&Owner()); }));
}

// ---- on the object being ground

/// The highest point of the part that must remain, close to its rear end.
std::optional<Vector3> CrowGrindableAnimationsController::FindLandPosition() {
    const auto* part = animations.GrindableNegativePart.Get();
    if (!part || !animations.GrindableLimitPart) return {};
    // Measured without its rotation.
    auto* rotation = part->GetComponentInParent<AutoRotation>();
    const Quaternion originalRotation = rotation ? rotation->GetTransform().LocalRotation() : Quaternion();
    // The ray below goes straight down in world space, so the part has to be upright while it is
    // measured. The rotation is put back before returning.
    if (rotation) rotation->GetTransform().SetLocalRotation(Quaternion());
    const Bounds bounds = part->GetComponent<MeshRenderer>()->SharedMesh()->Bounds();
    // The point is in the mesh's own space: with a lower bound of -0.5, y becomes -0.2.
    const Vector3 above = part->GetTransform().TransformPoint({bounds.center.x, bounds.Min().y + 0.3f, bounds.Min().z});
    std::optional<Vector3> position;
    // The ray also reports other colliders, so only a hit on the limit part counts. Without one
    // the result is empty and the crow doesn't appear.
    for (const RaycastHit& hit : Physics::RaycastAll(above, -Up, 1))
        if (!position && &hit.collider->Owner() == animations.GrindableLimitPart) position = hit.point;
    if (rotation) rotation->GetTransform().SetLocalRotation(originalRotation);
    return position;
}

void CrowGrindableAnimationsController::Land() {
    GetTransform().SetForward(Right);
    // Kept so that TakeOff can undo the attachment to the part.
    initialParent = GetTransform().Parent();
    if (animations.GrindableLimitPart) GetTransform().SetParent(&animations.GrindableLimitPart->GetTransform());
    animator->SetTrigger(Idle);
}

void CrowGrindableAnimationsController::TakeOff() {
    // Still null if the crow leaves before it has landed; then its parent was not changed.
    if (initialParent) GetTransform().SetParent(initialParent);
}

// ---- on the grinder

std::optional<Vector3> CrowGrinderAnimationsController::FindLandPosition() {
    if (!Anchor()) return {};
    return Anchor()->Position();
}

void CrowGrinderAnimationsController::Land() {
    // The anchor may have moved or gone during the flight, so it is read again here, and the crow
    // takes on its rotation too.
    if (const Transform* anchor = Anchor()) GetTransform().SetPositionAndRotation(anchor->Position(), anchor->Rotation());
    animator->SetTrigger(Run);
}

void CrowGrinderBottomAnimationsController::Land() {
    // Places the crow and starts its run first; the ball then gets the same trigger on its own
    // animator.
    CrowGrinderAnimationsController::Land();
    if (!animations.ball) return;
    animations.ball->ResetTrigger(Fly);  // still pending if the last crow left before it landed
    animations.ball->SetTrigger(Run);
}

void CrowGrinderBottomAnimationsController::TakeOff() {
    if (animations.ball) animations.ball->SetTrigger(Fly);
}

}  // namespace Mirovane
