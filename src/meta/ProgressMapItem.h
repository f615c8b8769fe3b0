#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"

namespace Modules::Meta {

using namespace Engine;

/// A level on the map.
class ProgressMapItem final : public Component {
public:
    void Initialize(Sprite* icon, float animationDelay);
    TweenSequence PlayAppearAnimation(float delay);

protected:
    void OnDestroy() override;

private:
    Ref<Image> iconImage;  // optional; normal levels have none
    REFLECT(ProgressMapItem, Component, iconImage)
};

}  // namespace Modules::Meta
