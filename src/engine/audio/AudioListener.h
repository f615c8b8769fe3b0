#pragma once
#include "engine/scene/Component.h"

namespace Engine {

/// The ears of the player, mostly on the camera. Only sounds with a place in the world ask for them.
/// Of several the one that was enabled last hears; without one, the world's origin does.
class AudioListener final : public Component {
public:
    static AudioListener* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(AudioListener, Component)
};

}  // namespace Engine
