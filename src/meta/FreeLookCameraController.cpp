/*
 * Moves a park's camera root during free look. Dragging is left to the scroll controller, while
 * finished touches alternate between zooming in on a tapped target and returning to the overview.
 * Opening a decoration's piece leads to the same zoomed state, kept in isZooming. The zoom tweens
 * carry the camera root as their id, so a new movement can end the previous one and a touch can
 * tell that the camera is still moving.
 */
#include "meta/FreeLookCameraController.h"

#include <array>

#include "engine/physics/Physics.h"
#include "engine/tween/Tweens.h"
#include "meta/CameraScrollController.h"
#include "meta/DecorObject.h"
#include "meta/FreeLookTarget.h"
#include "meta/ScrollZone.h"
#include "meta/ViewportTouch.h"

namespace Modules::Meta {

void FreeLookCameraController::OnWake() {
    park = &IPark::Of(*this);
    scrollController = AddScrollController();
    scrollController->Initialize(GetComponent<ScrollZone>());
}

CameraScrollController* FreeLookCameraController::AddScrollController() { return Owner().AddComponent<CameraScrollController>(false); }

void FreeLookCameraController::OnEnable() {
    Listen(park->Events().CameraFreeLookSetActive, &FreeLookCameraController::SetActive);
    Listen(park->Events().HidePreparing, &FreeLookCameraController::StopFreeLook);
    Listen(park->DecorEvents().ItemOpened, &FreeLookCameraController::OnItemOpened);
}

void FreeLookCameraController::OnDestroy() { Destroy(scrollController); }

void FreeLookCameraController::SetActive(bool isActive) {
    ParkEvents& events = park->Events();
    // A zoom still running would go on moving the camera, and zooming out would switch scrolling
    // on at its end, even after free look was turned off.
    Tweens::Kill(park->CameraRoot());
    scrollController->SetEnabled(isActive);
    // Removing the handlers first keeps a repeated activation from subscribing them twice.
    events.TouchBegan.Remove(this, &FreeLookCameraController::OnTouchBegan);
    events.TouchEnded.Remove(this, &FreeLookCameraController::OnTouchEnded);
    if (!isActive) return;
    events.TouchBegan.Add(this, &FreeLookCameraController::OnTouchBegan);
    events.TouchEnded.Add(this, &FreeLookCameraController::OnTouchEnded);
}

void FreeLookCameraController::OnTouchBegan() {
    // A further touch before the first one ends must not replace the start position that IsTap
    // measures from.
    if (isTouching) return;
    isTouching = true;
    startTouchViewportPosition = ViewportTouch(park->ParkCamera());
}

void FreeLookCameraController::OnTouchEnded() {
    // Reset before the early return below; otherwise OnTouchBegan would ignore the next touch.
    isTouching = false;
    if (Tweens::IsAnyAlive(park->CameraRoot())) return;  // still moving: the second half of a double click
    // While zoomed in, the end of a touch leads back whether it was a tap or a drag; IsTap is
    // asked only for zooming in.
    if (isZooming) {
        isZooming = false;
        ZoomOut();
        park->Events().ZoomCameraOut();
    } else if (const Transform* anchor = IsTap() ? FindTappedAnchor() : nullptr) {
        isZooming = true;
        ZoomIn(*anchor);
        park->Events().ZoomCameraIn();
    }
}

void FreeLookCameraController::OnItemOpened(DecorObject* decorObject) {
    const FreeLookTarget* target = decorObject->Target();
    if (!target) return;
    // Makes the next finished touch zoom out instead of searching for a target.
    isZooming = true;
    ZoomIn(*target->Anchor());
}

bool FreeLookCameraController::IsTap() const {
    static constexpr float MaxMovement = 0.05f;  // fraction of the screen's width
    Vector2 offset = ViewportTouch(park->ParkCamera()) - startTouchViewportPosition;
    // Converts y from a fraction of the height to one of the width. With an aspect of 0.5, an
    // offset of (0.02, 0.02) becomes (0.02, 0.04), about 0.045 long and still a tap; (0, 0.03)
    // becomes 0.06 and is none.
    offset.y /= park->ParkCamera().Aspect();
    return glm::length(offset) <= MaxMovement;
}

Transform* FreeLookCameraController::FindTappedAnchor() const {
    static std::array<RaycastHit, 16> hits;
    const Ray ray = park->ParkCamera().ScreenRay(Input::PointerPosition());
    const size_t count = Physics::Raycast(hits, ray.origin, ray.direction);
    // Colliders without a FreeLookTarget are passed over, so they don't block the tap. At most 16
    // hits are looked at.
    for (size_t i = 0; i < count; ++i)
        if (const FreeLookTarget* target = hits[i].collider->GetComponent<FreeLookTarget>()) return target->Anchor();
    return nullptr;
}

void FreeLookCameraController::ZoomIn(const Transform& anchor) {
    Transform& root = park->CameraRoot();
    // Scrolling and the tween would otherwise both move the root.
    scrollController->SetEnabled(false);
    Tweens::Kill(root);
    Tweens::Sequence()
        .SetId(root)
        .Append(Tweens::Move(root, anchor.Position(), MoveDuration))
        .Join(Tweens::Rotate(root, anchor.Rotation(), MoveDuration));
}

void FreeLookCameraController::ZoomOut() {
    Transform& root = park->CameraRoot();
    Tweens::Kill(root);
    // Scrolling comes back only after the movement, so that it doesn't compete with the tween.
    Tweens::Sequence()
        .SetId(root)
        .Append(Tweens::AddMovement(root, ReturnOffset(), MoveDuration))
        .Join(Tweens::Rotate(root, park->StartAnchor().Rotation(), MoveDuration))
        .Then(Action(this, [this] { scrollController->SetEnabled(true); }));
}

/// Moves back along the first location's view direction, up to its height, so that the camera keeps looking at the
/// same point. Limited to the scroll zone.
Vector3 FreeLookCameraController::ReturnOffset() const {
    const Transform& anchor = park->StartAnchor();
    const Vector3 position = park->CameraRoot().Position(), forward = anchor.Forward();
    const float climb = anchor.Position().y - position.y;
    // With the camera at height 4, the anchor at 10 and a forward of (0, -0.6, 0.8), climb is 6
    // and the factor -10, so the offset is (0, 6, -8): up and backwards. A level view never
    // reaches another height, so it gives no offset instead of dividing by zero.
    const Vector3 offset = forward.y != 0 ? forward * (climb / forward.y) : Vector3(0);
    // The clamp needs a position, but ZoomOut adds a movement, hence the subtraction.
    return GetComponent<ScrollZone>()->ClampInside(position + offset) - position;
}

}  // namespace Modules::Meta
