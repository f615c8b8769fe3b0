#pragma once
#include "tools/devmenu/DevMenuManager.h"

namespace DevMenu {

/// The older menu with nothing but colour schemes.
class TestCanvas final : public BaseDevContent {
public:
    TestCanvas() { AddColorSchemeWidget(); }
};

/// Shows it: ./play --scene ColorSchemes has something of each kind to colour.
class ColorSchemeTestMain final : public Engine::Component {
protected:
    void OnStart() override { DevMenuManager::Initialize(std::make_shared<TestCanvas>()); }
    REFLECT(ColorSchemeTestMain, Engine::Component)
};

}  // namespace DevMenu
