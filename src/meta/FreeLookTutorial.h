#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

/// A finger that taps on a building, shown until the player does the same.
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
