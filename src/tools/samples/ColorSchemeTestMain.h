#pragma once
#include "tools/devmenu/DevMenuManager.h"

namespace DevMenu {

/// An older menu that only has colour schemes.
class TestCanvas final : public BaseDevContent {
public:
    TestCanvas() { AddColorSchemeWidget(); }
};

/// Shows it with one object of every colourable type: ./play --scene ColorSchemes
class ColorSchemeTestMain final : public Engine::Component {
protected:
    void OnStart() override { DevMenuManager::Initialize(std::make_shared<TestCanvas>()); }
    REFLECT(ColorSchemeTestMain, Engine::Component)
};

}  // namespace DevMenu
