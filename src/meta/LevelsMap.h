#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "meta/ProgressMapItem.h"

namespace Modules::Meta {

/// The way through some levels. Which ones these are, and how each looks, is up to the derived class.
class LevelsMap : public Component {
public:
    /// The background pops up. Whoever calls may add to it.
    TweenSequence PlayAppearAnimation();

protected:
    void OnDestroy() override;

    Ref<SceneObject> background;
    Ref<Transform> container;

private:
    std::optional<Color> backgroundColor;  // as it is at rest

    REFLECT(LevelsMap, Component, background, container)
};

}  // namespace Modules::Meta
