#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Contains the announcer's face and text.
class AnnouncerPanel final : public Component {
public:
    Ref<Transform> IconContainer;
    Ref<Transform> ToastContainer;
    REFLECT(AnnouncerPanel, Component, IconContainer, ToastContainer)
};

}  // namespace Mirovane
