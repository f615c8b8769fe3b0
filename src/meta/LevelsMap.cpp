/*
 * Lets the background of a map of levels pop up, and picks the parent for each item placed on it.
 */
#include "meta/LevelsMap.h"

#include "engine/ui/UiTweens.h"

namespace Modules::Meta {

void LevelsMap::OnDestroy() { Tweens::Kill(GetTransform()); }

TweenSequence LevelsMap::PlayAppearAnimation() {
    Image* image = background->GetComponent<Image>();
    // If a tween was killed, the image may be half transparent, and taking over its color would
    // make that the final one.
    if (Tweens::Kill(GetTransform(), TweenMatch::Id) == 0) backgroundColor = image->color;  // not still appearing
    image->color = backgroundColor.WithAlpha(0);
    background->GetTransform().SetLocalScale({2, 2, 1});
    // The scale goes from 2 to 1, 0.9 and back to 1, in 0.338 seconds altogether.
    return Tweens::Sequence()
        .SetId(GetTransform())
        .Append(Tweens::Scale(background, 1, 0.156f))
        .Join(Tweens::Recolor(image, backgroundColor, 0.156f))
        .Append(Tweens::Scale(background, 0.9f, 0.052f))
        .Append(Tweens::Scale(background, 1, 0.13f));
}

Transform* LevelsMap::ItemParent(int index) const {
    Transform* parent = index >= 0 && index < container->ChildCount() ? container->Child(index) : nullptr;
    // A position that already holds an item isn't used again; the container takes the new one, as
    // it does for an index out of range.
    return parent && !parent->GetComponentInChildren<ProgressMapItem>(true) ? parent : container.Get();
}

}  // namespace Modules::Meta
