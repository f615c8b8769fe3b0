#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/SceneLabel.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The sign in front of a target that shows its distance.
class TargetLabel final : public Component {
public:
    void SetText(std::string_view text) { label->text = text; }

private:
    Ref<SceneLabel> label;
    REFLECT(TargetLabel, Component, label)
};

}  // namespace Mirovane
