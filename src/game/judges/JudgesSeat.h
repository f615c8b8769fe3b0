#pragma once
#include "game/levels/LevelController.h"

namespace Mirovane {

/// The judges' seats in a level's scenery. In levels without judges a crow sits there instead.
class JudgesSeat final : public Component {
protected:
    void OnStart() override {
        const auto* level = GetComponentInParent<LevelController>();
        crow->SetActive(level && !level->JudgesController() && GetTransform().Find("Seat"));
    }

private:
    Ref<SceneObject> crow;
    REFLECT(JudgesSeat, Component, crow)
};

}  // namespace Mirovane
