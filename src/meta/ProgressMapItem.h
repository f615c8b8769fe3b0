#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"

namespace Modules::Meta {

using namespace Engine;

/// One level on the map.
class ProgressMapItem final : public Component {
public:
    void Initialize(Sprite* icon, float animationDelay);
    TweenSequence PlayAppearAnimation(float delay);

protected:
    void OnDestroy() override;

private:
    Ref<Image> iconImage;  // common levels may have none
    REFLECT(ProgressMapItem, Component, iconImage)
};

}  // namespace Modules::Meta
