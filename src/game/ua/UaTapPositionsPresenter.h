#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Shows the position of the finger.
class UaTapPositionsPresenter final : public Component {
protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override { RemoveCross(); }

private:
    void RemoveCross();

    Ref<SceneObject> crossPrefab, activeCross;
    REFLECT(UaTapPositionsPresenter, Component)
};

}  // namespace Mirovane
