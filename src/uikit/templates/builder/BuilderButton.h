#pragma once
#include "engine/ui/Button.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// A menu button that opens the builder, with a badge if there are new decorations.
class BuilderButton final : public Component {
protected:
    void OnEnable() override;

private:
    Ref<Button> button;
    Ref<Image> notificationIcon;
    REFLECT(BuilderButton, Component, button, notificationIcon)
};

}  // namespace Modules::UiKit::Builder
