#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

/// A finger that taps on something built, until the player has done so himself.
class FreeLookTutorial final : public Component {
protected:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override { Dispose(); }

private:
    void OnFreeLookTutorialRequested(Transform* lookAt);
    void Dispose();

    Ref<Transform> rotateTransform;
    REFLECT(FreeLookTutorial, Component)
};

}  // namespace Modules::Meta
