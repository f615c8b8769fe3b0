#pragma once
#include "game/levels/LevelController.h"

namespace Mirovane {

/// The judges' seats in a level's scenery. In levels without judges `guest` sits there instead.
class JudgesSeat final : public Component {
protected:
    void OnStart() override {
        const auto* level = GetComponentInParent<LevelController>();
        guest->SetActive(level && !level->JudgesController() && GetTransform().Find("Seat"));
    }

private:
    Ref<SceneObject> guest;
    REFLECT(JudgesSeat, Component, guest)
};

}  // namespace Mirovane
