#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Rotates while something is loading.
class Spinner final : public Component {
public:
    void Show() { Owner().SetActive(true); }
    void Hide() { Owner().SetActive(false); }

protected:
    void OnUpdate() override { GetTransform().Rotate(Vector3(0, 0, speed)); }

private:
    float speed = -6;  // degrees per frame
    REFLECT(Spinner, Component, speed)
};

}  // namespace Mirovane
