/*
 * Pulses the halos of a row of bulbs, each shifted in time against its neighbor.
 */
#include "meta/LightBulbsController.h"

#include "engine/tween/Tweens.h"
#include "meta/NamedParts.h"

namespace Modules::Meta {

void LightBulbsController::OnWake() {
    std::vector<Transform*> found = FindParts(GetTransform(), "_halo", false);
    // Local coordinates keep the order along the row even if the whole row is rotated.
    SortBy(found, [this](const Transform& halo) { return GetTransform().InverseTransformPoint(halo.Position()).x; });
    bulbHalos.assign(found.begin(), found.end());
}

void LightBulbsController::OnEnable() {
    static constexpr float HalfCycle = 0.8f, Size = 1.6f;
    for (size_t i = 0; i < bulbHalos.size(); ++i) {
        const Ref<Transform>& halo = bulbHalos[i];
        // Killing the tweens in OnDisable can leave a halo at any size.
        halo->SetLocalScale(1);
        // Each bulb is 0.4 seconds ahead of the one before it, so the light runs towards smaller
        // x. A cycle takes 1.6 seconds, so bulbs 0 and 4 pulse together.
        Tweens::Sequence(this)
            .Append(Tweens::Scale(halo, Size, HalfCycle).SetEase(Ease::OutQuad))
            .Append(Tweens::Scale(halo, 1, HalfCycle).SetEase(Ease::InQuad))
            .SetLoops(-1)
            .SetPlayhead(static_cast<float>(i) * HalfCycle / 2);
    }
}

void LightBulbsController::OnDisable() { Tweens::Kill(this); }

}  // namespace Modules::Meta
