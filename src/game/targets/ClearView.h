#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Hides those pieces of a broken thing that fly so close past the camera that they would cover the picture.
class ClearView final : public Component {
protected:
    void OnLateUpdate() override;

private:
    REFLECT(ClearView, Component)
};

}  // namespace Mirovane
