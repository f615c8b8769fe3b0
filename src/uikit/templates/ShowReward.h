#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Sprite;

/// Presents a reward in the appropriate panel: an object by itself, anything else as an image with an amount.
void ShowReward(SceneObject* thing, const Ref<Sprite>& picture, int amount, Action onClose);

}  // namespace Modules::UiKit
