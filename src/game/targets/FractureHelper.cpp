/*
 * Breaks geometry into pieces and gives those with a Rigidbody their first motion. Explode and
 * Crack differ only in the action that they hand to FractureLoop.
 */
#include "game/targets/FractureHelper.h"

#include "engine/base/Random.h"
#include "game/targets/ClearView.h"

namespace Mirovane {

std::shared_ptr<FractureResult> FractureHelper::FractureLoop(FractureGeometry& geometry, const PieceAction& action) {
    std::shared_ptr<FractureResult> result = geometry.Fracture();
    if (!result) return nullptr;
    if (!result->root->GetComponent<ClearView>()) result->root->AddComponent<ClearView>();
    const Transform& root = result->root->GetTransform();
    // The bounds are relative to the root, so the centre is converted to world space for the
    // actions.
    const Vector3 center = root.TransformPoint(result->bounds.center);
    // The index counts children without a body too, so they affect which pieces Crack holds in
    // place.
    for (int i = 0; i < root.ChildCount(); ++i)
        if (auto* body = root.Child(i)->GetComponent<Rigidbody>()) action(i, center, *body);
    return result;
}

std::shared_ptr<FractureResult> FractureHelper::Explode(FractureGeometry& geometry, float force, float radius) {
    return FractureLoop(geometry, [&](int, const Vector3& center, Rigidbody& body) { FractureExplode(body, force, center, radius); });
}

std::shared_ptr<FractureResult> FractureHelper::Crack(FractureGeometry& geometry) {
    return FractureLoop(geometry, [](int index, const Vector3&, Rigidbody& body) {
        // Pieces 1, 3, 5 are left to physics; 0, 2, 4 are frozen and shifted.
        if (index % 2 != 0) return;
        body.SetIsKinematic(true);
        body.GetTransform().Translate({0, 0, Random::Range(0.1f, 0.2f)});
    });
}

}  // namespace Mirovane
