/*
 * Sets a map item's icon and lets it pop in after a delay. The sequence carries the transform as
 * its id, by which OnDestroy stops it.
 */
#include "meta/ProgressMapItem.h"

#include "engine/ui/UiTweens.h"
#include "framework/extensions/SceneObjectExtension.h"

namespace Modules::Meta {

void ProgressMapItem::OnDestroy() { Tweens::Kill(GetTransform()); }

void ProgressMapItem::Initialize(Sprite* icon, float animationDelay) {
    if (iconImage) iconImage->sprite = icon;
    PlayAppearAnimation(animationDelay);
}

TweenSequence ProgressMapItem::PlayAppearAnimation(float delay) {
    const Vector3 scale = GetTransform().LocalScale();
    GetTransform().SetLocalScale({scale.x, 0.8f, scale.z});
    Ref<CanvasGroup> group;
    General::SceneObjectExtension::GetRequiredComponent(Owner(), group);
    // Set now rather than in the sequence, so that the item stays invisible during the delay.
    group->alpha = 0;
    // The height goes from 0.8 to 1.2 while the item fades in, then settles at 1, 0.075 seconds
    // after the delay.
    return Tweens::Sequence()
        .SetId(GetTransform())
        .Wait(delay)
        .Append(Tweens::Scale(this, Axis::Y, 1.2f, 0.05f))
        .Join(Tweens::Fade(group, 1, 0.05f))
        .Append(Tweens::Scale(this, Axis::Y, 1, 0.025f));
}

}  // namespace Modules::Meta
