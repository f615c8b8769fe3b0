#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Marks where the finger is.
class UaTapPositionsPresenter final : public Component {
protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Ref<SceneObject> crossPrefab, activeCross;
    REFLECT(UaTapPositionsPresenter, Component)
};

}  // namespace Mirovane
