#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Sprite;

/// Shows a reward with the panel for its kind: a thing as it is, anything else as a picture and an amount.
void ShowReward(SceneObject* thing, const Ref<Sprite>& picture, int amount, Action onClose);

}  // namespace Modules::UiKit
