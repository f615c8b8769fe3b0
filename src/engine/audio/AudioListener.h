#pragma once
#include "engine/scene/Component.h"

namespace Engine {

/// The position from which positional sounds are heard, usually the camera's. The most recently enabled
/// listener is used, or the world's origin if there is none.
class AudioListener final : public Component {
public:
    static AudioListener* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(AudioListener, Component)
};

}  // namespace Engine
