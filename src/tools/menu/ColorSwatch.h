#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace UaMenu::V2 {

/// Shows a colour with its hex code.
struct ColorSwatch {
    Engine::Ref<Engine::Image> image;
    Engine::Ref<Engine::Label> code;
    void Show(const Engine::Color& color) const;
    REFLECT_RECORD(ColorSwatch, image, code)
};

}  // namespace UaMenu::V2
