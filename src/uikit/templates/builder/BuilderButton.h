#pragma once
#include "engine/ui/Button.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// A way into the builder, for a host's menu, with a badge while there are decorations that nobody has seen.
class BuilderButton final : public Component {
protected:
    void OnEnable() override;

private:
    Ref<Button> button;
    Ref<Image> notificationIcon;
    REFLECT(BuilderButton, Component, button, notificationIcon)
};

}  // namespace Modules::UiKit::Builder
