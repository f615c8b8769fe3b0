#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Sprite;

/// Presents a reward in a popup: its 3D object, or if that is null its image and amount. Several rewards are presented
/// one after another.
void ShowReward(SceneObject* object, const Ref<Sprite>& sprite, int amount, Action onClose);

}  // namespace Modules::UiKit
