/*
 * Animates a piece growing from zero height: it waits 0.6 s, appears with its effects and rises
 * for 0.3 s, and the component serves as the id by which the tween is stopped.
 */
#include "meta/DecorItem.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

using namespace Engine;

void DecorItem::SetHeight(float scale) {
    Vector3 size = root->GetTransform().LocalScale();
    size.y = scale;
    root->GetTransform().SetLocalScale(size);
}

void DecorItem::Open() {
    // Read only if nothing was running, since during an animation the scale is partial, or 0 while
    // waiting.
    if (Tweens::Kill(this) == 0) height = root->GetTransform().LocalScale().y;
    SetHeight(0);
    Tweens::Sequence(this).Wait(0.6f).Then(&DecorItem::Show).Append(Tweens::Scale(root, Axis::Y, height, 0.3f));
}

void DecorItem::Show() {
    root->SetActive(true);
    for (const Ref<ParticleSystem>& vfx : showVfx) vfx->Play();
}

// Skips the rest of the animation.
void DecorItem::OnDisable() {
    if (Tweens::Kill(this) == 0 || !root) return;
    SetHeight(height);
    root->SetActive(true);
}

void DecorItem::OnDestroy() { Tweens::Kill(this); }

}  // namespace Modules::Meta
