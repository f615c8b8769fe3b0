#pragma once
#include "game/levels/LevelController.h"

namespace Mirovane {

/// Where the judges of a level sit. In a level without them somebody else has taken the place.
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
