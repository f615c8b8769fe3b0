#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Hides pieces of a broken object that fly so close to the camera that they would block the view.
class ClearView final : public Component {
protected:
    void OnLateUpdate() override;

private:
    REFLECT(ClearView, Component)
};

}  // namespace Mirovane
