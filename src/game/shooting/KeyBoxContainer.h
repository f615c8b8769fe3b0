#pragma once
#include "engine/effects/ParticleSystem.h"
#include "game/base/Game.h"

namespace Mirovane {

/// On a box that contains a key: the key that flies out when it breaks.
class KeyBoxContainer final : public Component {
public:
    Transform* Key() const { return key; }
    ParticleSystem* KeyVfx() const { return keyVfx; }

private:
    Ref<Transform> key;
    Ref<ParticleSystem> keyVfx;
    REFLECT(KeyBoxContainer, Component, key, keyVfx)
};

}  // namespace Mirovane
