#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// A place for a face and the accompanying text.
class AnnouncerPanel final : public Component {
public:
    Ref<Transform> IconContainer;
    Ref<Transform> ToastContainer;
    REFLECT(AnnouncerPanel, Component, IconContainer, ToastContainer)
};

}  // namespace Mirovane
