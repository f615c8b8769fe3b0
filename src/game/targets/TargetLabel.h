#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/SceneLabel.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The sign at a target's feet that says how far away it is.
class TargetLabel final : public Component {
public:
    void SetText(std::string_view text) { label->text = text; }

private:
    Ref<SceneLabel> label;
    REFLECT(TargetLabel, Component, label)
};

}  // namespace Mirovane
