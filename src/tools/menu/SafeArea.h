#pragma once
#include "engine/render/Screen.h"
#include "engine/ui/SafeArea.h"

namespace UaMenu::V2::Helpers {

/// Also follows changes of the safe area while it is visible.
class SafeArea final : public Engine::SafeArea {
protected:
    void OnWake() override { Listen(Engine::Screen::Resized(), &Engine::SafeArea::Refresh); }

    REFLECT(SafeArea, Engine::SafeArea)
};

}  // namespace UaMenu::V2::Helpers
