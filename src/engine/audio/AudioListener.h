#pragma once
#include "engine/scene/Component.h"

namespace Engine {

/// Where the player hears from, usually the camera. Only matters for positional sounds. The most recently
/// enabled listener is used, or the world's origin if there is none.
class AudioListener final : public Component {
public:
    static AudioListener* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(AudioListener, Component)
};

}  // namespace Engine
