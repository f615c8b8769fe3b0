/*
 * Makes a key bob up and down until its target is destroyed, then swaps the moving part for a
 * particle effect. The tweens are registered under this component, so one Kill call stops the
 * loop, both on collection and on disabling.
 */
#include "game/targets/KeyCollectBehaviour.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

void KeyCollectBehaviour::OnWake() {
    collectVfx = GetComponentInChildren<ParticleSystem>(true);
    if (!collectVfx) throw InvalidOperationError("The key has no ParticleSystem");
    collectVfx->Stop();
    collectVfx->Clear();
    collectVfx->Owner().SetActive(false);
}

void KeyCollectBehaviour::OnEnable() {
    Listen(ServicesHub::Instance().GameEventService().ShootEvents().TargetDestroyed, &KeyCollectBehaviour::ShootEvents_TargetDestroyed);
    // Disabling can stop the loop at any height, so the next one starts from zero.
    idleMoveRoot->SetLocalPosition(Vector3(0));
    Tweens::Sequence(this)
        .Append(Tweens::MoveLocal(idleMoveRoot, Axis::Y, 0.5f, 0.5f).SetEase(Ease::OutBack))
        .Append(Tweens::MoveLocal(idleMoveRoot, Axis::Y, 0, 0.5f).SetEase(Ease::InBack))
        .SetLoops(-1);
}

void KeyCollectBehaviour::OnDisable() { Tweens::Kill(this); }

void KeyCollectBehaviour::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    if (info.TargetDef != GetComponentInParent<TargetDef>()) return;
    // The loop has no end of its own and would go on moving the hidden part.
    Tweens::Kill(this);
    idleMoveRoot->Owner().SetActive(false);
    collectVfx->Owner().SetActive(true);
    collectVfx->Play();
}

}  // namespace Mirovane
