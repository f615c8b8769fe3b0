/*
 * Copies the centre and size of a RectTransform to a box collider, once on waking and again
 * whenever the transform reports a resize.
 */
#include "framework/debug/Box2dColliderScaler.h"

namespace Modules::General {

using namespace Engine;

void Box2dColliderScaler::OnWake() {
    if (!rootTransform) rootTransform = Owner().GetRectTransform();
    if (!rootCollider) rootCollider = GetComponent<BoxCollider>();
    if (!rootTransform || !rootCollider) return;
    ApplySize();
    Listen(rootTransform->Resized, &Box2dColliderScaler::ApplySize);
}

void Box2dColliderScaler::ApplySize() {
    if (!rootCollider) return;
    const Rect rect = rootTransform->Rect();
    // The rectangle is flat, so the collider keeps its own depth.
    rootCollider->SetBox(Vector3(rect.Center(), rootCollider->Center().z), Vector3(rect.Size(), rootCollider->Size().z));
}

}  // namespace Modules::General
