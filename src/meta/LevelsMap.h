#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "meta/ProgressMapItem.h"

namespace Modules::Meta {

/// A path through several levels. Derived classes choose the levels and their appearance.
class LevelsMap : public Component {
public:
    /// Lets the background pop up. Callers may append to the sequence.
    TweenSequence PlayAppearAnimation();

protected:
    void OnDestroy() override;
    /// The container may have a child for each position; if not, items are added to the container itself.
    Transform* ItemParent(int index) const;

    Ref<SceneObject> background;
    Ref<Transform> container;

private:
    Color backgroundColor;  // once it has appeared

    REFLECT(LevelsMap, Component, background, container)
};

}  // namespace Modules::Meta
